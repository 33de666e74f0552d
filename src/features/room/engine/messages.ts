import { isRecord, parseJson } from '#/lib/json';
import { isMe } from '#/session/user';
import type { RoomManager } from '../roomManager';
import { ANONYMOUS_NAME, type RoomCustomMessage, type RoomMessage } from '../types';
import { chatHandlers, linkHandlers } from './memberMessages';
import { serverHandlers } from './serverMessages';

/** What the two on a link tell and show each other. */
const linkContent = new Set(['text', 'taluo', 'shengchen', 'pan-xing', 'pan-he', 'img']);

/** Only this phone makes these. In a text they would pass for the room's own word, or get a picture past the kit's check. */
const neverSent = new Set('gongGao join event error linearGradient shang_mai img'.split(' '));

function readMessage(text: string): RoomCustomMessage | undefined {
  const msg = parseJson(text);
  if (!isRecord(msg) || typeof msg.type !== 'string') return undefined;
  return { type: msg.type, ...(isRecord(msg.ext) && { ext: msg.ext }) };
}

/** The server is no member of the room. */
function isFromMember(room: RoomManager, sender?: string) {
  if (!sender || room.isItHost(sender)) return false;
  const present = room.roomInfo?.liveChange?.onlineUser;
  return isMe(sender) || present?.includes(sender) || Boolean(room.getMemberByAccount(sender));
}

/** During an anonymous link the audience gets nothing of the two, and no pictures at all. */
function isPrivate(room: RoomManager, type: string, sender?: string) {
  const { isO2O, isOnSeat } = room.roomData;
  if (!isO2O || isOnSeat || !linkContent.has(type)) return false;
  return type === 'img' || sender === room.stay.anonymousGuest || !room.isItWatch(sender);
}

/** Every message passes here: those of others, the echo of the user's own, and this phone's notices. */
export function receive(room: RoomManager, message: RoomMessage) {
  const msg = message.msg ?? readMessage(message.text);
  const { type = '', ext } = msg ?? {};

  if (!message.msg && neverSent.has(type) && isFromMember(room, message.fromUserUuid)) return;

  const handleServer = serverHandlers.get(type);
  if (handleServer) {
    if (ext && !isFromMember(room, message.fromUserUuid)) handleServer(room, ext);
    return;
  }

  const sender = message.fromUserUuid || room.user?.yxUserId;
  const handleLink = linkHandlers.get(type);
  if (handleLink) return handleLink(room, ext, sender);

  const { heldBack, anonymousGuest } = room.stay;
  if (heldBack && linkContent.has(type) && !isMe(sender)) return void heldBack.push(message);

  const { isO2O, seatMember } = room.roomData;
  const isMasked = isO2O && sender === (anonymousGuest ?? seatMember?.account) && type !== 'join';
  const shownAs = isMasked
    ? { fromNick: ANONYMOUS_NAME, avatar: undefined }
    : { avatar: room.getMemberByAccount(sender)?.avatar ?? message.avatar };
  // A field of this name in the kit's own record is no content to show.
  const entry = { ...message, ...shownAs, fromUserUuid: sender, msg, content: undefined };

  const isHidden = isPrivate(room, type, sender);
  // A counsellor who only visits this room is not offered what the guest shows.
  if (isHidden && !room.isItHost(room.user?.yxUserId)) return;
  const handleChat = chatHandlers.get(type);
  const listed = handleChat ? handleChat(room, entry, ext) : entry;
  if (listed && !isHidden) room.setMessages([listed, ...room.roomData.messages]);
}

/** The seats are known now, and with them whose messages are private. */
export function releaseHeldBack(room: RoomManager): void {
  const { heldBack = [] } = room.stay;
  room.stay.heldBack = undefined;
  for (const message of heldBack) receive(room, message);
}

/** A line in this phone's chat list only. */
export function addNotice(
  room: RoomManager,
  type: string,
  text?: string,
  about: { account?: string; name?: string } = {},
): void {
  const msg = text === undefined ? { type } : { type, ext: { text } };
  receive(room, { fromUserUuid: about.account, fromNick: about.name, text: '', msg });
}
