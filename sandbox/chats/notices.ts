import type {
  Notice,
  NoticeBox,
  NoticeData,
  NoticeEvent,
  NoticeSession,
} from '#/shell/browser/im/wire';
import { sendTo } from '../server/line';
import type { Person, State } from '../server/state';
import { isWaiting, type Question, questionById } from '../world/questions';

interface StoredNotice extends Notice {
  userId: string;
  isRead: boolean;
  /** The live question that it offers to match. */
  questionId?: string;
}

declare module '../server/state' {
  interface World {
    /** Everybody's, oldest first. */
    notices: StoredNotice[];
  }
}

const noticeSessions: NoticeSession[] = ['system_notice', 'service_notice', 'activity_notice'];

const PAGE = 20;

const ownNotices = ({ world }: State, person: Person, session: unknown) =>
  world.notices.filter(
    ({ userId, sessionId }) => userId === person.userId && sessionId === session,
  );

const told = ({ serverId, sessionId, time, data }: StoredNotice): Notice => ({
  serverId,
  sessionId,
  time,
  data,
});

export const boxesOf = (state: State, person: Person) =>
  noticeSessions.map((sessionId): NoticeBox => {
    const notices = ownNotices(state, person, sessionId);
    const last = notices.at(-1);
    const unread = notices.filter(({ isRead }) => !isRead).length;
    return { sessionId, unread, last: last && told(last) };
  });

function tell(state: State, person: Person, arrived?: Notice) {
  const event: NoticeEvent = { boxes: boxesOf(state, person), arrived };
  sendTo(state, person, 'im', 'onNotices', event);
  state.keep();
}

/** Every notice is written here, and reaches the person's phones. */
export function writeNotice(
  state: State,
  person: Person,
  sessionId: NoticeSession,
  data: NoticeData,
  more: Partial<Pick<StoredNotice, 'time' | 'isRead' | 'questionId'>> = {},
) {
  const notice: StoredNotice = {
    serverId: String(state.world.notices.length + 1),
    userId: person.userId,
    sessionId,
    time: Math.floor(Date.now() / 1000),
    data,
    isRead: false,
    ...more,
  };
  state.world.notices.push(notice);
  tell(state, person, told(notice));
  return told(notice);
}

export function readNotices(state: State, person: Person, serverIds: string[]) {
  for (const notice of state.world.notices)
    if (notice.userId === person.userId && serverIds.includes(notice.serverId))
      notice.isRead = true;
  tell(state, person);
}

/** Newest first, after `lastId`. Who asks for the first page has read the whole session. */
export function noticePage(state: State, person: Person, session: unknown, lastId: string) {
  const all = ownNotices(state, person, session).reverse();
  const ids = all.map(({ serverId }) => serverId);
  if (!lastId) readNotices(state, person, ids);
  else if (!ids.includes(lastId)) return [];
  const from = ids.indexOf(lastId) + 1;
  return all.slice(from, from + PAGE).map(told);
}

/** A live question waits until its asker looks for a counsellor. */
export function remindOfMatch(state: State, question: Question) {
  const { askerId, questionId, payOrigin, content, liveAskTimestamp } = question;
  const method = 'match_consultant_popup_manage_key';
  const match = {
    label: '立即匹配',
    labelColor: '#7642EB',
    url: `cglumiAction://custom?method=${method}&questionId=${questionId}&payOrigin=${payOrigin}`,
    hideOnTimeout: liveAskTimestamp,
  };
  const data = {
    title: '你的提问正在等待解答',
    content: `「${content}」已支付，匹配一位在线咨询师，即可在直播间听到解答。`,
    actions: [match],
  };
  writeNotice(state, state.byId(askerId)!, 'service_notice', data, { questionId });
}

export const pendingMatches = (state: State, person: Person) =>
  ownNotices(state, person, 'service_notice').flatMap(({ serverId, questionId }) => {
    const question = questionId && questionById(state, questionId);
    return question && isWaiting(question) ? serverId : [];
  });
