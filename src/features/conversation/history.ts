import { getHistoryTalk, type TalkMessage } from '#/api/masters';
import { logger } from '#/shell/logger';
import { showToast } from '#/shell/toast';
import { newItemId } from './itemIds';
import { type ChatBubble, TalkContentType } from './types';

/** What every conversation makes of a message of the past; the server's id is the caller's to add. */
export function historyItem(message: TalkMessage, sessionId: string): ChatBubble {
  const { content, contentType, chatType, feedbackType } = message;
  const isPicture = contentType === TalkContentType.picture;
  const isBlessing = contentType === TalkContentType.blessing;
  return {
    id: newItemId(),
    role: chatType === 1 ? 'user' : 'assistant',
    name: isPicture ? 'TarotCardShot' : isBlessing ? 'Blessing' : 'MessageBox',
    content,
    contentType,
    sessionId,
    feedbackType,
    showOperator: (feedbackType ?? 0) > 0,
  };
}

interface HistoryPage {
  /** To go above all that is shown: one talk under its time, or nothing. */
  items: ChatBubble[];
  /** The page to ask for next. */
  pageNo: number;
  haveNext: boolean;
}

interface HistoryHost {
  masterId: number;
  pageNo: () => number;
  convert: (messages: TalkMessage[], sessionId: string) => ChatBubble[];
  onLoading: (isLoading: boolean) => void;
  onPage: (page: HistoryPage) => void;
}

/** Fetches earlier talks, one with each `pull` and one at a time. After `stop` nothing is reported. */
export function historyPull({ masterId, pageNo, convert, onLoading, onPage }: HistoryHost) {
  let isLoading = false;
  let isStopped = false;
  let timer: ReturnType<typeof setTimeout> | undefined;

  async function load(asked: number): Promise<HistoryPage | undefined> {
    const { success, content } = await getHistoryTalk({ masterId, pageSize: 1, pageNo: asked });
    if (!success) return undefined;
    const haveNext = !!content?.haveNext;
    const talk = content?.userTalkList?.[0];
    if (!talk) return { items: [], pageNo: asked, haveNext };
    const items: ChatBubble[] = [
      { id: newItemId(), name: 'ChatTime', content: talk.chatTimeStr ?? '' },
      // Some of the server's records only mark a moment. Without a text they would look like an answer under way.
      ...convert(
        (talk.messageList ?? []).filter(({ content }) => content),
        talk.sessionId,
      ),
    ];
    if (asked === 1) items.push({ id: newItemId(), name: 'TopHistoryMessageTips' });
    return { items, pageNo: (content.pageNo ?? asked) + 1, haveNext };
  }

  async function pull() {
    if (isLoading || isStopped) return;
    isLoading = true;
    onLoading(true);
    const page = await load(pageNo()).catch((error) => void logger.error('[historyTalk]', error));
    if (isStopped) return;
    if (page) onPage(page);
    // The page is drawn before the spinner goes.
    timer = setTimeout(() => {
      isLoading = false;
      onLoading(false);
      if (page && !page.items.length) showToast('已经到底啦');
    }, 100);
  }

  function stop() {
    isStopped = true;
    clearTimeout(timer);
  }

  return { pull, stop };
}
