import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { Text } from './Text';

interface Props {
  /** What stands at the end of the list. */
  tips?: string;
  /** Keeps some distance from what is above. */
  isTop?: boolean;
  /** Usually the colour: the text is made for dark pages. */
  textStyle?: StyleProp<TextStyle>;
  loading?: boolean;
  hasMore?: boolean;
}

/** The line under a list: more is coming, more can be had, or this is the end. */
export function FooterText({
  tips = '我是有底线的哦',
  isTop = false,
  textStyle,
  loading = false,
  hasMore = false,
}: Props) {
  const text = loading ? '获取数据中...' : hasMore ? '上拉加载更多' : `- ${tips} -`;
  return (
    <View style={[styles.line, isTop && { marginTop: size(16) }]}>
      <Text style={[styles.text, textStyle]}>{text}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  line: { width: '100%', alignItems: 'center' },
  text: {
    fontSize: size(12),
    lineHeight: size(18),
    marginBottom: size(16),
    color: 'rgba(255, 255, 255, 0.22)',
  },
});
