/*
 * Builds the one live-room object of the application and hands it to the rest of the program. The
 * work itself lies in plain functions that take the room as their first argument; the class binds
 * them to itself, so callers leave that argument out, and a task can reach the state and the other
 * tasks through the room it is given. Loading this module creates the instance, publishes some of
 * its parts under names of their own, and registers the moves that the session and the shell need.
 * Those last steps read fields of the finished instance, so they have to stay below its creation.
 */
import { userConvertYx } from '#/api/live';
import { NavigationService } from '#/navigation/service';
import {
  chooseIdentity,
  identityIsCustomer,
  identityIsStu,
  identityIsTeacher,
} from '#/session/identity';
import { onLogout } from '#/session/logout';
import { isMe, refreshUser } from '#/session/user';
import { voiceRoomLog } from '#/shell/logUtils';
import { provideMoves } from '#/shell/userPages';
import * as applying from './engine/applying';
import * as audio from './engine/audio';
import * as content from './engine/content';
import * as entering from './engine/entering';
import * as hosting from './engine/hosting';
import * as invitations from './engine/invitations';
import * as joining from './engine/joining';
import * as leaving from './engine/leaving';
import { VoiceRoomListenerImpl } from './engine/listener';
import * as orders from './engine/orders';
import * as popups from './engine/popups';
import * as queue from './engine/queue';
import { RoomState } from './engine/roomState';
import * as seats from './engine/seatEvents';
import * as social from './engine/social';
import { RoomSounds } from './engine/sounds';
import * as timers from './engine/timers';

/**
 * The live voice room from entering to leaving, and for the whole application: who the user is
 * and how to get to another page. The room's views draw what `update` pushes to them.
 *
 * This is the list of what it can do; each theme is told in its file of `engine/`.
 */
export class RoomManager extends RoomState {
  /**
   * Fields are set from top to bottom, after the constructor of RoomState. The listener therefore
   * receives a room whose fields below are still undefined: its constructor may keep the
   * reference, but must not call those tasks yet.
   */
  readonly listener: VoiceRoomListenerImpl = new VoiceRoomListenerImpl(this);
  /**
   * The same holds here, except that `listener` is already set.
   */
  readonly sounds = new RoomSounds(this);

  /**
   * Turns a task `(room, a, b)` into a function called as `(a, b)`, with the types of the
   * remaining arguments and of the result kept, promises included. The task is read from its
   * module while the room is being built, so that module must have been evaluated by then; a cycle
   * of imports can break this.
   */
  private own<Args extends unknown[], Result>(task: (room: RoomManager, ...args: Args) => Result) {
    // The arrow function closes over `this`, so a task can be passed on bare, as
    // `onLogout(roomManager.logoutRoom)` does below, and still acts on this room.
    return (...args: Args) => task(this, ...args);
  }

  /**
   * These work without the room and are put on it unwrapped. Wrapping one of them would push the
   * room into its first parameter and shift the others by one.
   */
  refreshUser = refreshUser;
  isMe = isMe;
  chooseIdentity = chooseIdentity;
  identityIsTeacher = identityIsTeacher;
  identityIsStu = identityIsStu;
  identityIsCustomer = identityIsCustomer;
  voiceRoomLog = voiceRoomLog;
  /**
   * Milliseconds since 1970, by the clock of the phone.
   */
  getCurDate = () => Date.now();
  /**
   * Without `params` the service gets an empty object instead of undefined; `replace` does the
   * same.
   */
  navigate = (route: string, params: object = {}) => NavigationService.navigate(route, params);
  replace = (route: string, params: object = {}) => NavigationService.replace(route, params);

  /**
   * The two lookups take no room; the moves after them do, hence `own`.
   */
  getLiveIdByUserId = entering.getLiveIdByUserId;
  getLiveIdBySessionId = entering.getLiveIdBySessionId;
  gotoLiveByLiveId = this.own(entering.gotoLiveByLiveId);
  gotoLiveByUserId = this.own(entering.gotoLiveByUserId);
  gotoLiveByYxId = this.own(entering.gotoLiveByYxId);
  gotoLiveByUserIdCallBack = this.own(entering.gotoLiveByUserIdCallBack);
  watchNow = this.own(entering.watchNow);
  goRoom = this.own(entering.goRoom);
  narrow = this.own(entering.narrow);
  normal = this.own(entering.normal);

  initRtc = this.own(joining.initRtc);
  loginRoom = this.own(joining.loginRoom);
  joinRoom = this.own(joining.joinRoom);
  realJoin = this.own(joining.realJoin);
  reloadRoom = this.own(joining.reloadRoom);
  updateRoomInfo = this.own(joining.updateRoomInfo);

  endRoom = this.own(leaving.endRoom);
  exitRoom = this.own(leaving.exitRoom);
  logoutRoom = this.own(leaving.logoutRoom);
  onRoomEnded = this.own(leaving.onRoomEnded);
  goEvaluation = this.own(leaving.goEvaluation);
  leaveSeat = this.own(leaving.leaveSeat);
  realLeaveSeat = this.own(leaving.realLeaveSeat);

  /**
   * The first four are used as they are, the other three are given the room. A new task that takes
   * the room needs `own`, or its callers would have to pass the room themselves.
   */
  createLive = hosting.createLive;
  saveLiveConfig = hosting.saveLiveConfig;
  getLastRoomInfo = hosting.getLastRoomInfo;
  getRoomInfo = hosting.getRoomInfo;
  checkLive = this.own(hosting.checkLive);
  switchPaimai = this.own(hosting.switchPaimai);
  kickSeat = this.own(hosting.kickSeat);

