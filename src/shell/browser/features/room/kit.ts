/*
 * Runs the voice room between the application and the line to the sandbox. Requests go out through
 * `call`, events come in through the listener, and both rely on `mirror`, the local copy of
 * account, members and subscription. An event changes the mirror, microphone and sounds first and
 * is then passed on to the application.
 */
import type { Params } from '../../../contract';
import { emit } from '../../events';
import * as line from '../../line';
import { upload } from '../../upload';
import { playEffect, stopEffect, stopEffects } from './effects';
import { type Member, mirror } from './mirror';
import { closeMicrophone, openMicrophone, playVoice, stopVoices } from './voice';

export { playEffect, stopEffect };

const NOT_IN_ROOM = '1021';

/** Counts the rooms that this phone has joined. */
let stay = 0;

/**
 * Without a listener the event is dropped, not kept for later.
 */
function tell(method: string, params: Params = {}) {
  if (mirror.hasListener) emit('onRtcMessage', { method, params });
}

/**
 * The account stays, so the phone can join again without a new login.
 */
function forgetRoom() {
  mirror.members = [];
  closeMicrophone();
  stopVoices();
  stopEffects();
}

const without = (gone: Member[]) =>
  mirror.members.filter(({ account }) => !gone.some((member) => member.account === account));

function follow(method: string, params: Params) {
  const { members, member } = params as { members: Member[]; member: Member };
  // Whoever joins again replaces the old entry: a, b and a new b give a, new b.
  if (method === 'onMemberJoinChatroom') mirror.members = [...without(members), ...members];
  if (method === 'onMemberLeaveRoom') mirror.members = without(members);
  if (method === 'onRoomEnded') forgetRoom();
  if (method === 'onMemberAudioMuteChanged') {
    mirror.members = mirror.members.map((one) => (one.account === member.account ? member : one));
    // A change for somebody else only updates the list; the microphone follows this phone's own
    // member.
    if (member.account !== mirror.account) return;
    if (member.isAudioOn) openMicrophone(line.sendAudio);
    else closeMicrophone();
  }
}

function isWanted(method: string) {
  if (method === 'onRtcLocalAudioVolumeIndication') return mirror.reportsLevels;
  if (method === 'onRtcRemoteAudioVolumeIndication')
    return mirror.reportsLevels && mirror.isSubscribed;
  return true;
}

line.listen('room', {
  event(method, params) {
    follow(method, params);
    if (isWanted(method)) tell(method, params);
  },
  audio(frame) {
    if (mirror.isSubscribed) playVoice(frame);
  },
  gone(isBroken) {
    // Read before `forgetRoom` empties the members, or a broken line would never be told.
    const wasInRoom = mirror.members.length > 0;
    forgetRoom();
    // A line that closed in order ends the login too; a broken one keeps the account.
    if (!isBroken) mirror.account = '';
    else if (wasInRoom) {
      tell('onDisconnected');
      tell('onRoomEnded', { reason: 'END_OF_RTC' });
    }
  },
});

export async function call<Result>(method: string, params?: Params) {
  // The sandbox would say the same, but the line may be down.
  if (mirror.members.length === 0) throw line.refusal(NOT_IN_ROOM, '您不在房间中');
  return line.call<Result>(method, params);
}

export async function loginRoom(params: Params) {
  await line.call('loginRoom', params);
  mirror.account = String(params.account);
}

export async function logoutRoom() {
  // Logged out all the same: a line that is gone has left the room too.
  const left = call('leaveRoom').catch(() => {});
  // Does not wait for the answer: `joinRoom` refuses with 401 from here until an account is set
  // again.
  mirror.account = '';
  await left;
}

export async function joinRoom(params: Params) {
  if (!mirror.account) throw line.refusal('401', '尚未登录');
  const { members } = await line.call<{ members: Member[] }>('joinRoom', params);
  if (!members.some(({ account, isAudioOn }) => account === mirror.account && isAudioOn))
    closeMicrophone();
  Object.assign(mirror, { members, isSubscribed: true });
  stay += 1;
}

export async function endRoom() {
  // If this is refused, the room stays as it was.
  await call('endRoom');
  forgetRoom();
}

export async function sendImageMessage(params: Params) {
  // Joining again raises `stay`, even for the same room: a picture chosen at 1 is refused at 2,
  // although the phone is in a room.
  const chosenIn = stay;
  const imagePath = await upload(String(params.imagePath)).catch(() => {
    throw line.refusal('-1', '图片上传失败，请重试');
  });
  // A picture is for the room in which it was chosen.
  if (chosenIn !== stay) throw line.refusal(NOT_IN_ROOM, '您不在房间中');
  return call('sendImageMessage', { ...params, imagePath });
}
