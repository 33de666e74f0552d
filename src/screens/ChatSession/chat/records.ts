import { saveSession, type TalkContentRecord, type TalkMessage } from '#/api/masters';
import { historyItem } from '#/features/conversation/history';
import { queueSave } from '#/features/conversation/saveChain';
import { type ChatBubble, TalkContentType } from '#/features/conversation/types';

/** Without an id: the save failed. */
type OnSaved = (messageId?: string) => void;

const recordOf = ({ role, sessionId, masterId, openId, content }: ChatBubble) => ({
  role,
  sessionId,
  userId: role === 'user' ? openId : masterId,
  content: String(content ?? ''),
  userType: role === 'user' ? 1 : 2,
  index: 0,
  contentType: TalkContentType.text,
  tarotResultFlag: 0,
});

function save(record: Partial<TalkContentRecord>, isSameUser: () => boolean, onEnd: OnSaved) {
  const post = async () => (await saveSession(record)).content?.messageId;
  queueSave({ isSameUser, post, onEnd });
}

/** Keeps a greeting or a message on the server. Other bubbles stay on the phone, and hear nothing. */
export function addTalkContent(bubble: ChatBubble, isSameUser: () => boolean, onSaved: OnSaved) {
  const { name, content, sessionId } = bubble;
  if (name !== 'MessageBox' || !content || !sessionId) return;
  save({ ...recordOf(bubble), extra: JSON.stringify({ name }) }, isSameUser, onSaved);
}

/** Keeps a finished answer, in the talk that its bubble names. */
export function saveTarotSession(answer: ChatBubble, isSameUser: () => boolean, onSaved: OnSaved) {
  save({ ...recordOf(answer), openId: answer.openId }, isSameUser, onSaved);
}

export const formatHistoryTalk = (messages: TalkMessage[], sessionId: string): ChatBubble[] =>
  messages.map((message) => ({
    ...historyItem(message, sessionId),
    messageId: message.messageId ? String(message.messageId) : undefined,
  }));
