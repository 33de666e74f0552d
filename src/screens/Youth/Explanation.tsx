/*
 * Draws a card with one row for each rule of youth mode, with a tinted icon beside a title and a
 * line of text. The rows come straight from a fixed list, without state.
 */
import BookOpen from 'lucide-react-native/icons/book-open';
import Hourglass from 'lucide-react-native/icons/hourglass';
import LockKeyhole from 'lucide-react-native/icons/lock-keyhole';
import Moon from 'lucide-react-native/icons/moon';
import { StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { Card } from '#/ui/Card';
import { Text } from '#/ui/Text';
import { day, fade } from '#/ui/tokens';

/**
 * These are words only: changing the 40 minutes or the hours here changes no limit. The title
 * serves as the key of its row, so titles must differ.
 */
const rules = [
  { icon: BookOpen, color: day.action, title: '精选内容', text: '只展示适合青少年阅读的帖子' },
  { icon: Hourglass, color: day.cool, title: '时长管理', text: '每天累计使用不超过40分钟' },
  { icon: Moon, color: day.warm, title: '夜间休息', text: '晚上10点至次日早上6点无法使用' },
  { icon: LockKeyhole, color: day.good, title: '独立密码', text: '关闭青少年模式时需要输入' },
];

/** What youth mode changes. */
export const Explanation = () => (
  <Card style={styles.card}>
    {rules.map(({ icon: Icon, color, title, text }) => (
      <View key={title} style={styles.rule}>
        <View style={[styles.icon, { backgroundColor: fade(color, 0.14) }]}>
          <Icon size={size(20)} color={color} strokeWidth={1.6} />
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

/**
 * `words` takes the width left beside the icon, so that long text wraps there and stays inside the
 * card.
 */
const styles = StyleSheet.create({
  card: { gap: size(18), paddingVertical: size(18), paddingHorizontal: size(16) },
  rule: { flexDirection: 'row', alignItems: 'center', gap: size(12) },
  icon: {
    width: size(40),
    height: size(40),
    borderRadius: size(12),
    alignItems: 'center',
    justifyContent: 'center',
  },
  words: { flex: 1 },
});
