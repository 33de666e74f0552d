import { ANONYMOUS_NAME } from '#/features/room/MemberAvatar';
import { roomManager } from '#/features/room/roomManager';
import type { CenterData, RoomMessage } from '#/features/room/types';
import { CHART_PAGE, FUNCTION_KEY_ROOM_SWITCH, FunctionUtils } from '#/navigation/functionUtils';

/** Only a counsellor looks people up, and only the others. */
export const canLookUp = (account?: string) =>
  Boolean(roomManager.isHost) && !roomManager.isItHost(account) && !roomManager.isMe(account);

/** A tap on a member's name: their card, or for the anonymous guest a sheet that tells nothing. */
export function handlePress(message: RoomMessage) {
  const account = message.fromUserUuid;
  if (!canLookUp(account)) return;
  if (message.fromNick !== ANONYMOUS_NAME) {
    return void roomManager.openUserWindow({ yxUserId: account });
  }
  roomManager.set({ jinYan: account, jinYanNiMing: true });
}

/** Shows again what a message brought, to its sender or to the counsellor. */
export function clickTool(message: RoomMessage, content: CenterData) {
  if (roomManager.roomData.currentMicrophoneProduct) return;
  if (!roomManager.isHost && !roomManager.isMe(message.fromUserUuid)) return;
  roomManager.update((data) => {
    if (data.centerData && data.clickMsg === message) return;
    data.clickMsg = message;
    FunctionUtils.invoke(FUNCTION_KEY_ROOM_SWITCH, CHART_PAGE);
    // A record of its own each time: the chart page writes its picture into it.
    data.centerData = { ...content };
    data.showZhanKai = true;
  });
}
