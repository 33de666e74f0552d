import Mic from 'lucide-react-native/icons/mic';
import { StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { type Frame, Moving } from '#/ui/Moving';
import { Text } from '#/ui/Text';
import { day, fade } from '#/ui/tokens';

interface Props {
  /** Set while somebody talks on the link. */
  status?: boolean | number;
  /** Only the sign, for the corner of an avatar. */
  small?: boolean;
}

/** Says that a counsellor is live, and whether a talk is under way there. */
export function LiveStatus({ status, small }: Props) {
  const sign = status ? <Speaking light={small} /> : <Bars />;
  if (status && !small)
    return (
      <View style={styles.pill}>
        {sign}
        <Text size={11} style={{ color: day.danger }}>
          连麦中
        </Text>
      </View>
    );
  return (
    <View
      role="img"
      aria-label={status ? '连麦中' : '直播中'}
      style={[styles.round, { backgroundColor: status ? day.danger : day.action }]}
    >
      {sign}
    </View>
  );
}

const pulse: Frame[] = [
  { at: 0, scale: 0.8 },
  { at: 0.5, scale: 1.1 },
  { at: 1, scale: 0.8 },
];

const Speaking = ({ light }: { light?: boolean }) => (
  <Moving frames={pulse} to={1} ms={1200} loop>
    <Mic size={size(11)} color={light ? day.onAction : day.danger} strokeWidth={2.4} />
  </Moving>
);

/** How far down each bar stands, from one end of the movement to the other. */
const heights = [
  [4, 1],
  [0, 5],
  [5, 2],
] as const;

const bars = heights.map(([from, to]): Frame[] => [
  { at: 0, y: size(from) },
  { at: 0.5, y: size(to) },
  { at: 1, y: size(from) },
]);

const Bars = () => (
  <View style={styles.bars}>
    {bars.map((frames, index) => (
      <Moving key={index} frames={frames} to={1} ms={900} loop style={styles.bar} />
    ))}
  </View>
);

const styles = StyleSheet.create({
  pill: {
    height: size(20),
    borderRadius: size(10),
    paddingHorizontal: size(7),
    flexDirection: 'row',
    alignItems: 'center',
    gap: size(2),
    backgroundColor: fade(day.danger, 0.12),
  },
  round: {
    width: size(18),
    height: size(18),
    borderRadius: size(9),
    alignItems: 'center',
    justifyContent: 'center',
  },
  bars: { height: size(8), flexDirection: 'row', gap: size(1.5), overflow: 'hidden' },
  bar: { width: size(1.5), height: size(8), backgroundColor: day.onAction },
});
