import type { Id } from '#/api/calls';
import { parseJson } from '#/lib/json';
import { logger } from '#/shell/logger';
import { mask } from '#/shell/mask';
import {
  nativeMethod,
  nativeMethodRtcParse,
  nativeSyncMethod,
  nativeSyncMethodParse,
} from '#/shell/nativeCalls';
import { setDataSync } from '#/shell/storage';
import type { RoomMember, SeatInfo } from '../types';

type Account = { account: string };
type Volume = { volume: number };
type Effect = { effectId: number };
type Listener = { listener: object };
type SeatRequest = { seatIndex: number; exclusive: boolean; ext?: string };
type ChatBan = { userUuid: string; duration?: number; notifyExt: string };
type Picture = { messageUuid: string; imagePath: string; userUuids: string[] };

interface JoinParams {
  roomUuid: string;
  nick: string;
  avatar: string;
  role: 'host' | 'audience';
  liveRecordId: Id;
}

/** One debug line with the plain arguments of a call, as far as a log may have them. */
function trace(name: string, args: object = {}) {
  const pairs = Object.entries(mask(args) as object)
    .filter(([, value]) => value !== Object(value))
    .map(([field, value]) => `:${field}:${value}`);
  logger.debug(`[语聊房]:${name}${pairs.join(',')}`);
}

/** A method that is one shell call of the same name, in one of the bridge's four forms. */
const traced =
  <Args extends [object?], Result>(name: string, call: (name: string, args?: object) => Result) =>
  (...[args]: Args) => {
    trace(name, args);
    return call(name, args);
  };
const asked = <Args extends [object?] = []>(name: string) =>
  traced<Args, Promise<unknown>>(name, nativeMethod);
const parsed = <Args extends [object?] = [], Result = unknown>(name: string) =>
  traced<Args, Promise<Result>>(name, nativeMethodRtcParse);
const instant = <Args extends [object?] = []>(name: string) =>
  traced<Args, unknown>(name, nativeSyncMethod);
const instantParsed = <Args extends [object?] = []>(name: string) =>
  traced<Args, unknown>(name, nativeSyncMethodParse);

function read(name: string, parse = (answer: unknown) => answer) {
  const answer = parse(nativeSyncMethod(name));
  logger.debug(`[语聊房]:${name}`, answer);
  return answer;
}

/** Recorded answers elsewhere in the application do not play into an open microphone. */
function switchMicrophone(name: string, status: 'open' | 'close') {
  setDataSync('MicrophoneOnStatus', status);
  return asked(name)();
}

/**
 * The voice-room kit, which lives in the shell: one method, one call. What happens in the room
 * comes back as the shell's event "onRtcMessage", never through here.
 */
export class NEVoiceRoomKitImpl {
  /** Who has registered; nothing is dispatched through these. */
  voiceRoomListeners: object[] = [];
  authListeners: object[] = [];
  /** Who has logged in here; unknown after a restart, and when the shell has not said how it went. */
  private account?: string;

  constructor(private readonly isJoined: () => boolean) {}

  get isInitialized() {
    return Boolean(read('isInitialized'));
  }

  get isLoggedIn() {
    return Boolean(read('isLoggedIn'));
  }

  get localMember() {
    return (read('localMember', parseJson) ?? undefined) as RoomMember | undefined;
  }

  get allMemberList(): RoomMember[] {
    const members = this.isJoined() && read('allMemberList', parseJson);
    return Array.isArray(members) ? members : [];
  }

  async initialize(options: { appKey: string; extras: { serverUrl: string; baseUrl: string } }) {
    const { isInitialized } = this;
    trace('initialize', { isInitialized });
    if (!isInitialized) return nativeMethod('roomInitialize', { ...options });
  }

  /** Whoever else is still logged in goes first: a room would take this user for them. */
  async login({ account, token }: { account: string; token: string }) {
    if (this.isLoggedIn) {
      if (this.account === account) return;
      await this.logout();
    }
    this.account = undefined;
    await asked<[object]>('loginRoom')({ account, token });
    this.account = account;
  }

  logout = asked('logoutRoom');

  addVoiceRoomListener({ listener }: Listener) {
    this.voiceRoomListeners = [...without(this.voiceRoomListeners, listener), listener];
    instant('addVoiceRoomListener')();
  }

  removeVoiceRoomListener({ listener }: Listener) {
    this.voiceRoomListeners = without(this.voiceRoomListeners, listener);
    instant('removeVoiceRoomListener')();
  }

  addAuthListener({ listener }: Listener) {
    trace('addAuthListener');
    this.authListeners = [...this.authListeners, listener];
  }

  removeAuthListener({ listener }: Listener) {
    trace('removeAuthListener');
    this.authListeners = without(this.authListeners, listener);
  }

