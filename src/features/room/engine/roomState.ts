import type { RoomInfo } from '#/api/live';
import { answerWithin } from '#/lib/timing';
import { identityIsTeacher } from '#/session/identity';
import { currentUser, isMe } from '#/session/user';
import LogUtils, { voiceRoomLog } from '#/shell/logUtils';
import type { RoomData, RoomMember, RoomMessage } from '../types';
import { NEVoiceRoomKitImpl } from './kit';
import { ignore, Stay } from './stay';

const KIT_PATIENCE = 30_000;
export const NO_ENTRY = '进入直播间失败，请重试';

type Show = (data: RoomData) => void;

/** Runs once for all calls of a turn, in the background too, where timers sleep. */
function oncePerTurn(task: () => void) {
  let isPending = false;
  return () => {
    if (isPending) return;
    isPending = true;
    queueMicrotask(() => {
      isPending = false;
      task();
    });
  };
}

/** What the phone knows of its room, and how the room's views hear of it. */
export class RoomState {
  private _roomData: RoomData = { messages: [] };
  private readonly watchers = new Set<() => void>();
  private orderChangeListeners: (() => void)[] = [];
  private readonly members = new Map<string, RoomMember>();
  /**
   * Whom the kit has in the room, for the rest of a turn. The shell tells it in one long text, and
   * the header asks for hundreds in turn, some of whom only the server still counts.
   */
  private present?: RoomMember[];
  private readonly forgetPresent = oncePerTurn(() => {
    this.present = undefined;
  });
  private lastKitStep: Promise<unknown> = Promise.resolve();

  readonly kit = new NEVoiceRoomKitImpl(() => this._roomData.isJoin === true);
  stay = new Stay((fields) => this.set(fields));

  /** How the open room page shows new data; the page sets it, and clears it when it closes. */
  setStatus?: Show;
  /** The same for the floating window. */
  floatStatus?: Show;

  /** What is to be cleared up when the room is left; each runs once. */
  callBack: (() => void)[] = [];
  /** A counsellor's live is still open on the server: nothing may come between them and it. */
  removeUpdateApp = false;
  /** The user's own leave is under way. The kit may confirm it after `roomData` is gone. */
  readonly _roomStatus = { leaveBySelf: false };
  /** `watchNow`: the room that the user enters to hear their own question answered. */
  readonly statusMap: { watchNow?: string } = {};
  /** What is known of counsellors for the rest of the run. */
  readonly _cacheData = new Map<string, boolean>();

  /** The live record itself. Change it inside `update`, or the views hear of it late. */
  get roomData() {
    return this._roomData;
  }

  get roomInfo() {
    return this._roomData.roomInfo;
  }
  set roomInfo(info: RoomInfo | undefined) {
    this._roomData.roomInfo = info;
  }

  get liveId() {
    return this.roomInfo?.liveRecord?.liveId;
  }

  get hostUserid() {
    return this.roomInfo?.counselor?.userId;
  }

  /** The room's counsellor in the form of a member. */
  get hostUser(): Partial<RoomMember> {
    const { nickname, avatar, yxUserId } = this.roomInfo?.counselor ?? {};
    return { name: nickname, avatar, account: yxUserId, isAudioOn: true };
  }

  /** The logged-in user, if any. */
  get user() {
    return currentUser();
  }

  /** The user as the kit knows them now. */
  get me() {
    this._roomData.me = this.kit.localMember;
    return this._roomData.me;
  }

  /** Remembered only in a room: outside, the next login may be somebody else's. */
  get isHost() {
    if (!this.roomInfo) return identityIsTeacher();
    this._roomData.isHost ??= identityIsTeacher();
    return this._roomData.isHost;
  }

  /** Neither the counsellor nor on the guest seat. */
  get isWatch() {
    return !this.isHost && !isMe(this._roomData.seatMember?.account);
  }

  isItHost(account?: string) {
    return Boolean(account) && account === this.roomInfo?.counselor?.yxUserId;
  }

  isItWatch(account?: string) {
    return !this.isItHost(account) && account !== this._roomData.seatMember?.account;
  }

  /** Also somebody who has left, unless `refresh` asks the kit anew. */
  getMemberByAccount = (account?: string | null, refresh = false) => {
    if (!account) return undefined;
    if (!refresh && this.members.has(account)) return this.members.get(account);
    if (!this.present) {
      this.present = this.kit.allMemberList;
      for (const member of this.present) this.members.set(member.account, member);
      this.forgetPresent();
    }
    return this.present.find((member) => member.account === account);
  };

