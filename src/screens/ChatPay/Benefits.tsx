/*
 * Shows the fixed list of membership benefits as rows in a card, each with a round icon, a title
 * and a line of text.
 */
import Endless from 'lucide-react-native/icons/infinity';
import MessageCircleHeart from 'lucide-react-native/icons/message-circle-heart';
import MoonStar from 'lucide-react-native/icons/moon-star';
import { StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { Card } from '#/ui/Card';
import { Text } from '#/ui/Text';
import { useTheme } from '#/ui/theme';
import { fade } from '#/ui/tokens';

/**
 * `as const` keeps each entry a tuple, so that destructuring yields a component and two strings
 * instead of a mixed union. The titles also serve as React keys and must stay distinct.
 */
const benefits = [
  [Endless, '不限时聊愈', '会员有效期内，聊天不消耗聊愈时长'],
  [MoonStar, '随时都在', '清晨或深夜，打开就能说'],
  [MessageCircleHeart, '温柔倾听', '不评判，陪你把心事说完'],
] as const;

export function Benefits() {
  // The icon colours come from the theme at render time, which is why they are not in the static
  // styles below.
  const theme = useTheme();
  return (
    <Card rows>
      {benefits.map(([Icon, title, text]) => (
        <View key={title} style={styles.row}>
          <View style={[styles.circle, { backgroundColor: fade(theme.action, 0.12) }]}>
            <Icon size={size(20)} color={theme.actionText} strokeWidth={1.6} />
          </View>
          <View style={styles.words}>
            <Text bold>{title}</Text>
            <Text size={12} tone="second">
              {text}
            </Text>
          </View>
        </View>
      ))}
    </Card>
  );
}

/**
 * The circle's radius is half its side, 20 of 40; change them together.
 */
const styles = StyleSheet.create({
  row: { minHeight: size(64), flexDirection: 'row', alignItems: 'center', gap: size(12) },
  circle: {
    width: size(40),
    height: size(40),
    borderRadius: size(20),
    alignItems: 'center',
    justifyContent: 'center',
  },
  words: { flex: 1 },
});
