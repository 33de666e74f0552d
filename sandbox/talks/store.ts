import type { TalkMessage } from '#/api/masters';
import { isHealer } from '../data/allMasters';
import { refuse } from '../server/area';
import type { Person, State } from '../server/state';
import type { Answer } from './frames';

export const ContentType = { TEXT: 1, BLESSING: 5, PICTURE: 6, READING_OVER: 7 } as const;

export interface TalkRecord {
  id: number;
  byUser: boolean;
  content: string;
  contentType: number;
  /** JSON text that only the application reads. */
  extra: string;
  /** 0 not rated, 1 good, 2 bad. */
  feedbackType: number;
  time: number;
}

export interface Talk {
  sessionId: string;
  masterId: number;
  time: number;
  profileIds: number[];
  records: TalkRecord[];
  /** The questions whose reading was asked for. Each costs one, however often it was. */
  readings: { question: string; isPaid: boolean }[];
  /** Since the last talk check: offered to be continued, or on the person's screen. */
  shown?: 'offered' | 'open';
  finishedAt?: number;
  /** A healer asks once how the talk is going. */
  wasRatingAsked?: boolean;
  /** The latest, and how much of it has been sent. */
  answer?: Answer;
}

declare module '../server/state' {
  interface Person {
    /** With all masters and healers, oldest first. */
    talks: Talk[];
  }
}

const day = 86_400_000;

export const talksWith = ({ talks }: Person, masterId: unknown) =>
  talks.filter((talk) => talk.masterId === Number(masterId));

export const findTalk = ({ talks }: Person, sessionId: unknown) =>
  talks.find((talk) => talk.sessionId === String(sessionId));

export const ownTalk = (person: Person, sessionId: unknown) =>
  findTalk(person, sessionId) ?? refuse('对话不存在或已删除');

export const ownRecord = ({ talks }: Person, messageId: unknown) =>
  talks.flatMap(({ records }) => records).find(({ id }) => String(id) === String(messageId)) ??
  refuse('消息不存在或已删除');

export const hasQuestion = ({ records }: Talk) => records.some(({ byUser }) => byUser);

export function beginTalk(state: State, person: Person, masterId: number) {
  // Every visit begins a talk; those in which the person never spoke are not worth keeping.
  person.talks = person.talks.filter((talk) => hasQuestion(talk) || Date.now() - talk.time < day);
  for (const talk of talksWith(person, masterId)) {
    if (talk.shown === 'offered') talk.shown = undefined;
  }
  const talk: Talk = {
    sessionId: `talk${state.nextId()}`,
    masterId,
    time: Date.now(),
    profileIds: [],
    records: [],
    readings: [],
    shown: 'open',
  };
  person.talks.push(talk);
  return talk;
}

/** The person goes on with the talk: it is not history, even when the next one begins. */
export function carryOn(talk: Talk) {
  if (talk.shown === 'offered') talk.shown = 'open';
}

/** Leaving finishes every talk, so only what was said tells whether there is more to come. */
export function unfinishedTalk(person: Person, masterId: number) {
  const talk = talksWith(person, masterId).at(-1);
  if (!talk || !hasQuestion(talk)) return undefined;
  const isOver = isHealer(masterId)
    ? Date.now() - talk.time > day
    : talk.records.some(({ contentType }) => contentType === ContentType.READING_OVER);
  return isOver ? undefined : talk;
}

/** Newest first. What is on screen is left out, so that the pages stand still meanwhile. */
export const pastTalks = (person: Person, masterId: unknown) =>
  talksWith(person, masterId)
    .filter((talk) => hasQuestion(talk) && !talk.shown)
    .reverse();

/** Our pictures are kept without a host, as everywhere. */
export function keptContent(content: unknown) {
  const text = String(content ?? '');
  const [, path] = /^https?:\/\/[^/\s]+(\/pictures\/\S+)$/.exec(text) ?? [];
  try {
    return path ? decodeURI(path) : text;
  } catch {
    // No address of ours, then.
    return text;
  }
}

export interface SentRecord {
  sessionId?: string;
  userType?: number;
  content?: string;
  contentType?: number;
  extra?: string;
}

export function addRecord(state: State, talk: Talk, sent: SentRecord) {
  const byUser = sent.userType === 1;
  const contentType = Number(sent.contentType ?? ContentType.TEXT);
  const record: TalkRecord = {
    id: state.nextId(),
    byUser,
    content: byUser ? String(sent.content ?? '') : keptContent(sent.content),
    contentType,
    extra: String(sent.extra ?? ''),
    feedbackType: 0,
    time: Date.now(),
  };
  talk.records.push(record);
  if (byUser) carryOn(talk);
  return record;
}

/** Markers and pictures that never came would be drawn as bubbles that wait for ever. */
export const visibleRecords = ({ records }: Talk) =>
  records.filter(({ content, contentType }) => content && contentType !== ContentType.READING_OVER);

export const messagesOf = (talk: Talk): TalkMessage[] =>
  visibleRecords(talk).map(({ id, byUser, content, contentType, feedbackType, extra }) => ({
    messageIdStr: String(id),
    messageId: id,
    chatType: byUser ? 1 : 2,
    content,
    contentType,
    feedbackType,
    extra,
  }));