  /**
   * Changes the room's data and shows it. `change` writes into the record it gets, or returns one:
   * of that, only the fields that differ from what `change` was given count, so that updates
   * made meanwhile survive.
   */
  update(change: (data: RoomData) => Partial<RoomData> | undefined) {
    const before = { ...this._roomData };
    const order = before.currentMicrophoneProduct;
    const { status, questionId } = order ?? {};

    const returned = change(this._roomData);
    if (returned) {
      const changed = Object.entries(returned).filter(
        ([field, value]) => value !== before[field as keyof RoomData],
      );
      Object.assign(this._roomData, Object.fromEntries(changed));
    }

    const newOrder = this._roomData.currentMicrophoneProduct;
    const productChanged = newOrder !== order;
    const statusChanged = newOrder?.status !== status;
    const questionIdChanged = newOrder?.questionId !== questionId;
    if (productChanged || statusChanged || questionIdChanged) {
      voiceRoomLog('检测到订单变化', {
        productChanged,
        statusChanged,
        questionIdChanged,
        oldProductId: questionId,
        newProductId: newOrder?.questionId,
        oldStatus: status,
        newStatus: newOrder?.status,
      });
      this.notifyOrderChangeListeners();
    }
    this.showData();
    this.tellWatchers();
  }

  /** `update` for values that are known beforehand. */
  set(fields: Partial<RoomData>) {
    this.update(() => fields);
  }

  /** Lines of the chat come often, and draw nothing but what follows `messages`. */
  setMessages(messages: RoomMessage[]) {
    this._roomData.messages = messages;
    this.tellWatchers();
  }

  /** Shows what was written without `update`; a room without its page goes into the floating window. */
  flush() {
    this.update((data) => {
      if (data.roomInfo && !this.setStatus) data.isShowFloat = true;
    });
  }

  /** Forgets the room and begins a new stay. Of the old data only `kept` is left. */
  reset(kept: Partial<RoomData> = {}) {
    this.stay.isOver = true;
    this.stay = new Stay((fields) => this.set(fields));
    this._roomData = { messages: [], background: this._roomData.background, ...kept };
    this.flush();
  }

  private readonly showData = oncePerTurn(() => {
    const shown = { ...this._roomData };
    this.setStatus?.(shown);
    this.floatStatus?.(shown);
  });

  private readonly tellWatchers = oncePerTurn(() => {
    for (const watcher of this.watchers) watcher();
  });

  /** Calls back after every change, a new line of the chat too; returns what ends that. Views take `useRoom`. */
  watch = (watcher: () => void) => {
    this.watchers.add(watcher);
    return () => void this.watchers.delete(watcher);
  };

  /**
   * Logging in and out, joining and leaving take turns. So a leave also undoes a join that was
   * still under way, and never hits the room that comes after it. A step that the shell never
   * answers fails, or it would keep the user out of all rooms.
   */
  inTurn<Result>(step: () => Result | Promise<Result>) {
    const result = this.lastKitStep.then(() => answerWithin(KIT_PATIENCE, step(), NO_ENTRY));
    this.lastKitStep = result.catch(ignore);
    return result;
  }

  /** Calls back whenever the paid question in the room changes; returns what ends that. */
  addOrderChangeListener(listener: () => void) {
    const entry = () => listener();
    this.orderChangeListeners = [...this.orderChangeListeners, entry];
    return () => {
      this.orderChangeListeners = this.orderChangeListeners.filter((other) => other !== entry);
    };
  }

  notifyOrderChangeListeners() {
    for (const listener of this.orderChangeListeners) {
      try {
        listener();
      } catch (error) {
        LogUtils.printError('RoomManager', '订单变化监听器执行失败', error);
      }
    }
  }

  /** Alerts the people behind the chat bot, with the room and the user. */
  sendFeiShu(title: string, fields: Record<string, unknown> = {}) {
    Object.assign(fields, {
      hostUserId: this.hostUserid,
      hostYxUserId: this.roomInfo?.counselor?.yxUserId,
      liveId: this.liveId,
    });
    LogUtils.send2FeiShu(title, fields);
  }
}