  // Rooms
  createRoom = parsed<[{ params: object; options: object }]>('createRoom');
  getCreateRoomDefaultInfo = parsed('getCreateRoomDefaultInfo');
  getRoomInfo = parsed<[{ liveRecordId: Id }]>('getRoomInfo');
  getCurrentRoomInfo = instantParsed('getCurrentRoomInfo');
  joinRoom = asked<[{ params: JoinParams; options: object }]>('joinRoom');
  leaveRoom = asked('leaveRoom');
  endRoom = asked('endRoom');
  kickMemberOut = (args: Account) => nativeMethod('kickMemberOut', args);

  // Seats
  getSeatInfo = parsed<[], SeatInfo | null>('getSeatInfo');
  getSeatRequestList = parsed('getSeatRequestList');
  submitSeatRequest = asked<[SeatRequest?]>('submitSeatRequest');
  cancelSeatRequest = asked('cancelSeatRequest');
  approveSeatRequest = asked<[Account]>('approveSeatRequest');
  rejectSeatRequest = asked<[Account]>('rejectSeatRequest');
  sendSeatInvitation = asked<[Account & { seatIndex: number }]>('sendSeatInvitation');
  cancelSeatInvitation = (args: { user: string }) => nativeMethod('cancelSeatInvitation', args);
  acceptSeatInvitation = () => nativeMethod('acceptSeatInvitation');
  rejectSeatInvitation = () => nativeMethod('rejectSeatInvitation');
  kickSeat = asked<[Account]>('kickSeat');
  leaveSeat = asked('leaveSeat');
  openSeats = asked<[{ seatIndices: number[] }]>('openSeats');
  closeSeats = asked<[{ seatIndices: number[] }]>('closeSeats');

  // Chat
  sendTextMessage = ({ content }: { content: unknown }) =>
    asked<[object]>('sendTextMessage')({ content: String(content) });
  sendIMTextMessage = (args: object) => nativeMethod('sendIMTextMessage', args);
  sendImageMessage = (args: Picture) =>
    nativeMethodRtcParse<{ messageUuid: string }>('sendImageMessage', args);
  sendBatchGift =
    asked<[{ giftId: number; giftCount: number; userUuids: string[] }]>('sendBatchGift');
  banMemberChat = (args: ChatBan) => nativeMethod('banMemberChat', args);
  unbanMemberChat = (args: ChatBan) => nativeMethod('unbanMemberChat', args);
  getChatBannedMembers = () => nativeMethodRtcParse<{ uuid: string }[]>('getChatBannedMembers');

  // Voices
  muteMyAudio = () => switchMicrophone('muteMyAudio', 'close');
  unmuteMyAudio = () => switchMicrophone('unmuteMyAudio', 'open');
  banRemoteAudio = asked<[Account]>('banRemoteAudio');
  unbanRemoteAudio = asked<[Account]>('unbanRemoteAudio');
  subscribeAllRemoteAudioStreamsparams = instant<[{ subscribe: boolean }]>(
    'subscribeAllRemoteAudioStreamsparams',
  );
  enableAudioVolumeIndication = instant<[{ enable: boolean; interval: number }]>(
    'enableAudioVolumeIndication',
  );
  enableEarback = instant<[Volume]>('enableEarback');
  disableEarback = instant('disableEarback');
  isEarbackEnable = instant('isEarbackEnable');
  adjustRecordingSignalVolume = instant<[Volume]>('adjustRecordingSignalVolume');
  getRecordingSignalVolume = instant('getRecordingSignalVolume');

  // Music and effects
  startAudioMixing = instant<[{ option: object }]>('startAudioMixing');
  pauseAudioMixing = instant('pauseAudioMixing');
  resumeAudioMixing = instant('resumeAudioMixing');
  stopAudioMixing = instant('stopAudioMixing');
  setAudioMixingVolume = instantParsed<[Volume]>('setAudioMixingVolume');
  getAudioMixingVolume = instantParsed('getAudioMixingVolume');
  playEffect = instant<[Effect & { option: object }]>('playEffect');
  stopEffect = instant<[Effect]>('stopEffect');
  pauseEffect = instantParsed<[Effect]>('pauseEffect');
  resumeEffect = instantParsed<[Effect]>('resumeEffect');
  stopAllEffect = instantParsed('stopAllEffect');
  setEffectVolume = instantParsed<[Effect & Volume]>('setEffectVolume');
  getEffectVolume = instantParsed('getEffectVolume');
  setPlayingPosition = instantParsed<[Effect & { position: number }]>('setPlayingPosition');

  // The rest
  authenticate = asked<[{ name: string; cardNo: string }]>('authenticate');
  startLastmileProbeTest = instantParsed<[{ config: object }]>('startLastmileProbeTest');
  stopLastmileProbeTest = instantParsed('stopLastmileProbeTest');

  uploadLog() {
    // The bridge has logged the failure, and nobody waits for the upload.
    asked('uploadLog')().catch(() => {});
  }
}

const without = (listeners: object[], listener: object) =>
  listeners.filter((other) => other !== listener);
