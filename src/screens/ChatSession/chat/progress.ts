import { getEmotion, getLevel } from '#/api/healing';
import { type Chat, logFailure } from './chat';

const EMOTION_SHOWN = 1600;

export async function handleGetLevel(chat: Chat) {
  const reply = await getLevel({ masterId: chat.setup.masterId }).catch(logFailure('getLevel'));
  if (reply) chat.set({ expressionLevel: reply.content ?? {} });
}

/** Shows for a moment what the server has read from the message that it stored last. */
export async function handleGetEmotion(chat: Chat) {
  const reply = await getEmotion({ masterId: chat.setup.masterId }).catch(logFailure('getEmotion'));
  if (!reply) return;
  const emotionObj = reply.content ?? {};
  chat.set({ emotionObj });
  if (!emotionObj.emotion) return;
  chat.timers.after(EMOTION_SHOWN, () => {
    // That of a later message has its own time.
    if (chat.view.emotionObj === emotionObj)
      chat.set({ emotionObj: { ...emotionObj, emotion: '' } });
  });
}