  upMember = this.own(queue.upMember);
  getXv = this.own(queue.getXv);
  delMic = this.own(queue.delMic);
  microDown = this.own(queue.microDown);
  cancelMicroDown = this.own(queue.cancelMicroDown);
  linkTimeout = this.own(queue.linkTimeout);
  cancelTimeoutLink = this.own(queue.cancelTimeoutLink);
  clearOld = this.own(queue.clearOld);

  isFree = this.own(applying.isFree);
  freeLink = this.own(applying.freeLink);
  anonymousLink = this.own(applying.anonymousLink);
  yaoqingFree = this.own(applying.yaoqingFree);
  realLink = this.own(applying.realLink);
  /** Reading it tells the user why not: never while drawing. */
  get canNotLink(): boolean {
    // As a getter the check runs anew at each read. Wrapped in `own` it would be a function, and a
    // condition that forgot to call it would always hold.
    return applying.canNotLink(this);
  }
  /** Reading it may open the application for a link: never while drawing. */
  get canNotContinue(): boolean {
    // Two reads are two runs of the check, with its effects: keep the answer in a variable when it
    // is needed twice.
    return applying.canNotContinue(this);
  }

  checkSeats = this.own(seats.checkSeats);
  yaoQing = this.own(invitations.yaoQing);
  cancalYaoqing = this.own(invitations.cancalYaoqing);
  acceptSeatInvitation = this.own(invitations.acceptSeatInvitation);
  rejectSeatInvitation = this.own(invitations.rejectSeatInvitation);
  guiding = this.own(invitations.guiding);
  guidingEnd = this.own(invitations.guidingEnd);
  zijiYaoqing = this.own(invitations.zijiYaoqing);

  getMoney = this.own(timers.getMoney);
  getMicroInfo = this.own(timers.getMicroInfo);
  getVoiceDeliveryTimerInfo = this.own(timers.getVoiceDeliveryTimerInfo);

  subscribe = this.own(audio.subscribe);
  switchMute = this.own(audio.switchMute);
  switchVoice = this.own(audio.switchVoice);
  openMicrophone = this.own(audio.openMicrophone);
  closeMicrophone = this.own(audio.closeMicrophone);
  checkAudioBanned = this.own(audio.checkAudioBanned);
  checkMicrophone = this.own(audio.checkMicrophone);
  /**
   * The only one of the audio tasks that is not given the room.
   */
  checkHw = audio.checkHw;

  sendMessage = this.own(content.sendMessage);
  sendMessageAndReceive = this.own(content.sendMessageAndReceive);
  sendTextMessage = this.own(content.sendTextMessage);
  sendChartMessage = this.own(content.sendChartMessage);
  sendImg = this.own(content.sendImg);
  handleAvatarClick = this.own(content.handleAvatarClick);
  requestImg = this.own(content.requestImg);
  askByTool = this.own(content.askByTool);
  goArchive = this.own(content.goArchive);
  askTa = this.own(content.askTa);
  /**
   * Unwrapped too, in contrast to its neighbours.
   */
  captureAndUpload = content.captureAndUpload;
  shareRoom = this.own(content.shareRoom);
  flushBannedMembers = this.own(content.flushBannedMembers);

  isCurrentUserOrderHolder = this.own(orders.isCurrentUserOrderHolder);
  canViewVoiceDeliveryContent = this.own(orders.canViewVoiceDeliveryContent);
  checkAuto = this.own(orders.checkAuto);
  checkAutoMicForCurrentUser = this.own(orders.checkAutoMicForCurrentUser);

  switchMenu = this.own(popups.switchMenu);
  switchYaoqing = this.own(popups.switchYaoqing);
  switchExpertDetail = this.own(popups.switchExpertDetail);
  switchMicroList = this.own(popups.switchMicroList);
  switchPayWarn = this.own(popups.switchPayWarn);
  switchPay = this.own(popups.switchPay);
  switchCancleMai = this.own(popups.switchCancleMai);
  cancelLink = this.own(popups.cancelLink);
  clickCoupons = this.own(popups.clickCoupons);
  clickSeatingHeader = this.own(popups.clickSeatingHeader);
  openNodeByInfo = this.own(popups.openNodeByInfo);
  openNode = this.own(popups.openNode);
  openBeiZhu = this.own(popups.openBeiZhu);
  closeBeiZhu = this.own(popups.closeBeiZhu);
  openUserWindow = this.own(popups.openUserWindow);

  /**
   * Comes straight from the API, so it has no room to be given.
   */
  userConvertYx = userConvertYx;
  follow = this.own(social.follow);
  userFollow = this.own(social.userFollow);
  refresh = this.own(social.refresh);
  counselorBrief = this.own(social.counselorBrief);
  refreshCounselorUserInfo = this.own(social.refreshCounselorUserInfo);
}

/**
 * The views subscribe to this very instance through `useRoom`; a second one would have its own
 * state, which they would not see.
 */
export const roomManager = new RoomManager();

/**
 * These names are read once, at load. They are the same objects as the fields, but assigning
 * another one to the field later would not reach them.
 */
export const neVoiceRoomKit = roomManager.kit;
export const neVoiceRoomListener = roomManager.listener;
export const RandomMusicPlayer = roomManager.sounds;
/**
 * Taken off the instance, so a call through this name passes no receiver.
 */
export const { getMemberByAccount } = roomManager;
/** The handler of the shell's event "onRtcMessage". */
export const onRtcMessage = neVoiceRoomListener.dispatch;

// Registered as a side effect of loading this module, once for the single instance.
onLogout(roomManager.logoutRoom);
// The shell is handed the move instead of importing it from here.
provideMoves({ gotoLiveByUserId: roomManager.gotoLiveByUserId });
