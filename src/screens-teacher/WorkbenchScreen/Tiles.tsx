/*
 * Lays out the workbench's shortcuts as cards in two rows. A single array pairs each label with
 * its icon, colour and handler; entries without a handler are dropped, and what remains is cut
 * into rows of two. The last entry alone carries a count, which `Badge` draws over the corner of
 * its icon. The component keeps no state: presses and the count both belong to the caller.
 */
import ClipboardList from 'lucide-react-native/icons/clipboard-list';
import MessagesSquare from 'lucide-react-native/icons/messages-square';
import Radio from 'lucide-react-native/icons/radio';
import Wallet from 'lucide-react-native/icons/wallet';
import { StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { Card } from '#/ui/Card';
import { Text } from '#/ui/Text';
import { day, fade, space } from '#/ui/tokens';

interface Props {
  /** Questions that wait for an answer. */
  pending?: number;
  onLive: () => void;
  /** Absent where the square is not offered. */
  onSquare?: () => void;
  onContribution: () => void;
  onOrders: () => void;
}

export function Tiles({ pending = 0, onLive, onSquare, onContribution, onOrders }: Props) {
  // The filter runs before the rows are cut, so a dropped tile leaves no hole. Without `onSquare`
  // three tiles remain: `slice(0, 2)` gives 开始直播 and 贡献值, and `slice(2)` gives 我回答的 alone at the
  // left of the second row.
  const tiles = [
    { label: '开始直播', Icon: Radio, color: day.action, onPress: onLive },
    { label: '答题广场', Icon: MessagesSquare, color: day.cool, onPress: onSquare },
    { label: '贡献值', Icon: Wallet, color: day.warm, onPress: onContribution },
    { label: '我回答的', Icon: ClipboardList, color: day.goodText, onPress: onOrders, pending },
  ].filter(({ onPress }) => onPress);

  return (
    <View style={styles.grid}>
      {[tiles.slice(0, 2), tiles.slice(2)].map((row, index) => (
        <View key={index} style={styles.row}>
          {row.map(({ label, Icon, color, onPress, pending }) => (
            <Card key={label} label={label} onPress={onPress} style={styles.tile}>
              <View style={[styles.icon, { backgroundColor: fade(color, 0.13) }]}>
                <Icon size={size(24)} color={color} strokeWidth={1.7} />
                {pending ? <Badge count={pending} /> : null}
              </View>
              <Text bold>{label}</Text>
            </Card>
          ))}
        </View>
      ))}
    </View>
  );
}

/**
 * Shows 99 as it is and 100 as "99+", which keeps the pill narrow. A count of 0 never arrives
 * here, because the tile tests `pending` first.
 */
const Badge = ({ count }: { count: number }) => (
  <View style={styles.badge}>
    <Text size={11} bold tone="onAction" numberOfLines={1}>
      {count > 99 ? '99+' : count}
    </Text>
  </View>
);

/**
 * A row has no gap of its own: `space-between` pushes the two fixed-width tiles to the edges, and
 * the remaining width becomes the space between them.
 */
const styles = StyleSheet.create({
  // The page does not scroll: on a short phone the tiles give way.
  grid: { flex: 1, maxHeight: size(256), gap: space.gap },
  row: { flex: 1, flexDirection: 'row', justifyContent: 'space-between' },
  tile: {
    width: size(165.5),
    padding: 0,
    gap: size(8),
    alignItems: 'center',
    justifyContent: 'center',
  },
  icon: {
    width: size(48),
    height: size(48),
    borderRadius: size(16),
    alignItems: 'center',
    justifyContent: 'center',
  },
  badge: {
    position: 'absolute',
    top: size(-5),
    right: size(-9),
    minWidth: size(18),
    height: size(18),
    paddingHorizontal: size(5),
    borderRadius: size(9),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: day.danger,
  },
});
