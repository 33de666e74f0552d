import { reportBuryingPoint } from '#/analytics';
import type { Id } from '#/api/calls';
import { nERoomServerUrl } from '#/api/constants';
import { checkQuestionSkill } from '#/api/counsellors';
import { queryLive, type RoomInfo, userOpenLiveTargetUser } from '#/api/live';
import { userGetInfo } from '#/api/users';
import { ImManager } from '#/features/contact/imManager';
import { startPush } from '#/features/permissions/push';
import { isSameId } from '#/lib/ids';
import { defaultConfig } from '#/session/defaultConfig';
import { isMe, refreshUser } from '#/session/user';
import { BACKEND_SERVER_URL, IM_APP_KEY } from '#/shell/environment';
import { voiceRoomLog } from '#/shell/logUtils';
import type { RoomManager } from '../roomManager';
import { type RoomMessage, Seat } from '../types';
import { leaveKit } from './leaving';
import { showServiceNotice } from './notifications';
import { adoptOrder } from './orders';
import { NO_ENTRY } from './roomState';
import { releaseSeat } from './serverMessages';
import { loadMemberCard } from './social';
import { ignore, ignoring } from './stay';

export const ENDED = '直播已结束';
const RULES =
  '严禁色情低俗、赌博吸毒、封建迷信等内容。未成年人严禁充值消费。请勿与咨询师或其他用户线下联系或交易，谨防网络诈骗造成人身财产损失。沟通内容不具有医学指导意义，请谨慎判断理性消费。';

const isLive = (info?: RoomInfo | null): info is RoomInfo =>
  Boolean(info?.liveRecord) && info?.liveRecord.liveStatus !== 2;

const toldByMessages = ['liveChange', 'microChange', 'microProduct'] as const;

const skillKey = (room: RoomManager) => `checkQuestionSkill_${room.hostUserid}`;

/** Starts the voice-room kit, once a run, and after it push. */
export async function initRtc(room: RoomManager): Promise<void> {
  const extras = { serverUrl: nERoomServerUrl, baseUrl: BACKEND_SERVER_URL };
  await room.kit.initialize({ appKey: IM_APP_KEY, extras });
  startPush();
}

export async function loginRoom(room: RoomManager): Promise<void> {
  const user = refreshUser();
  if (!user) throw '登陆房间失败';
  const { yxUserId: account = '', imToken = '', userToken: token = '' } = user;
  if (!ImManager.isIMLogin()) await ImManager.loginIM(account, imToken);
  // By its turn the user may have logged out.
  await room.inTurn(async () => {
    if (isMe(account)) await room.kit.login({ account, token });
  });
}

/**
 * Fails with a sentence for the user. False: an exit or another entry has overtaken this one, and
 * then it does not fail either.
 */
export async function joinRoom(
  room: RoomManager,
  { liveId, userId }: { liveId: Id; userId?: Id },
): Promise<boolean> {
  voiceRoomLog('joinRoom', liveId, userId);
  if (!room.user) throw '用户信息获取失败！';
  if (isSameId(room.liveId, liveId) && !room.stay.isOver) {
    room.flush();
    return true;
  }

  const { isJoining } = room.roomData;
  if (room.roomInfo) await room.exitRoom(true);
  room.reset({ isJoining, closeShengYin: room.roomData.closeShengYin });
  const { stay } = room;

  try {
    await initRtc(room);
    await loginRoom(room);
    if (stay.isOver) return false;
    // The counsellor's open room counts, also when the link named an earlier one.
    const info = await (userId ? userOpenLiveTargetUser(userId) : queryLive({ liveId }));
    if (stay.isOver) return false;
    if (!isLive(info)) throw ENDED;
    room.roomData.messages = firstMessages(info);
    await enter(room, info);
  } catch (error) {
    if (!stay.isOver) throw error;
  }
  if (stay.isOver) return false;

  if (!room.isHost) {
    room.guiding();
    room.isFree().catch(ignore);
    room.counselorBrief();
  }
  room.upMember();
  room.flushBannedMembers();
  reloadRecord(room).then((info) => {
    if (!info) return;
    room.flush();
    meetMembers(room);
  });
  checkCanAsk(room).catch(ignore);
  return true;
}

function firstMessages({ counselor, liveRecord }: RoomInfo): RoomMessage[] {
  const announcement = {
    fromNick: counselor.nickname,
    fromUserUuid: counselor.yxUserId,
    text: '',
    msg: { type: 'text', ext: { text: liveRecord.announcementText } },
  };
  const rules = { fromNick: '', text: RULES, msg: { type: 'gongGao' } };
  return defaultConfig.hideTarot ? [announcement] : [rules, announcement];
}

/** What a first join and a rejoin share. */
async function enter(room: RoomManager, info: RoomInfo) {
  const { stay } = room;
  room.roomInfo = info;
  room.roomData.canAsk = room._cacheData.get(skillKey(room));
  room.flush();
  await realJoin(room);
  if (stay.isOver) return;
  room.set({ closeShengYin: true, isShowFloat: false });
  room.flush();
}

/**
 * Learns under which names the counsellor knows those who were there first. They are asked about one
 * after another, while nobody waits: hundreds at once would hold up what the user asks for.
 */
