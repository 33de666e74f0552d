/*
 * Takes a counsellor through a broadcast: face check, settings, opening the room, changing it,
 * closing it and reading its figures. The chosen settings are kept on the person, so they outlast
 * the room and can be offered for the next one. A host with an open room can't start a second.
 * Changing, closing and the figures all go through `ownLive`, which turns away whoever is not the
 * host.
 */
import { randomUUID } from 'node:crypto';
import type { FaceCertificate } from '#/api/counsellors';
import type { LiveEndSummary, RoomSettings } from '#/api/live';
import { close } from '../rooms/members';
import {
  ANONYMOUS,
  type Live,
  type LiveSettings,
  liveById,
  openLiveOf,
  PUBLIC,
  startLive,
  totalSeconds,
} from '../rooms/records';
import { roomById, roomOf } from '../rooms/room';
import { type Area, type Call, get, post, refuse } from '../server/area';
import { recordIn } from '../server/line';
import type { Person, State } from '../server/state';
import type { CouponKind } from '../world/coupons';

declare module '../server/state' {
  interface Person {
    /** What a counsellor chose last time. */
    liveSettings: LiveSettings | null;
    /**
     * Stays true once set: a later check that fails does not take it back.
     */
    hasShownFace: boolean;
    /** Of the face check under way. */
    faceToken: string;
  }
}

/**
 * Hands back the person instead of a yes or no, so a route can go straight on with the result;
 * anybody else ends in a refusal.
 */
const counsellor = ({ person }: Pick<Call, 'person'>) =>
  person.userType === 2 ? person : refuse('只有咨询师可以开播');

/**
 * Doesn't ask whether the room is still open; a caller to whom that matters looks at `endedAt`
 * itself.
 */
function ownLive(state: State, person: Person, liveId: unknown) {
  const live = liveById(state, liveId) ?? refuse('直播间不存在');
  return live.hostId === person.userId ? live : refuse('只能操作自己的直播间');
}

function keepSettings(person: Person, given: Partial<RoomSettings>) {
  // Refused before anything is stored, so a blank title leaves the former settings in place.
  // `liveTitle` counts only when `title` is missing: an empty `title` is not replaced by it. The
  // pictures below use `||` instead, so there an empty string gets the default too.
  const title = String(given.title ?? given.liveTitle ?? '').trim() || refuse('请输入直播标题');
  person.liveSettings = {
    title,
    labelOfLive: String(given.labelOfLive ?? ''),
    announcementText: String(given.announcementText ?? ''),
    backgroundUrl: String(given.backgroundUrl || '/pictures/live/bg/bg1.jpg'),
    coverUrl: String(given.coverUrl || person.avatar),
  };
  return person.liveSettings;
}

/**
 * Also works while the room is open: the status is then 1 and the time runs up to now. A room from
 * 0 to 90,500 ms lasted 90 seconds. New followers are those whose follow carries this room's id,
 * not everyone who followed the host meanwhile. The voucher figures are drawn from the same links
 * as the microphone figures, so the two overlap and must not be added up.
 */
function summary({ world }: State, live: Live): LiveEndSummary {
  const links = world.links.filter(({ liveId }) => liveId === live.liveId);
  const open = links.filter(({ type }) => type === PUBLIC);
  const anonymous = links.filter(({ type }) => type === ANONYMOUS);
  const paidBy = (kind: CouponKind) => links.filter(({ couponKind }) => couponKind === kind);
  const covered = (kind: CouponKind) =>
    paidBy(kind).reduce((sum, link) => sum + link.couponSeconds, 0);
  return {
    liveStatus: live.endedAt ? 2 : 1,
    liveSeconds: Math.floor(((live.endedAt ?? Date.now()) - live.startedAt) / 1000),
    viewerNum: live.viewers.length,
    followerIncrement: world.follows.filter(
      ({ followedId, liveId }) => followedId === live.hostId && liveId === live.liveId,
    ).length,
    publicMicrophoneCount: open.length,
    publicMicrophoneSeconds: totalSeconds(open),
    privateMicrophoneCount: anonymous.length,
    privateMicrophoneSeconds: totalSeconds(anonymous),
    microphoneVoucherCount: paidBy('welcome').length,
    microphoneVoucherSeconds: covered('welcome'),
    microCouponVoucherCount: paidBy('pack').length,
    microCouponVoucherSeconds: covered('pack'),
  };
}

/** A counsellor's own room, from the face check to the figures at its end. */
export const goingLive: Area = {
  person: () => ({ liveSettings: null, hasShownFace: false, faceToken: '' }),
  routes: [
    post('/lumi-master/volcengine/facecert/needCert', (call) => !counsellor(call).hasShownFace),
    post('/lumi-master/volcengine/facecert/certToken', (call): FaceCertificate => {
      const bytedToken = randomUUID();
      // Replaces the token of an earlier check, so only the latest one can be finished. The
      // credential below is not stored.
      counsellor(call).faceToken = bytedToken;
      return {
        credential: {
          sessionToken: randomUUID(),
          accessKeyId: randomUUID(),
          secretAccessKey: randomUUID(),
        },
        certToken: { bytedToken, clientConfig: '{}' },
      };
    }),
    post('/lumi-master/volcengine/facecert/result', ({ person, body }) => {
      // The first test matters when no check is under way: the stored token is then empty, and an
      // empty one in the body would equal it.
      if (!person.faceToken || body.bytedToken !== person.faceToken) refuse('认证已过期，请重试');
      // Cleared before the result is read, so a token serves once, whether the check succeeds or
      // fails.
      person.faceToken = '';
      person.hasShownFace ||= recordIn(body.resultJson).result === true;
      return true;
    }),

    get('/lumi-live/live/last-info', ({ person }) => person.liveSettings),

    post<RoomSettings>('/lumi-live/live/setting/save', (call) => {
      const settings = keepSettings(counsellor(call), call.body);
      const live = openLiveOf(call.state, call.person.userId);
      // The open room is altered in place and its id returned. Without an open room the settings
      // are still saved, and the empty id says that no room was touched.
      return { liveId: live ? Object.assign(live, settings).liveId : '' };
    }),

    post<RoomSettings>('/lumi-live/live/createLive', (call) => {
      const host = counsellor(call);
      // Comes before `keepSettings`, so a refused start doesn't alter the saved settings. Those in
      // turn are checked before `startLive` runs, so a missing title opens no room.
      if (openLiveOf(call.state, host.userId)) refuse('您当前存在正在直播的直播间');
      return { liveId: startLive(call.state, host.userId, keepSettings(host, call.body)).liveId };
    }),

    post('/lumi-live/live/changeLive', ({ state, person, body }) => {
      const room = roomById(state, ownLive(state, person, body.liveId).liveId);
      // Only 2 stops requests for a link; any other value, even a missing one, allows them.
      room.live.takesLinks = Number(body.waitMicroPhoneStatus) !== 2;
      room.announceChange();
      return true;
    }),

    post('/lumi-live/live/closeLive', ({ state, person, body }) => {
      const live = ownLive(state, person, body.liveId);
      // A room that has already ended is left alone, and the answer is still true.
      if (!live.endedAt) close(roomOf(state, live), 'CLOSE_BY_BACKEND');
      return true;
    }),

    get('/lumi-live/live/result/get', ({ state, person, query }) =>
      summary(state, ownLive(state, person, query.liveId)),
    ),
  ],
};
