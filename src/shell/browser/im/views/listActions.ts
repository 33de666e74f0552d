/*
 * Builds the menu choices for the list's rows and carries them out. Each action asks through
 * request first and changes memory only after a yes; remember then hands the new arrays to the
 * store.
 */
import { showToast } from '#/platform/panels';
import * as line from '../../line';
import { request } from '../application';
import { type AiTalk, memory, remember } from '../memory';
import type { Chat } from '../wire';

/** A line of a row's menu. */
export interface Choice {
  text: string;
  act(): void;
}

/** Only an AI talk is named: that one is the server's to delete. */
async function mayDelete(masterId?: string) {
  const { selected, content } = await request('showDialog', {
    description: '删除后，聊天记录将无法恢复',
    businessInfo: { type: 'deleteSession', sessionId: masterId },
  });
  // Needs the confirm button, and a content that is not false; a missing content counts as
  // agreement.
  return selected === 'confirm' && content !== false;
}

async function deleteChat({ sessionId }: Chat) {
  if (!(await mayDelete())) return;
  // This clears only the chat's unsent messages. The chat itself is not taken out of memory here;
  // its deletion is asked for by the call below.
  remember({ outbox: memory().outbox.filter((message) => message.sessionId !== sessionId) });
  line.call('imDeleteChat', { sessionId }).catch(() => showToast('删除失败，请检查网络', 2000));
}

export const chatChoices = (chat: Chat): Choice[] => [
  { text: '删除', act: () => deleteChat(chat) },
];

export function talkChoices({ masterId, isTop }: AiTalk): Choice[] {
  const isThis = (talk: AiTalk) => talk.masterId === masterId;
  const drop = () => remember({ aiTalks: memory().aiTalks.filter((talk) => !isThis(talk)) });

  async function pin() {
    if (!(await request('miniImTop', { masterId, isTop: isTop ? '0' : '1' })).content) return;
    // The list is read after the wait, so changes that came in meanwhile are kept.
    const aiTalks = memory().aiTalks.map((talk) =>
      isThis(talk) ? { ...talk, isTop: !isTop } : talk,
    );
    remember({ aiTalks });
  }
  return [
    { text: isTop ? '取消置顶' : '置顶', act: pin },
    {
      text: '不显示',
      act: async () => (await request('miniImHide', { masterId })).content && drop(),
    },
    { text: '删除', act: async () => (await mayDelete(masterId)) && drop() },
  ];
}
