/*
 * Draws the guide's wide button in gold, with its title and optional arrow in the dark sky colour;
 * it keeps no state, and what a tap does is up to the caller.
 */
import ArrowRight from 'lucide-react-native/icons/arrow-right';
import { StyleSheet } from 'react-native';
import { size } from '#/platform/windowSize';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { night } from '#/ui/tokens';

interface Props {
  title: string;
  hasArrow?: boolean;
  /** There is nothing to go on with yet. */
  isDim?: boolean;
  /**
   * Called on a dim button too, since isDim changes only the look. The handler has to refuse by
   * itself, as bindSelect does while no mark counts.
   */
  onPress: () => void;
}

/** The colour of the moon: our violet would sink into the dusk. */
export const GuideButton = ({ title, hasArrow, isDim, onPress }: Props) => (
  <Touch onPress={onPress} style={[styles.button, isDim && styles.dim]}>
    <Text size={16} bold style={styles.title}>
      {title}
    </Text>
    {hasArrow && <ArrowRight size={size(18)} color={night.raised} />}
  </Touch>
);

const styles = StyleSheet.create({
  button: {
    height: size(52),
    marginHorizontal: size(28),
    borderRadius: size(26),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: size(8),
    backgroundColor: night.goldText,
  },
  dim: { opacity: 0.45 },
  title: { color: night.raised },
});
