/*
 * Turns presses on a counsellor's page into navigation, room entry, analytics and toasts. `detail`
 * and `live` may not have arrived yet, and the status checks then read them as human and offline.
 * `goChat` branches on the first of these: an AI counsellor is opened from the talk card in the
 * detail, while a human needs the account id from the live record.
 */
import { reportBuryingPoint } from '#/analytics';
import type { Id } from '#/api/calls';
import type { CounselorDetail, PendingEvaluation } from '#/api/counsellorPage';
import type { LiveConsultInfo } from '#/api/live';
import { sendGreetMsg } from '#/api/messaging';
import { openMaster } from '#/features/counsellors/masterTalk';
import { roomManager } from '#/features/room/roomManager';
import { navigate } from '#/navigation/service';
import { showToast } from '#/shell/toast';

/** As far as the replies have come. */
export interface Talent {
  masterUserId: Id;
  detail?: CounselorDetail | null;
  live?: LiveConsultInfo | null;
}

const HEALER = 3;
const LINK = 1;
const ORDER = 2;

export const isAi = (detail: Talent['detail']) => detail?.aiState === 1;
export const isLive = (live: Talent['live']) => live?.liveStatus === 1;

/**
 * Being offline comes first: a `microphoneStatus` of 1 counts only while `liveStatus` is 1 too.
 */
export function liveStatusText(live: Talent['live']) {
  if (!isLive(live)) return '离线';
  return live?.microphoneStatus === 1 ? '连麦中' : '可连麦';
}

export function goLive(live: Talent['live']) {
  if (isLive(live) && live?.liveId) void roomManager.goRoom(live.liveId);
}

/**
 * The press is reported even when no room is entered, and its live status tells the two cases
 * apart.
 */
export function pressAvatar({ masterUserId, detail, live }: Talent) {
  goLive(live);
  reportBuryingPoint('goroom_talentIndex_header', {
    live_status: liveStatusText(live),
    counselor_name: detail?.nickname,
    counselor_userId: masterUserId,
  });
}

/** Rejects when the counsellor's account was not known and asking for it again got no reply. */
export async function goChat(
  { masterUserId, detail, live }: Talent,
  loadLive: () => Promise<Talent['live']>,
  openChat: (sessionId: string) => Promise<boolean>,
) {
  reportBuryingPoint('counselor_homepage_chat_click', { action: '私聊' });
  if (isAi(detail)) {
    const master = detail?.counselorTalkCard;
    if (master?.masterType === HEALER)
      navigate('ChatSession', { masterId: master.masterId, master });
    else openMaster(navigate, master, {}, 18);
    return;
  }
  // Only a missing record is asked for again; one that lacks `yxUserId` goes straight to the
  // toast. If the second reply is empty too, `{}` keeps the destructuring from throwing.
  const { yxUserId } = live ?? (await loadLive()) ?? {};
  if (!yxUserId) return showToast('获取主播信息失败');
  // The chat is open without a greeting too.
  if (await openChat(yxUserId)) sendGreetMsg({ counselorUserId: masterUserId }).catch(() => {});
}

/**
 * Any type other than LINK is sent on as ORDER with its trade number, whatever value came in.
 */
export function goEvaluate({
  evaluateType,
  liveId,
  userId,
  masterUserId,
  outTradeNo,
}: PendingEvaluation) {
  navigate(
    'IMEvaluation',
    evaluateType === LINK
      ? { liveId, userId, masterUserId, evaluateType }
      : { outTradeNo, evaluateType: ORDER },
  );
}
