import { reportBuryingPoint } from '#/analytics';
import type { Skill } from '#/api/live';
import { type ArchiveProfile, SELF } from '#/api/profiles';
import { uploadScreenshot } from '#/api/uploads';
import { Permission } from '#/features/permissions/permission';
import type { ArchivePickResult } from '#/features/profiles/picking';
import { allCard } from '#/features/tarot/deck';
import { shuffle } from '#/features/tarot/shuffle';
import { getMessage, sentenceOf } from '#/lib/messages';
import { FunctionUtils } from '#/navigation/functionUtils';
import { RoomUtils } from '#/navigation/roomUtils';
import { isAndroid } from '#/platform/device';
import { isMe } from '#/session/user';
import { hideLoading, showLoading } from '#/shell/loading';
import { voiceRoomLog } from '#/shell/logUtils';
import { showToast } from '#/shell/toast';
import type { RoomManager } from '../roomManager';
import { ANONYMOUS_NAME, type RoomCustomMessage, type RoomMessage } from '../types';
import { LINK_FIRST } from './applying';
import { ignore } from './stay';

const NOT_SENT = '发送失败，请重试';
const FOR_GUESTS = '可提示用户点击此处发送相关信息';

/** How the profile pages are opened: `NavigationService` will do. */
interface Navigation {
  navigate(route: string, params: object): void;
  replace(route: string, params: object): void;
}

/** Of the profiles chosen within two seconds, on whichever visit to their list, the last are sent. */
let cancelProfiles: (() => void) | undefined;

const reportTool = (tool_name: string) =>
  reportBuryingPoint('live_room_click_tools', { tool_name });

const randomUuid = () =>
  'xxxxxxxx-xxxx-4xxx-8xxx-xxxxxxxxxxxx'.replace(/x/g, () =>
    Math.floor(Math.random() * 16).toString(16),
  );

/** To the others. */
export function sendMessage(room: RoomManager, msg: RoomCustomMessage): void {
  room.kit.sendTextMessage({ content: JSON.stringify(msg) }).catch(ignore);
}

/** The kit does not hand a message back to its sender. */
function echo(room: RoomManager, msg: RoomCustomMessage) {
  const { account, name } = room.roomData.me ?? {};
  room.listener.onReceiveTextMessage({
    message: { fromUserUuid: account, fromNick: name, text: '', msg },
  });
}

/** To the others and to this phone. */
export function sendMessageAndReceive(room: RoomManager, msg: RoomCustomMessage): void {
  sendMessage(room, msg);
  echo(room, msg);
}

export function sendTextMessage(room: RoomManager, message: RoomMessage): void {
  room.kit.sendTextMessage({ content: message.text }).catch(ignore);
  room.listener.onReceiveTextMessage({ message });
}

/** A line that the user typed. */
export function sendChartMessage(room: RoomManager, text: string): void {
  const { me } = room.roomData;
  if (!text.trim() || !me) return;
  const content = JSON.stringify({ type: 'text', ext: { text } });
  sendTextMessage(room, { fromUserUuid: me.account, fromNick: me.name, text: content });
}

/**
 * Choosing takes time. Gives the check whether the choice may still be sent: not into another
 * room, and not to the whole room when it was meant for an anonymous link that has ended.
 */
function whileChoosing(room: RoomManager) {
  const { stay } = room;
  const anonymousGuest = () => room.roomData.isO2O && room.roomData.seatMember?.account;
  const guest = anonymousGuest();
  return () => {
    if (stay.isOver) return false;
    const isUnmasked = Boolean(guest) && guest !== anonymousGuest();
    if (isUnmasked) showToast(LINK_FIRST);
    return !isUnmasked;
  };
}

export function sendImg(room: RoomManager): void {
  voiceRoomLog('sendImg');
  reportTool('图片');
  if (room.canNotContinue) return;
  if (room.isHost && !room.roomData.seatMember) showToast('连麦时可用');
  else handleAvatarClick(room);
}

export async function handleAvatarClick(room: RoomManager): Promise<void> {
  const maySend = whileChoosing(room);
  if (await Permission.judgePhotoPermissionStateSync()) {
    return showToast('您未开启相册权限，请结束连麦开启权限后重试');
  }
  if (!(await Permission.requestPhotoPermissionStateSync()) && maySend()) await requestImg(room);
}

export async function requestImg(room: RoomManager): Promise<void> {
  const maySend = whileChoosing(room);
  try {
    const { pickFile } = await import('#/platform/filePicker');
    const photo = await pickFile();
    if (!photo) showToast(NOT_SENT);
    else if (maySend()) await sendPhoto(room, photo.uri);
  } catch (error) {
    voiceRoomLog('Error: ', error);
    if (getMessage(error).includes('permission')) Permission.showCustomPermissionAlert('photo');
    else showToast(NOT_SENT);
  }
}

