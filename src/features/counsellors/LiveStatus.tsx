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

const bounce: Frame[] = [
  { at: 0, y: 0 },
  { at: 0.5, y: size(3) },
  { at: 1, y: 0 },
];

/** The bars sink and rise as one: a list shows this sign many times over. */
const Bars = () => (
  <View style={styles.window}>
    <Moving frames={bounce} to={1} ms={900} loop style={styles.bars}>
      {[5, 8, 6].map((height) => (
        <View key={height} style={[styles.bar, { height: size(height) }]} />
      ))}
    </Moving>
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
  window: { overflow: 'hidden' },
  bars: { flexDirection: 'row', alignItems: 'flex-end', gap: size(1.5) },
  bar: { width: size(1.5), backgroundColor: day.onAction },
});
