import { allCard } from '#/features/tarot/deck';
import { deepCompare } from '#/lib/deepCompare';
import { isRecord, textOf } from '#/lib/json';
import { CHART_PAGE, FUNCTION_KEY_ROOM_SWITCH, FunctionUtils } from '#/navigation/functionUtils';
import { isIos } from '#/platform/device';
import { isMe } from '#/session/user';
import { showToast } from '#/shell/toast';
import { DialogUtils } from '#/ui/Dialog';
import type { RoomManager } from '../roomManager';
import type { CenterData, RoomCustomMessage, RoomMessage, SharedProfile } from '../types';
import { expectAnonymous } from './invitations';
import { callBackToRoom, isOutOfSight } from './notifications';
import { ignore } from './stay';

type Ext = RoomCustomMessage['ext'];
/** Gives the entry for the chat list; nothing for a message that cannot be read. */
type ChatHandler = (room: RoomManager, entry: RoomMessage, ext: Ext) => RoomMessage | undefined;
type LinkHandler = (room: RoomManager, ext: Ext, sender?: string) => void;

const RECHARGED = 3;

/**
 * Not from a tap on a message: any of them can be tapped for its content then. A record of its own
 * each time, since the chart page writes its picture into it.
 */
const show = (room: RoomManager, content: CenterData) =>
  room.set({ centerData: { ...content }, clickMsg: undefined, showZhanKai: true });

/** Nothing takes the middle of the counsellor's screen unasked. */
function offer(room: RoomManager, title: string, content: () => CenterData) {
  DialogUtils.showDialog({
    title,
    cancelText: '拒绝',
    confirmText: '接收',
    onCancel: ignore,
    onConfirm: room.stay.guard(() => {
      FunctionUtils.invoke(FUNCTION_KEY_ROOM_SWITCH, CHART_PAGE);
      show(room, content());
    }),
  });
}

const onText: ChatHandler = (room, entry) => {
  const { fromUserUuid: yxUserId, fromNick: nickname = '' } = entry;
  if (!room.isHost || room.isItHost(yxUserId)) return entry;
  if (isOutOfSight(room)) {
    callBackToRoom(room, { yxUserId, nickname }, '发送了一条弹幕消息', '快去看看TA说了什么吧！');
  } else if (!isMe(yxUserId)) room.sounds.playBulletRoom();
  return entry;
};

const onCards: ChatHandler = (room, entry, ext) => {
  if (!Array.isArray(ext?.data)) return undefined;
  const numberOf = (value: unknown) => (typeof value === 'number' ? String(value) : value);
  const taluo = ext.data.map((value) => allCard.find(({ number }) => number === numberOf(value)));
  if (!taluo.some(Boolean)) return undefined;
  const content = { taluo };
  if (room.isHost) offer(room, '用户向你发送卡牌', () => content);
  else if (isMe(entry.fromUserUuid)) show(room, content);
  return { ...entry, content };
};

/** What is no profile is left out, and so is a record where a text should be: it can't be drawn. */
export const soundProfiles = (sent: object[]) =>
  sent.flatMap((record) => {
    const plain = Object.entries(record).filter(([, value]) => typeof value !== 'object');
    const { id, birthdayStr, ...rest } = Object.fromEntries(plain);
    const isProfile = typeof id === 'string' || typeof id === 'number';
    return isProfile ? [{ ...rest, id, birthdayStr: textOf(birthdayStr) } as SharedProfile] : [];
  });

const onProfiles =
  (label: string): ChatHandler =>
  (room, entry, ext) => {
    if (!Array.isArray(ext?.data) || !ext.data.every(isRecord)) return undefined;
    const { skill, skillNum } = isRecord(ext.tool) ? ext.tool : {};
    const content: CenterData = {
      dangAn: soundProfiles(ext.data),
      tool: { skill: textOf(skill) || label, skillNum: skillNum as number | undefined },
      profilesCount: typeof ext.profilesCount === 'number' ? ext.profilesCount : undefined,
    };
    if (room.isHost) {
      offer(room, `用户向你发送${content.tool?.skill}档案`, () => {
        const last = room.roomData.centerData;
        // The same chart once more keeps its picture until it is drawn anew.
        const isSame = deepCompare([last?.dangAn, last?.tool], [content.dangAn, content.tool]);
        return { ...content, base64Uri: isSame ? last?.base64Uri : undefined };
      });
    }
    return { ...entry, content };
  };

const onPhoto: ChatHandler = (room, entry, ext) => {
  const isOwn = isMe(entry.fromUserUuid);
  const tupian = textOf(isOwn ? ext?.path : ext?.url);
  if (!tupian) return undefined;
  const content = { tupian };
  if (!isOwn && room.isHost) offer(room, '用户向你发送了照片', () => content);
  else if (isOwn || room.roomData.isOnSeat) show(room, content);
  return { ...entry, content };
};

/** A listener's coins say nothing about the guest's. */
const onRecharge: ChatHandler = (room, entry) => {
  const { roomInfo, seatMember } = room.roomData;
  if (room.isHost && roomInfo?.microChange && entry.fromUserUuid === seatMember?.account) {
    const microChange = { ...roomInfo.microChange, microPhoneTimeStatus: RECHARGED };
    room.roomInfo = { ...roomInfo, microChange };
    room.flush();
  }
  return entry;
};

/** What members send for the chat list. Types without a handler are listed as they are. */
export const chatHandlers: ReadonlyMap<string, ChatHandler> = new Map([
  ['text', onText],
  ['taluo', onCards],
  ['shengchen', onProfiles('生辰')],
  ['pan-xing', onProfiles('星图')],
  ['pan-he', onProfiles('缘分')],
  ['img', onPhoto],
  ['micro_pay', onRecharge],
]);

/** The counsellor says who is being connected, or that nobody is. */
const onAnnouncement: LinkHandler = (room, ext, sender) => {
  if (!ext || !room.isItHost(sender)) return;
  expectAnonymous(room, ext.type === '2');
  room.set({ lianjiezhong: textOf(ext.yxUserId), zhuDongId: undefined });
  // An invitation that was withdrawn: accepting it would do nothing any more.
  const isCalledOff = Object.keys(ext).length === 0;
  if (isCalledOff && room.roomData.zhudongyaoqing) room.set({ showYaoqing: undefined });
  if (!isMe(textOf(ext.cancelSeatRequestAccount))) return;
  room.kit.cancelSeatRequest().catch(ignore);
  showToast('咨询师正在答复其他用户问题，请稍后咨询师马上回来');
  room.cancelTimeoutLink();
};

/** On Android the kit reports it itself. Only who was invited can call the link off. */
const onInvitationRejected: LinkHandler = (room, ext, sender) => {
  if (!isIos || !ext) return;
  if (sender === room.roomData.lianjiezhong) room.listener.onLuMiSeatInvitationRejected();
  else room.upMember();
};

/** What phones tell each other while a link is set up; never listed. */
export const linkHandlers: ReadonlyMap<string, LinkHandler> = new Map([
  ['microphone', onAnnouncement],
  ['onSeatInvitationRejected', onInvitationRejected],
  // The seat list that follows says it all.
  ['onSeatInvitationAccepted', ignore],
]);
