/*
 * Draws one row of details: a title, an optional picture, the content and, if the row allows it, a
 * button that copies the content.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import type { CopyableRow } from '#/api/customerService';
import { copyAndSay } from '#/features/sharing/copyAndSay';
import { size } from '#/platform/windowSize';
import { ImgSquare } from '#/ui/ImgSquare';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day, touch } from '#/ui/tokens';

/**
 * The row's data are the props themselves, so a list can spread a row from the server straight
 * into the component.
 */
type Props = CopyableRow & { style?: StyleProp<ViewStyle> };

export const CopyWidget = ({ title, content, copy, pic, style }: Props) => (
  <View style={[styles.row, style]}>
    <Text tone="second" numberOfLines={1} style={styles.title}>
      {title}
    </Text>
    {pic ? <ImgSquare size={size(16)} source={pic} /> : null}
    <Text numberOfLines={1} style={styles.content}>
      {content}
    </Text>
    {copy ? (
      <Touch onPress={() => copyAndSay(content)} style={styles.target}>
        <Text size={12} tone="action" style={styles.copy}>
          复制
        </Text>
      </Touch>
    ) : null}
  </View>
);

/**
 * The title keeps its full width and takes up free space, so a long content is the part that gets
 * cut off. The button's touch area has its own height, independent of the small coloured label
 * inside it.
 */
const styles = StyleSheet.create({
  row: { height: size(36), flexDirection: 'row', alignItems: 'center', gap: size(6) },
  title: { minWidth: size(70), flexGrow: 1, flexShrink: 0 },
  content: { flexShrink: 1, textAlign: 'right' },
  target: { height: touch, justifyContent: 'center' },
  copy: {
    paddingHorizontal: size(10),
    paddingVertical: size(2),
    borderRadius: size(11),
    overflow: 'hidden',
    backgroundColor: day.chosen,
  },
});
