/*
 * Draws one line of the queue: place, portrait, name and how things stand. The row keeps no state;
 * it combines its entry with the room's data, which says who is seated and who is being connected.
 * Three flags drive its look: `isMine` colours the ground, and together with `isNext` and
 * `isSeated` it sets the tone of the status.
 */
import Mic from 'lucide-react-native/icons/mic';
import { StyleSheet, View } from 'react-native';
import type { MicPositionInfo } from '#/api/live';
import { ANONYMOUS_NAME, MemberAvatar } from '#/features/room/MemberAvatar';
import { roomManager } from '#/features/room/roomManager';
import { size } from '#/platform/windowSize';
import { Text } from '#/ui/Text';
import { day, fade } from '#/ui/tokens';
import { FirstLinkBadge } from '../PictureButton';
import { isO2OMember } from '../seats/occupant';
import { linkKind } from '../seats/SeatPanel';

/** Somebody in the queue; `position` counts from 1. */
export function QueueRow({ entry, position }: { entry: MicPositionInfo; position: number }) {
  const { seatMember, lianjiezhong, zhuDongId } = roomManager.roomData;
  const account = entry.yxUserId;
  // Decides both portrait and name: for an anonymous account the nickname in the entry is never
  // written out.
  const anonymous = isO2OMember(account);
  const isMine = roomManager.isMe(account);
  const isSeated = account === seatMember?.account;
  // Nobody is next while the seat is taken, so `isNext` and `isSeated` can't both hold. With an
  // empty seat the first in line is next, and so is an entry further down, say at 3, whose account
  // is in `lianjiezhong` or `zhuDongId`; two rows can then show "等待连麦中" at once. Rows that aren't
  // next show the kind of link, with "中" added for the one seated.
  const isNext =
    !seatMember && (position === 1 || account === lianjiezhong || account === zhuDongId?.account);

  return (
    <View style={[styles.row, isMine && styles.mine]}>
      <Text
        size={17}
        number
        center
        tone={position === 1 ? 'action' : 'third'}
        style={styles.position}
      >
        {position}
      </Text>
      <MemberAvatar avatar={entry.avatar} anonymous={anonymous} size={40} />
      <View style={styles.who}>
        <Text size={15} numberOfLines={1} style={styles.name}>
          {anonymous ? ANONYMOUS_NAME : entry.nickname}
        </Text>
        {roomManager.isHost && entry.firstMicroPhone ? <FirstLinkBadge /> : null}
      </View>
      <View style={styles.status}>
        {isSeated && <Mic size={size(14)} color={day.action} />}
        <Text size={13} tone={isNext || isMine || isSeated ? 'action' : 'third'}>
          {isNext ? '等待连麦中' : `${linkKind(anonymous)}${isSeated ? '中' : ''}`}
        </Text>
      </View>
    </View>
  );
}

/**
 * `who` takes the room left between portrait and status, and `name` may shrink within it, so a
 * long nickname is cut before it pushes the badge out.
 */
const styles = StyleSheet.create({
  row: {
    height: size(60),
    paddingLeft: size(6),
    paddingRight: size(12),
    flexDirection: 'row',
    alignItems: 'center',
    gap: size(10),
    borderRadius: size(14),
  },
  mine: { backgroundColor: fade(day.action, 0.1) },
  position: { width: size(22) },
  who: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: size(6) },
  name: { flexShrink: 1 },
  status: { flexDirection: 'row', alignItems: 'center', gap: size(3) },
});
