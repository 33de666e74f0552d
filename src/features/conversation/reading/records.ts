import type { Id } from '#/api/calls';
import type { TalkContentRecord, TalkMessage } from '#/api/masters';
import { saveSession } from '#/api/readings';
import { isRecord, parseJson } from '#/lib/json';
import { historyItem } from '../history';
import { queueSave } from '../saveChain';
import {
  type AiStage,
  BIRTH_PLACEHOLDER,
  type ChatBubble,
  TalkContentType,
  type TalkExtra,
} from '../types';

/** The conversation that a record comes from. */
interface Saver {
  isSameUser: () => boolean;
  handleCallbackMessageId(id: number, messageId: string): void;
}

function save(saver: Saver, id: number | undefined, post: () => Promise<Id | null | undefined>) {
  queueSave({
    isSameUser: saver.isSameUser,
    post,
    onEnd: (messageId) => id && messageId && saver.handleCallbackMessageId(id, messageId),
  });
}

const idOfSaved = async (record: Partial<TalkContentRecord>) =>
  (await saveSession(record)).content?.messageIdStr;

/** Missing for what is never kept. */
function contentTypeOf({ name, role, content, resendMsg }: ChatBubble) {
  if (resendMsg) return undefined;
  if (name === 'Blessing') return TalkContentType.blessing;
  if (name === 'TarotCardShot') return TalkContentType.picture;
  const isAwaited = !content || (role === 'assistant' && content === BIRTH_PLACEHOLDER);
  return name === 'MessageBox' && !isAwaited ? TalkContentType.text : undefined;
}

/** Keeps a new item on the server, if it is of a kind that is kept. */
export function addTalkContent(item: ChatBubble, saver: Saver, { isShort = false } = {}) {
  const contentType = contentTypeOf(item);
  if (!contentType) return;
  if (item.noSave) return save(saver, item.id, async () => Date.now());
  const { role = 'user', sessionId, name, type } = item;
  if (!sessionId) return;

  const { baziArr, baziType, sessionType, profiles, moYunSou } = item;
  const extra: TalkExtra = isShort
    ? { name, type }
    : { name, type, baziArr, baziType, sessionType, profiles, moYunSou };
  const isMaster = role === 'assistant';
  save(saver, item.id, () =>
    idOfSaved({
      role,
      sessionId,
      userId: isMaster ? item.masterId : item.openId,
      content: String(item.content ?? ''),
      userType: isMaster ? 2 : 1,
      index: 0,
      contentType,
      tarotResultFlag: 0,
      extra: JSON.stringify(extra),
    }),
  );
}

interface Answer extends Pick<TalkExtra, 'astroString' | 'profiles' | 'switchCardStyle'> {
  sessionId: string;
  /** The item of its last paragraph. */
  id?: number;
  masterId?: number;
  openId?: Id;
  content?: string;
  contentType?: number;
  tarotStage?: AiStage;
}

/** Keeps a whole answer as one record. */
export function saveTarotSession(answer: Answer, saver: Saver) {
  const { tarotStage = 'read-tarot', astroString, profiles, switchCardStyle } = answer;
  const extras: Partial<Record<AiStage, TalkExtra>> = {
    'read-astro': { sessionType: 'histroyAstro', astroString, profiles },
    'read-tarot': { sessionType: 'histroyTarot', switchCardStyle },
  };
  const extra = extras[tarotStage];
  save(saver, answer.id, () =>
    idOfSaved({
      role: 'assistant',
      sessionId: answer.sessionId,
      userId: answer.masterId,
      content: answer.content ?? '',
      userType: 2,
      index: 0,
      contentType: answer.contentType ?? TalkContentType.text,
      tarotResultFlag: tarotStage === 'post-tarot' || tarotStage === 'post-astro' ? 1 : 0,
      openId: answer.openId,
      extra: extra && JSON.stringify(extra),
    }),
  );
}

/** Changes the record of an item to what the item says now. It does not wait for other saves. */
export const updateSession = ({ sessionId, content, messageId }: ChatBubble, extra?: TalkExtra) =>
  saveSession({
    sessionId,
    userType: 2,
    content: String(content ?? ''),
    extra: extra && JSON.stringify(extra),
    messageIdStr: messageId,
  });

/** A message whose extra cannot be read still has its text. */
function extraOf({ extra }: TalkMessage): TalkExtra {
  const parsed = parseJson(extra);
  return isRecord(parsed) ? parsed : {};
}

export const formatHistoryTalk = (messages: TalkMessage[], sessionId: string): ChatBubble[] =>
  messages.map((message) => {
    const item = historyItem(message, sessionId);
    const extra = extraOf(message);
    // It was left before its reading began, and can't be changed any more.
    if (extra.sessionType === 'birth') extra.sessionType = 'histroyBirth';
    return { ...item, messageId: message.messageIdStr, ...extra, id: item.id };
  });
