/*
 * Routes the voice-room calls either to a module that is imported on demand or to the shared
 * `mirror`. Calls that need the sandbox go through `kit()` and are asynchronous, while questions
 * about login and members, and the listener, subscription and level switches, touch only `mirror`
 * and finish at once. The members and the account read here have to be put into `mirror` by other
 * code.
 */
import type { Params } from '../../contract';
import { mirror } from './room/mirror';

let isInitialized = false;
/**
 * Stays undefined until `kit()` has finished its first import. Logging out and the effect calls
 * use it directly, so before that they do nothing and load nothing.
 */
let played: typeof import('./room/kit') | undefined;

async function kit() {
  // Calls that overlap during the first load may each reach the import, but they get the same
  // module instance.
  played ??= await import('./room/kit');
  return played;
}

/** The sandbox answers these as they are. */
const passedOn = `
  kickMemberOut getSeatInfo submitSeatRequest cancelSeatRequest approveSeatRequest rejectSeatRequest
  sendSeatInvitation cancelSeatInvitation acceptSeatInvitation rejectSeatInvitation leaveSeat kickSeat
  muteMyAudio unmuteMyAudio banMemberChat unbanMemberChat banRemoteAudio unbanRemoteAudio
  getChatBannedMembers getAudioBannedMembers sendTextMessage leaveRoom`
  .trim()
  .split(/\s+/);

/** The voice-room kit. What answers at once reads the mirror; the rest is loaded with the first room. */
export const voiceRoom = {
  ...Object.fromEntries(
    passedOn.map((method) => [
      method,
      async (params: Params) => (await kit()).call(method, params),
    ]),
  ),

  roomInitialize() {
    isInitialized = true;
  },
  isInitialized: () => isInitialized,
  loginRoom: async (params: Params) => (await kit()).loginRoom(params),
  logoutRoom: () => played?.logoutRoom(),
  isLoggedIn: () => mirror.account !== '',

  joinRoom: async (params: Params) => (await kit()).joinRoom(params),
  endRoom: async () => (await kit()).endRoom(),
  sendImageMessage: async (params: Params) => (await kit()).sendImageMessage(params),

  addVoiceRoomListener() {
    mirror.hasListener = true;
  },
  removeVoiceRoomListener() {
    mirror.hasListener = false;
  },
  localMember() {
    const own = mirror.members.find(({ account }) => account === mirror.account);
    // Undefined when the own account is not among the members, as outside a room, where the list
    // is empty; otherwise a JSON string, not an object.
    return own && JSON.stringify(own);
  },
  allMemberList: () => JSON.stringify(mirror.members),

  subscribeAllRemoteAudioStreamsparams({ subscribe }: Params) {
    mirror.isSubscribed = Boolean(subscribe);
  },
  /** The reports come once a second, whatever `interval` asks for. */
  enableAudioVolumeIndication({ enable }: Params) {
    mirror.reportsLevels = Boolean(enable);
  },
  playEffect: (params: Params) => played?.playEffect(params),
  stopEffect: (params: Params) => played?.stopEffect(params),

  startFaceLive: async () => (await import('./room/faceCheck')).startFaceLive(),
};
