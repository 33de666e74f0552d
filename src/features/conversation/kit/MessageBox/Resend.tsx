/*
 * Draws the round retry button beside a question. It holds no lock of its own: the parent passes
 * `isDisabled` while a resend is locked, which stops presses and fades the disc.
 */
import RefreshCw from 'lucide-react-native/icons/refresh-cw';
import { StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { Touch } from '#/ui/Touch';
import { day, touch } from '#/ui/tokens';

interface Props {
  isDisabled: boolean;
  handleResend(): void;
}

/** Beside a question that was refused. */
export const Resend = ({ isDisabled, handleResend }: Props) => (
  <Touch label="重新发送" disabled={isDisabled} onPress={handleResend} style={styles.target}>
    <View style={[styles.disc, isDisabled && styles.locked]}>
      <RefreshCw size={size(14)} color={day.onAction} strokeWidth={2.4} />
    </View>
  </Touch>
);

/**
 * The disc is 24 wide but the pressable area has the full `touch` size, with the disc set towards
 * its right edge, next to the bubble.
 */
const styles = StyleSheet.create({
  target: {
    width: touch,
    height: touch,
    paddingRight: size(6),
    alignItems: 'flex-end',
    justifyContent: 'center',
  },
  disc: {
    width: size(24),
    height: size(24),
    borderRadius: size(12),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: day.danger,
  },
  locked: { opacity: 0.5 },
});