async function sendPhoto(room: RoomManager, path: string) {
  const { stay } = room;
  const { isO2O, seatMember } = room.roomData;
  const partner = room.isHost ? seatMember?.account : room.hostUser.account;
  showLoading('图片发送中');
  try {
    const { messageUuid } = await room.kit.sendImageMessage({
      messageUuid: randomUuid(),
      imagePath: isAndroid ? path.replace(/^file:\/\//, '') : path,
      userUuids: isO2O && partner ? [partner] : [],
    });
    if (!stay.isOver) echo(room, { type: 'img', ext: { path, messageUuid } });
  } catch (error) {
    showToast(sentenceOf(error, NOT_SENT));
  } finally {
    hideLoading();
  }
}

/** The tools that take birth profiles. */
export function askByTool(
  room: RoomManager,
  navigation: Navigation,
  profilesCount: number,
  tool: Skill,
) {
  voiceRoomLog('askByTool', tool.skill);
  reportTool(tool.skill);
  if (room.isHost) return showToast(FOR_GUESTS);
  if (!room.canNotContinue) {
    goArchive(room, navigation, profilesCount, tool.skillNum === 3 ? 2 : 1, tool);
  }
}

/** An anonymous guest's own profile would tell who they are, also after the link: it goes without. */
function asShown({ roomData: { isO2O, me } }: RoomManager, profile: ArchiveProfile) {
  const isOwn = profile.profileRelationId === SELF || profile.nickname === me?.name;
  if (!isO2O || !isOwn) return profile;
  return { ...profile, nickname: ANONYMOUS_NAME, profileAvatar: undefined };
}

/** Lets the user choose `select` profiles and sends them. Who has none makes one first. */
export function goArchive(
  room: RoomManager,
  navigation: Navigation,
  profilesCount: number,
  select: number,
  tool: Skill,
) {
  voiceRoomLog('goArchive', profilesCount, select, tool.skill);
  const { stay } = room;
  const maySend = whileChoosing(room);
  const type = { 2: 'pan-xing', 3: 'pan-he' }[tool.skillNum ?? 0] ?? 'shengchen';

  const pageCb = (choice: ArchivePickResult) => {
    // The list waits to be led away, and there is no room to go back to.
    if (stay.isOver) return RoomUtils.removeRoute('ArchiveManage');
    RoomUtils.backToRoom();
    const send = () => {
      const data = choice.data.map((profile) => asShown(room, profile));
      const ext = { data, profilesCount: choice.profilesCount, tool };
      sendMessageAndReceive(room, { type, ext });
    };
    cancelProfiles?.();
    cancelProfiles = stay.after(2000, () => maySend() && send());
  };
  // Going back to a list that lies below the room would close its page.
  if (profilesCount >= 1) return RoomUtils.push('ArchiveManage', { select, pageCb });
  navigation.navigate('ModifyArchive', {
    pageCb: () => navigation.replace('ArchiveManage', { select, pageCb }),
  });
}

/** Lets the user turn three cards, and sends them. */
export function askTa(room: RoomManager) {
  voiceRoomLog('问卡牌');
  reportTool('卡牌');
  if (room.isHost) return showToast(FOR_GUESTS);
  if (room.canNotContinue) return;

  const maySend = whileChoosing(room);
  const selectCardList = shuffle(allCard).slice(0, 3);
  const data = selectCardList.map(({ number }) => number);
  const resolveCard = () => {
    if (maySend()) sendMessageAndReceive(room, { type: 'taluo', ext: { data } });
  };
  // An earlier draw would only get new parameters, with its cards still turned.
  RoomUtils.removeRoute('Card');
  requestAnimationFrame(
    room.stay.guard(() => room.navigate('Card', { mode: 'chat', selectCardList, resolveCard })),
  );
}

/** The address of a picture of the `ScreenshotView` with that key. Fails with a sentence. */
export async function captureAndUpload(key = 'room'): Promise<string> {
  const upload = async () => {
    const path = await FunctionUtils.invoke<Promise<string>>(key);
    return path ? uploadScreenshot(path) : undefined;
  };
  showLoading('');
  const reply = await upload().catch(ignore);
  hideLoading();
  if (!reply?.success || !reply.content) throw '截图失败';
  return reply.content;
}

/** Whether the screen shows what was said to two people alone. */
const isScreenPrivate = ({ stay, roomData, canViewVoiceDeliveryContent }: RoomManager) =>
  stay.hasPrivateLines ||
  (Boolean(roomData.currentMicrophoneProduct) && canViewVoiceDeliveryContent());

/** Anybody who gets the link can see its picture. */
export async function shareRoom(room: RoomManager): Promise<void> {
  voiceRoomLog('shareRoom');
  const { stay } = room;
  if (isScreenPrivate(room)) return stay.set({ showShare: true, shareImgUrl: '' });
  await captureAndUpload().then(
    (shareImgUrl) => stay.set({ showShare: true, shareImgUrl }),
    RoomUtils.showToast,
  );
}

/** Loads who may not write. Never fails. */
export async function flushBannedMembers(room: RoomManager): Promise<void> {
  const { stay } = room;
  const members = await room.kit.getChatBannedMembers().catch(ignore);
  if (!Array.isArray(members)) return;
  const bannedList = members.map(({ uuid }) => uuid);
  const banned = bannedList.some(isMe);
  stay.set({ bannedList, banned, ...(banned && { openChat: false }) });
}
