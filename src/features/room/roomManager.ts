import { NavigationService } from '#/navigation/service';
import {
  chooseIdentity,
  identityIsCustomer,
  identityIsStu,
  identityIsTeacher,
} from '#/session/identity';
import { onLogout } from '#/session/logout';
import { currentUser, isMe, refreshUser } from '#/session/user';
import LogUtils, { voiceRoomLog } from '#/shell/logUtils';
import { provideMoves } from '#/shell/userPages';
import {
  exitRoom,
  goRoom,
  gotoLiveByLiveId,
  gotoLiveByUserId,
  gotoLiveByUserIdCallBack,
  gotoLiveByYxId,
  initRtc,
  logoutRoom,
} from './entering';
// Kit calls leave their trail there from now on.
import './roomLog';
import type { RoomData, RoomInfo, RoomMember } from './types';

type Show = (data: RoomData) => void;

/**
 * The live voice room from entering to leaving, and for the whole application: who the user is
 * and how to get to another page. The room's views draw what `update` pushes to them.
 */
export class RoomManager {
  private _roomData: RoomData = { messages: [] };
  private pushPending = false;
  private subscribers = new Set<() => void>();
  private orderChangeListeners: (() => void)[] = [];

  /** How the open room page shows new data; the page sets it, and clears it when it closes. */
  setStatus?: Show;
  /** The same for the floating window. */
  floatStatus?: Show;

  /** A counsellor's live is still open on the server: nothing may come between them and it. */
  removeUpdateApp = false;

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

  get isHost() {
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

  /** The logged-in user, if any. */
  get user() {
    return currentUser();
  }

  refreshUser = refreshUser;
  isMe = isMe;
  chooseIdentity = chooseIdentity;
  identityIsTeacher = identityIsTeacher;
  identityIsStu = identityIsStu;
  identityIsCustomer = identityIsCustomer;

  initRtc = initRtc;
  exitRoom = (closeShengYin?: boolean) => exitRoom(this, closeShengYin);
  logoutRoom = () => logoutRoom(this);
  goRoom = goRoom;
  gotoLiveByLiveId = gotoLiveByLiveId;
  gotoLiveByUserId = gotoLiveByUserId;
  gotoLiveByYxId = gotoLiveByYxId;
  gotoLiveByUserIdCallBack = gotoLiveByUserIdCallBack;

  getCurDate() {
    return Date.now();
  }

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
      this.voiceRoomLog('检测到订单变化', {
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
    this.push();
  }

  /** Shows what was written without `update`; a room without its page goes into the floating window. */
  flush() {
    this.update((data) => {
      if (data.roomInfo && !this.setStatus) data.isShowFloat = true;
    });
  }

  /** Forgets the room. With `closeShengYin` the next one follows at once and music stays off. */
  reset(closeShengYin?: boolean) {
    this._roomData = { messages: [], closeShengYin };
    this.flush();
  }

  /** The views get one push for all changes of a turn, in the background too, where timers sleep. */
  private push() {
    if (this.pushPending) return;
    this.pushPending = true;
    queueMicrotask(() => {
      this.pushPending = false;
      const shown = { ...this._roomData };
      this.setStatus?.(shown);
      this.floatStatus?.(shown);
      for (const subscriber of this.subscribers) subscriber();
    });
  }

  /** For what follows the room from outside its views; returns what ends that. */
  subscribe(subscriber: () => void) {
    this.subscribers.add(subscriber);
    return () => void this.subscribers.delete(subscriber);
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
        LogUtils.printError('订单变化监听器执行失败', error);
      }
    }
  }

  navigate(route: string, params: object = {}) {
    NavigationService.navigate(route, params);
  }

  replace(route: string, params: object = {}) {
    NavigationService.replace(route, params);
  }

  voiceRoomLog = voiceRoomLog;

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

export const roomManager = new RoomManager();

onLogout(roomManager.logoutRoom);
provideMoves({ gotoLiveByUserId });
