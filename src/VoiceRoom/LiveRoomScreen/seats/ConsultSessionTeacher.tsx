/*
 * Fills the seat panel for the counsellor. Below the status line stands either a card with the
 * next person in the queue, from which the counsellor calls them, or the two seats. The card gives
 * way as soon as somebody is seated or an order runs. The head of roomManager.getXv() is the next
 * person for both the status text and the card.
 */
import { StyleSheet, View } from 'react-native';
import { ANONYMOUS_NAME, MemberAvatar } from '#/features/room/MemberAvatar';
import { roomManager } from '#/features/room/roomManager';
import { RoomUtils } from '#/navigation/roomUtils';
import { size } from '#/platform/windowSize';
import { cacheManager } from '#/session/cacheManager';
import { Text } from '#/ui/Text';
import { FirstLinkBadge, PictureButton } from '../PictureButton';
import { useInvitation } from './invitation';
import { queueEntryOf, seatCandidate, seatOccupant } from './occupant';
import { IDLE, LinkKindIcon, linkKind, QueueLink, SeatPanel, StatusText } from './SeatPanel';
import { Seats } from './Seats';
import { Timer } from './Timer';

/** The seats as the counsellor sees them. */
export const ConsultSessionTeacher = () => (
  <SeatPanel
    status={
      <>
        <LinkKindIcon />
        <Status />
      </>
    }
    link={<QueueLink />}
    seesOrder
  >
    <ConsultSessionTeacherBottom />
  </SeatPanel>
);

function Status() {
  const { seatMember, currentMicrophoneProduct, lianjiezhong } = roomManager.roomData;
  if (seatMember || currentMicrophoneProduct) return <Timer />;
  const [next] = roomManager.getXv();
  // The kind comes from the queue entry, since the next link has not begun: type 2 reads as
  // anonymous, and so does the card below.
  const coming = `即将开始${linkKind(next?.microphoneType === 2)}`;
  return <StatusText text={next || lianjiezhong ? coming : IDLE} />;
}

function ConsultSessionTeacherBottom() {
  const { seatMember, currentMicrophoneProduct, lianjiezhong } = roomManager.roomData;
  const [next] = roomManager.getXv();
  // The hook has to run before the early return, because React needs the same hooks at every draw.
  // It accepts an empty queue.
  const { seconds, invite } = useInvitation(next);
  if (!next || seatMember || currentMicrophoneProduct) return <TeacherSeats />;

  const anonymous = next.microphoneType === 2;
  return (
    <View style={styles.next}>
      <Text size={12} tone="second">
        下一位：
      </Text>
      <View style={styles.card}>
        <MemberAvatar avatar={next.avatar} anonymous={anonymous} size={44} />
        <View style={styles.words}>
          <Text size={15} bold numberOfLines={1}>
            {anonymous ? ANONYMOUS_NAME : RoomUtils.getName(next.nickname)}
          </Text>
          <Text size={12} tone={anonymous ? 'gold' : 'action'}>
            {anonymous ? '匿名连麦' : '公开连麦'}
          </Text>
        </View>
        {lianjiezhong ? (
          <Text size={13} tone="action">{`等待上麦（${seconds}）`}</Text>
        ) : (
          <PictureButton name="faqilianmai" onPress={invite} />
        )}
      </View>
    </View>
  );
}

/**
 * A person found for the seat is shown only if they are still in the queue or an order runs;
 * otherwise the sofa appears. The name goes through cacheManager, but Seats ignores it for an
 * anonymous occupant. An order hides the first-link badge, and an absent order holder cannot be
 * pressed, as there is no seatCandidate.
 */
function TeacherSeats() {
  const order = roomManager.roomData.currentMicrophoneProduct;
  const found = seatOccupant();
  const entry = found && queueEntryOf(found.account);
  const occupant = entry || order ? found : undefined;
  const name =
    occupant &&
    cacheManager.getNickname({
      yxUserId: occupant.account,
      nickname: RoomUtils.getName(occupant.name),
    });
  return (
    <Seats
      occupant={occupant}
      name={name}
      badge={!order && entry?.firstMicroPhone ? <FirstLinkBadge /> : null}
      onGuest={seatCandidate() && (() => roomManager.clickSeatingHeader(true))}
    />
  );
}

const styles = StyleSheet.create({
  next: { paddingHorizontal: size(14), gap: size(8) },
  card: {
    padding: size(12),
    flexDirection: 'row',
    alignItems: 'center',
    gap: size(12),
    borderRadius: size(14),
    backgroundColor: '#FFFFFF12',
  },
  words: { flex: 1 },
});
