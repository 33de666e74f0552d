import Ellipsis from 'lucide-react-native/icons/ellipsis';
import { StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { Card } from '#/ui/Card';
import { Glyph } from '#/ui/Glyph';
import { IconButton } from '#/ui/IconButton';
import { Text } from '#/ui/Text';
import { day, touch } from '#/ui/tokens';

interface Props {
  title: string;
  /** Its times, one a line. */
  lines: string[];
  onOpen: () => void;
  /** Without it the entry cannot be deleted. */
  onMore?: () => void;
}

/** A report that was bought, or a test that was taken. */
export const HistoryCard = ({ title, lines, onOpen, onMore }: Props) => (
  <View role="article" aria-label={title}>
    <Card onPress={onOpen} style={styles.card}>
      <Text size={16} bold numberOfLines={1} style={[styles.title, onMore && styles.besideMore]}>
        {title}
      </Text>
      {lines.map((line) => (
        <Text key={line} size={12} tone="second">
          {line}
        </Text>
      ))}
      <View style={styles.foot}>
        <Text bold tone="action">
          查看报告
        </Text>
        <Glyph name="forward" size={14} color={day.action} />
      </View>
    </Card>
    {/* Over the card, not in it: a browser allows no button within a button. */}
    {onMore && (
      <IconButton
        icon={Ellipsis}
        label="更多操作"
        size={20}
        color={day.third}
        onPress={onMore}
        style={styles.more}
      />
    )}
  </View>
);

const styles = StyleSheet.create({
  card: { paddingHorizontal: size(16), paddingBottom: 0, gap: size(2) },
  title: { marginBottom: size(4) },
  besideMore: { marginRight: size(32) },
  foot: {
    height: touch,
    marginTop: size(10),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: size(2),
    borderTopWidth: 1,
    borderTopColor: day.line,
  },
  more: { position: 'absolute', top: size(4), right: size(4) },
});