function meetMembers(room: RoomManager, { untilFailure = false } = {}) {
  const { stay } = room;
  const accounts = new Set(room.roomInfo?.liveChange?.onlineUser);
  const before = stay.meeting;

  async function meet() {
    await before;
    const draw = stay.guard(() => room.flush());
    const drawing = setInterval(draw, 1000);
    for (const account of accounts) {
      // A rejoin asks about everybody anew.
      if (stay.isOver || stay.meeting !== meeting) break;
      if (!(await loadMemberCard(room, account)) && untilFailure) break;
    }
    clearInterval(drawing);
    draw();
  }
  const meeting = meet();
  stay.meeting = meeting;
}

/** Replaces the room's record and gives it; nothing when the server's did not come. */
async function reloadRecord(room: RoomManager) {
  const { stay } = room;
  const isLoaded = await stay.reload('record', async () => {
    const { liveId, roomInfo: before } = room;
    const info = liveId && (await queryLive({ liveId }));
    if (stay.isOver || !info) return false;

    // What the server's messages changed meanwhile is newer than the reply.
    const now = room.roomInfo;
    const newer = toldByMessages.filter((part) => now?.[part] !== before?.[part]);
    room.roomInfo = { ...info, ...Object.fromEntries(newer.map((part) => [part, now?.[part]])) };
    return true;
  });
  return isLoaded && !stay.isOver ? room.roomInfo : undefined;
}

async function checkCanAsk(room: RoomManager) {
  const { stay, hostUserid = '' } = room;
  const key = skillKey(room);
  const { question } = await checkQuestionSkill(hostUserid);
  room._cacheData.set(key, question);
  stay.set({ canAsk: question });
}

/** The kit's part of joining the room that is held. */
export async function realJoin(room: RoomManager): Promise<void> {
  voiceRoomLog('realJoin');
  const { stay, kit, listener } = room;
  const { nickname: nick, avatar } = await userGetInfo();
  let isGivenUp = false;

  const joining = room.inTurn(async () => {
    if (stay.isOver || !room.roomInfo) return;
    const { liveId: roomUuid, id: liveRecordId } = room.roomInfo.liveRecord;
    const role = room.isHost ? 'host' : 'audience';
    stay.heldBack ??= [];
    kit.addVoiceRoomListener({ listener });
    try {
      await kit.joinRoom({ params: { roomUuid, nick, avatar, role, liveRecordId }, options: {} });
    } catch {
      // By then it may serve a later join.
      if (!isGivenUp) kit.removeVoiceRoomListener({ listener });
      // Her room is open: it was she who opened it.
      throw room.isHost ? NO_ENTRY : ENDED;
    }
    if (!stay.isOver) settleIn(room);
    // The exit did not wait for so late an answer, and the room would be heard without its page.
    else if (isGivenUp) leaveKit(room);
  });
  await joining.catch((error) => {
    isGivenUp = true;
    throw error;
  });
}

/** In the turn of the kit's reply: the room's first events follow it at once. */
function settleIn(room: RoomManager) {
  const { stay, kit } = room;
  room.roomData.isJoin = true;
  ignoring(() => kit.enableAudioVolumeIndication({ enable: true, interval: 1000 }));

  const left = kit.leaveSeat().catch(ignore);
  if (room.isHost) {
    // After a broken line the seat is taken anew, which opens the microphone.
    room.roomData.hostSeatMember = undefined;
    const seat = { seatIndex: Seat.host, exclusive: true };
    left.then(stay.guard(() => kit.submitSeatRequest(seat).catch(ignore)));
  } else {
    // The first seat list tells whether there is anything to hear.
    room.subscribe(false);
  }

  showServiceNotice();
  room._roomStatus.leaveBySelf = false;
  reportBuryingPoint('live_room_exposure', { live_id: room.liveId, counselor_id: room.hostUserid });
  room.set({ me: room.me });
  stay.after(1000, () => room.checkAuto());
}

/** Joins again after a broken connection; the chat stays. False: the room is closed, or was left. */
export async function reloadRoom(room: RoomManager): Promise<boolean> {
  voiceRoomLog('reloadRoom');
  const { stay, hostUserid } = room;
  if (!hostUserid) return false;
  await initRtc(room);
  await loginRoom(room);
  const info = await userOpenLiveTargetUser(hostUserid);
  if (stay.isOver || !isLive(info)) return false;

  // The message that ended the order came while the line was cut.
  if (room.roomData.currentMicrophoneProduct && !info.microProduct) releaseSeat(room);
  await enter(room, info);
  if (stay.isOver) return false;
  if (!room.isHost) room.counselorBrief();
  room.upMember();
  meetMembers(room, { untilFailure: true });
  return true;
}

/** Takes the server's record of the room, and its order. Never fails. */
export async function updateRoomInfo(room: RoomManager): Promise<void> {
  const known = room.roomData.currentMicrophoneProduct;
  const info = await reloadRecord(room);
  if (!info) return;
  // An order that began while the reply was under way is not in it yet.
  if (info.microProduct || room.roomData.currentMicrophoneProduct === known) adoptOrder(room);
  room.flush();
}
