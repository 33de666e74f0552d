/*
 * Warns that a guest's coins are running out and counts the seconds on a banner. The bill's status
 * in `roomManager` starts the warning, `YuEManager` holds the shared seconds, and the effect ties
 * them together.
 */
import TriangleAlert from 'lucide-react-native/icons/triangle-alert';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { roomManager } from '#/features/room/roomManager';
import { size } from '#/platform/windowSize';
import { Text } from '#/ui/Text';
import { fade, night } from '#/ui/tokens';
import { PictureButton } from './PictureButton';
import { YuEManager } from './YuEManager';

const BALANCE_LOW = 4;
/** Never the server's: this phone has counted the warning down. */
const COUNTED_DOWN = -1;

/** Counts the last minute of a guest's coins, on the counsellor's phone too. Only the server ends the link. */
export function YuETiXing() {
  const seconds = YuEManager.getValue();
  const { isOnSeat, seatMember, roomInfo } = roomManager.roomData;
  // The counsellor keeps their own seat, and the bill, when the guest has left.
  const isLinked = Boolean(isOnSeat && (seatMember || !roomManager.isHost));
  const runsLow = roomInfo?.microChange?.microPhoneTimeStatus === BALANCE_LOW;
  // Reaching 0 ends the warning by itself: `active` turns false and the effect goes on to
  // `endWarning`.
  const active = isLinked && runsLow && seconds > 0;

  // The cleanup only stops the ticking. `YuEManager` keeps its end time, so a view mounted again
  // during the warning goes on from there.
  useEffect(() => {
    if (active) return YuEManager.run();
    endWarning();
  }, [active, runsLow]);

  // Placed after the effect, so the host's phone runs the countdown without showing the banner.
  if (!active || roomManager.isHost) return null;
  return (
    <View role="alert" style={styles.banner}>
      <TriangleAlert size={size(22)} color={night.gold} strokeWidth={1.8} />
      <View style={styles.words}>
        <Text size={13} numberOfLines={1}>
          璐米币
          <Text bold style={styles.short}>
            余额不足
          </Text>
        </Text>
        <Text size={12} numberOfLines={1}>{`${seconds}s 后将自动下麦！`}</Text>
      </View>
      <PictureButton name="buzu-chongzhi" onPress={() => roomManager.switchPay(true)} />
    </View>
  );
}

function endWarning() {
  const bill = roomManager.roomInfo?.microChange;
  const runsLow = bill?.microPhoneTimeStatus === BALANCE_LOW;
  // Has to come before the reset. That puts the seconds back to 59, and with the status still at 4
  // `active` would be true again and a second countdown would start.
  if (runsLow) bill.microPhoneTimeStatus = COUNTED_DOWN;
  if (runsLow || roomManager.roomData.showPayWarn) roomManager.switchPayWarn(false);
  YuEManager.reset();
}

const styles = StyleSheet.create({
  banner: {
    height: size(60),
    marginTop: size(4),
    marginRight: size(8),
    paddingHorizontal: size(10),
    flexDirection: 'row',
    alignItems: 'center',
    gap: size(8),
    borderRadius: size(12),
    borderWidth: 1,
    borderColor: fade(night.danger, 0.45),
    backgroundColor: 'rgba(115, 13, 21, 0.5)',
  },
  words: { flex: 1 },
  short: { color: '#FF7A85' },
});
