import { LumiCoinPay } from '#/features/payments/LumiCoinPay';
import { roomManager } from '#/features/room/roomManager';
import { priceToStart } from './application/rules';

const PAID = 3;

/** Sells coins to a customer whose link is running out, and tells the counsellor that it goes on. */
export function RoomRecharge() {
  const { stay, roomData } = roomManager;
  if (!roomData.showPay) return null;

  // A payment can be confirmed long after the sheet, or the room, was left.
  const paid = stay.guard(() => {
    const bill = roomManager.roomInfo?.microChange;
    if (!bill) return;
    bill.microPhoneTimeStatus = PAID;
    roomManager.flush();
    roomManager.sendMessage({ type: 'micro_pay' });
  });
  return (
    <LumiCoinPay
      price={priceToStart(roomManager.getMoney(Boolean(roomData.isO2O)))}
      hidePrice
      setVisible={stay.guard(() => roomManager.switchPay(false))}
      paySuccessHandle={paid}
    />
  );
}
