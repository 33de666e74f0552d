import type { HealingEmotion, HealingLevel } from '#/api/healing';
import type { EvaluationConfig, MasterInfo } from '#/api/masters';
import { newItemId } from '#/features/conversation/itemIds';
import { Timers } from '#/features/conversation/reading/timers';
import type { ChatBubble } from '#/features/conversation/types';
import { currentUser, rememberUser } from '#/session/user';
import { logger } from '#/shell/logger';
import { addTalkContent } from './records';
import type { Setup } from './setup';

/** What a chat needs of its page. */
export interface ChatHost {
  scrollToEnd(): void;
  /** Of a bubble that was pressed for long. */
  closeMenu(): void;
}

/** What the page draws. */
interface ChatView {
  bubbles: ChatBubble[];
  master?: MasterInfo;
  /** Minutes left; 0, and no text, until the server has said. */
  residueTimes: number;
  residueTimesStr: string;
  /** Minutes spent with this healer, in all talks. */
  chatDuration: number;
  expressionLevel: HealingLevel;
  emotionObj: HealingEmotion;
  feedbackObj: Partial<EvaluationConfig>;
  hasHistory: boolean;
  isLoadingHistory: boolean;
}

/** What a chat knows beside its bubbles. The local copy keeps it, in the form that all talks share. */
export interface TalkState {
  sessionId: string;
  /** The next page of the history. */
  pageNo: number;
  userQuestionText: string;
  /** Both hold the answer so far: a healer's is not split into paragraphs. */
  currAIMsg: string;
  tarotResultMsg: string;
  residueParagraph: string;
  postTarotQuestion?: object;
  selectCardList?: [];
}

export const noMessage = {
  userQuestionText: '',
  currAIMsg: '',
  tarotResultMsg: '',
  residueParagraph: '',
};

export const logFailure = (step: string) => (error: unknown) =>
  void logger.error(`[healing:${step}]`, error);

/** One open chat with a healer: all that the steps in the files beside this one work on. */
export class Chat {
  readonly userId = currentUser()?.userId;
  readonly isSameUser = rememberUser();
  /** They end with the page. An answer needs none of them, and so outlives it. */
  readonly timers = new Timers();

  state: TalkState = { ...noMessage, sessionId: '', pageNo: 1 };
  /** While an answer streams, these are ahead of those in `view`. */
  bubbles: ChatBubble[] = [];
  view: ChatView = {
    bubbles: this.bubbles,
    residueTimes: 0,
    residueTimesStr: '',
    chatDuration: 0,
    expressionLevel: {},
    emotionObj: {},
    feedbackObj: {},
    hasHistory: false,
    isLoadingHistory: false,
  };

  isClosed = false;
  /** From the moment a message is taken until its answer has ended or broken. */
  isBusy = false;
  /** The healer was looked for and not found: no talk will open. */
  hasNoHealer = false;
  /** Shows the question which talk to go on with, until it is answered. */
  askWhichTalk?: () => void;
  /** Ends when the talk's id is no longer under way. */
  whenSettled: Promise<unknown> = Promise.resolve();

  private readonly watchers = new Set<() => void>();

  constructor(
    readonly setup: Setup,
    readonly host: ChatHost,
  ) {}

  /** The page has closed, or its user has gone. */
  get isOver() {
    return this.isClosed || !this.isSameUser();
  }

  watch = (watcher: () => void) => {
    this.watchers.add(watcher);
    return () => void this.watchers.delete(watcher);
  };

  /** Draws what lies around the list anew. */
  set(change: Partial<ChatView>) {
    this.view = { ...this.view, ...change };
    for (const watcher of this.watchers) watcher();
  }

  showBubbles() {
    if (this.view.bubbles !== this.bubbles) this.set({ bubbles: this.bubbles });
  }

  readonly showBubblesSoon = this.timers.throttle<void, void>(50, () => this.showBubbles());

  /** Changes a bubble, if it is still there. It is drawn with the next `showBubbles`. */
  change(id: number | undefined, fields: Partial<ChatBubble>) {
    this.bubbles = this.bubbles.map((one) => (one.id === id ? { ...one, ...fields } : one));
  }

  /** Adds a bubble, by default a text of the healer, on this phone only. */
  put(fields: Partial<ChatBubble>) {
    const bubble: ChatBubble = {
      id: newItemId(),
      name: 'MessageBox',
      role: 'assistant',
      masterId: this.setup.masterId,
      openId: this.userId,
      sessionId: this.state.sessionId,
      feedbackType: -1,
      ...fields,
    };
    this.bubbles = [...this.bubbles, bubble];
    this.showBubbles();
    this.host.scrollToEnd();
    return bubble;
  }

  /** The same, and saves it if it is of a kind that is kept. `afterSave` follows a failed save too. */
  appendBubble(fields: Partial<ChatBubble>, afterSave?: () => void) {
    const bubble = this.put(fields);
    addTalkContent(bubble, this.isSameUser, (messageId) => {
      this.handleCallbackMessageId(bubble.id, messageId);
      afterSave?.();
    });
    return bubble;
  }

  /** The bubbles as they are when no answer comes: a tap sends the last message again. */
  unanswered() {
    const message = this.bubbles.filter(({ role }) => role === 'user').at(-1);
    return this.bubbles.map((one) => (one === message ? { ...one, resendMsg: true } : one));
  }

  /** The last message got no answer, and the bubble that waited for it goes. */
  offerAgain(waitingId: number) {
    this.bubbles = this.unanswered().filter(({ id }) => id !== waitingId);
    this.showBubbles();
  }

  handleCallbackMessageId(id: number, messageId?: string) {
    if (!messageId) return;
    this.change(id, { messageId });
    this.showBubbles();
  }
}
