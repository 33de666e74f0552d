import type { Socket } from '#/platform/socket';
import { currentUser, rememberUser } from '#/session/user';
import { logger } from '#/shell/logger';
import { removeDataSync } from '#/shell/storage';
import { store } from '#/store';
import { newItemId } from '../itemIds';
import { writeLocalCopy } from '../localCopy';
import type { ChatBubble, ProfileMode, TalkExtra } from '../types';
import { addTalkContent, updateSession } from './records';
import { isPost, kindOf, type Setup } from './setup';
import { initialState, initialView, type ReadingView, type TarotSessionState } from './state';
import { Timers } from './timers';

/** What a conversation needs of its page. */
export interface TalkHost {
  scrollToEnd(): void;
  /** Of a bubble that was pressed for long. */
  closeMenu(): void;
  askForRating(masterType?: number): void;
}

export const logFailure = (step: string) => (error: unknown) =>
  void logger.error(`[reading:${step}]`, error);

export const profilesOf = (mode: ProfileMode, profiles = store.getState().profiles) =>
  mode === 'single' ? profiles.singleUser : profiles.combinUser;

/** One open conversation: all that the steps in the files beside this one work on. */
export class Talk {
  readonly userId = currentUser()?.userId;
  readonly isSameUser = rememberUser();
  /** They end with the page. */
  readonly timers = new Timers();

  state: TarotSessionState;
  /** While an answer streams, these are ahead of those in `view`. */
  items: ChatBubble[] = [];
  view: ReadingView;

  isClosed = false;
  /** A talk was begun or continued: there is something to keep. */
  hasBegun = false;
  /** Ends when the talk's id is no longer under way. */
  whenSettled: Promise<unknown> = Promise.resolve();
  /** The user has asked something, be it that it still waits. */
  hasAsked = false;
  /** The spread that the user wants, until its cards are read. */
  spreadName: string;
  /** One person or two, as stored when last asked: a link that closes this talk stores it for the next. */
  chosenMode = '';
  /** The picture of the hand that was drawn last. */
  cardShot?: Promise<string>;

  socket?: Socket;
  socketErrors = 0;
  stopWatchdog = () => {};
  limits = { aiMessageNumber: 2, aiTime: 7 };

  private turn = 0;
  private readonly listeners = new Set<() => void>();
  private readonly waitingResaves = new Map<number, ReturnType<typeof setTimeout>>();

  constructor(
    readonly setup: Setup,
    readonly host: TalkHost,
  ) {
    this.state = initialState(setup);
    this.view = initialView(setup);
    this.spreadName = setup.spreadName;
  }

  get kind() {
    return kindOf(this.setup, this.view.master);
  }

  get stage() {
    return this.view.stage;
  }

  /** Whom the reading is about. */
  get profiles() {
    return profilesOf(this.view.mode);
  }

  get profileIds() {
    return this.profiles.map(({ profileId }) => profileId);
  }

  /** The page has closed, or its user has gone: no reply may lead to anything more. */
  get isOver() {
    return this.isClosed || !this.isSameUser();
  }

  /** Begins a step of the user. Its answer says, after a wait, that none has followed since. */
  nextTurn() {
    const turn = ++this.turn;
    return () => turn === this.turn && !this.isOver;
  }

  subscribe = (listener: () => void) => {
    this.listeners.add(listener);
    return () => void this.listeners.delete(listener);
  };

  /** Draws the page anew, with the items as they are now. */
  show(change: Partial<ReadingView> = {}) {
    const { startBtnText, cardType } = this.state;
    this.view = { ...this.view, ...change, items: this.items, startBtnText, cardType };
    for (const listener of this.listeners) listener();
  }

  readonly showSoon = this.timers.throttle<void, void>(100, () => {
    if (this.view.items !== this.items) this.show();
  });

  item = (id?: number) => this.items.find((item) => item.id === id);

  /** Changes an item, if it is still there. It shows with the next `show`. */
  change(id: number | undefined, fields: Partial<ChatBubble>) {
    this.items = this.items.map((item) => (item.id === id ? { ...item, ...fields } : item));
  }

  remove(id?: number) {
    this.items = this.items.filter((item) => item.id !== id);
  }

  /** The last question got no answer: a tap on its sign sends it again. */
  offerAgain() {
    const last = this.items.at(-1);
    if (last?.role === 'user') this.change(last.id, { resendMsg: true });
  }

  /** Adds an item, by default a text of the master, saves it and gives its id. */
  append(fields: Partial<ChatBubble>) {
    const item: ChatBubble = {
      id: newItemId(),
      role: 'assistant',
      name: 'MessageBox',
      masterId: this.setup.masterId,
      openId: this.userId,
      sessionId: this.state.sessionId,
      ...fields,
    };
    this.items = [...this.items, item];
    addTalkContent(item, this, { isShort: this.setup.isBirthday });
    this.show();
    // The reader stays where the reading began.
    if (!isPost(this.stage)) this.host.scrollToEnd();
    return item.id;
  }

  handleCallbackMessageId(id: number, messageId: string) {
    this.change(id, { messageId });
    this.show();
  }

  /** Saves an item again as soon as its first save has named it; also after the page has closed. */
  updateMessageLoop(id: number | undefined, extra?: TalkExtra, triesLeft = 20) {
    const item = this.item(id);
    if (!item) return;
    // One that still waits would overwrite this one with what is older.
    clearTimeout(this.waitingResaves.get(item.id));
    this.waitingResaves.delete(item.id);
    if (!this.isSameUser()) return;

    if (item.messageId) updateSession(item, extra).catch(logFailure('updateSession'));
    else if (triesLeft === 0) logger.info('[reading:updateMessageLoop] never saved', item.id);
    else {
      const tryAgain = () => this.updateMessageLoop(id, extra, triesLeft - 1);
      this.waitingResaves.set(item.id, setTimeout(tryAgain, 500));
    }
  }

  /** Gives a picture item what it has waited for. Without it, it goes: it would wait for ever. */
  fillPicture(id: number, content?: string) {
    if (content) this.change(id, { content });
    else this.remove(id);
    this.show();
    this.updateMessageLoop(id);
  }

  /** The copy from which the talk can be continued. One that has not begun would overwrite the last. */
  saveStorage() {
    if (!this.hasBegun || !this.isSameUser()) return;
    writeLocalCopy(this.setup.masterId, {
      tarotSessionState: this.state,
      components: this.items,
      tarotStage: this.stage,
      astrolabeMode: this.chosenMode,
    });
  }

  /** The page of the draw keeps a finished one; this makes it begin anew. */
  forgetDraw() {
    removeDataSync(`${this.setup.masterId}FINISH_DRAW_CARD`);
  }
}
