/*
 * Fills the seat panel for everybody but the counsellor: a status line, a link at its right end
 * and the two seats. All of it follows from roomManager.roomData at each draw, and whether the
 * viewer is on the seat decides most of the choices.
 */
import { reportBuryingPoint } from '#/analytics';
import { roomManager } from '#/features/room/roomManager';
import { Text } from '#/ui/Text';
import { seatCandidate, seatOccupant } from './occupant';
import {
  IDLE,
  LinkKindIcon,
  linkKind,
  PanelLink,
  QueueLink,
  SeatPanel,
  StatusText,
} from './SeatPanel';
import { Seats } from './Seats';
import { Timer } from './Timer';

/** The seats as everybody but the counsellor sees them. */
export const ConsultSession = () => (
  <SeatPanel
    status={
      <>
        {!roomManager.roomData.isOnSeat && <LinkKindIcon />}
        <Status />
      </>
    }
    link={<Link />}
    seesOrder={roomManager.canViewVoiceDeliveryContent()}
  >
    <ConsultSessionBottom />
  </SeatPanel>
);

function Status() {
  const { seatMember, currentMicrophoneProduct, isOnSeat, isO2O, lianjiezhong } =
    roomManager.roomData;
  // The timer is for an order, which everybody sees, or for the viewer's own link. Others watching
  // a plain link read only its kind.
  if (currentMicrophoneProduct || (seatMember && isOnSeat)) return <Timer />;
  if (seatMember) return <StatusText text={`${linkKind(isO2O)}中`} />;
  return <StatusText text={lianjiezhong ? `即将开始${linkKind(isO2O)}` : IDLE} />;
}

function Link() {
  const { seatMember, isOnSeat, roomInfo } = roomManager.roomData;
  if (!isOnSeat) return roomManager.getXv().length ? <QueueLink /> : null;

  // The recharge link is for a guest who pays for a running link; the holder of an order never
  // gets it.
  const runsLow = roomInfo?.microChange?.microPhoneTimeStatus === 4;
  if (!seatMember || !runsLow || roomManager.isCurrentUserOrderHolder()) return null;
  return (
    <PanelLink onPress={() => roomManager.switchPay(true)}>
      <Text size={12} tone="second">
        余额不足{' '}
        <Text tone="danger" bold>
          立即充值
        </Text>
      </Text>
    </PanelLink>
  );
}

function ConsultSessionBottom() {
  function showCounsellor() {
    roomManager.switchExpertDetail();
    reportBuryingPoint('live_room_counselor_avatar_click');
  }
  function apply() {
    void roomManager.freeLink();
    reportBuryingPoint('live_room_sofa_click');
  }
  // An absent order holder is shown on the seat but is no candidate, so the seat can still be
  // pressed to apply. Once somebody is seated or being connected, it cannot.
  return (
    <Seats
      occupant={seatOccupant()}
      connecting={Boolean(roomManager.roomData.lianjiezhong)}
      onCounsellor={showCounsellor}
      onGuest={seatCandidate() ? undefined : apply}
    />
  );
}
