/*
 * Takes in the kit's events by callback name and passes their records on to the functions for
 * members, seats and messages, or writes to the room directly. An event enters through dispatch,
 * which filters, parses and logs before it calls the method of the same name, so a method's name
 * is what connects it to the kit. Most results land in the shared room, while sound levels and
 * network statistics go to their own listeners.
 */
import { isRecord, parseJson } from '#/lib/json';
import { FUNCTION_KEY_NET_STATUS, FunctionUtils } from '#/navigation/functionUtils';
import { runAfter } from '#/platform/backgroundTimer';
import { isAndroid } from '#/platform/device';
import LogUtils, { voiceRoomLog } from '#/shell/logUtils';
import { showToast } from '#/shell/toast';
import type { RoomManager } from '../roomManager';
import type { NetworkStats, RoomMember, RoomMessage, SeatInfo } from '../types';
import { VoiceManager } from '../voiceManager';
import type { SeatWish } from './invitations';
import * as members from './memberEvents';
import { receive } from './messages';
import RoomLog from './roomLog';
import * as seats from './seatEvents';

/** The shell's event "onRtcMessage": a callback of the kit by its name, with its record as JSON text. */
interface RtcEvent {
  method: string;
  params: string;
}

/** They come every second. */
const unlogged = new Set([
  'onRtcLocalAudioVolumeIndication',
  'onRtcRemoteAudioVolumeIndication',
  'onNetworkQuality',
]);

/** The kit reports these too. What they tell, the seat list and the chat room's events say again. */
const onlyLogged = new Set(
  `onMemberJoinRoom onMemberLeaveChatroom onMemberAudioBanned onSeatRequestApproved
  onSeatInvitationAccepted onSeatLeave onSeatKicked onAudioMixingStateChanged
  onAudioOutputDeviceChanged onReceiveBatchGift onAudioEffectTimestampUpdate
  onAudioEffectFinished`.split(/\s+/),
);

/** Turns what the kit reports into the room's data, sounds and notices. Each method "on…" is one of its callbacks. */
export class VoiceRoomListenerImpl {
  private cancelAudioBan?: () => void;

  constructor(private readonly room: RoomManager) {}

  /** Never throws: an event that cannot be read is dropped. */
  dispatch = ({ method, params }: RtcEvent): void => {
    // The pattern keeps names such as 'constructor' and 'dispatch', which the lookup would find as
    // functions, from being called by an event.
    const callback: unknown = /^on[A-Z]/.test(method) && Reflect.get(this, method);
    if (typeof callback !== 'function' && !onlyLogged.has(method)) return;
    // Events that arrive before the room's record is there, or after the stay has ended, are
    // dropped.
    if (!this.room.roomInfo || this.room.stay.isOver) return;
    const record = parseJson(params);
    if (!isRecord(record)) return;

    // Logged before the handler runs, so an event whose handler throws is in the log too.
    if (!unlogged.has(method)) {
      RoomLog.addLog(method, record);
      voiceRoomLog(method, record);
    }
    try {
      // Reflect.get gives the bare method, so it has to be handed its object again to reach the
      // room.
      if (typeof callback === 'function') callback.call(this, record);
    } catch (error) {
      LogUtils.printError('onRtcMessage', method, error);
    }
  };

  onMemberJoinChatroom(event: { members: RoomMember[] }): void {
    for (const member of event.members) members.onMemberJoined(this.room, member);
  }

  onMemberLeaveRoom(event: { members: RoomMember[] }): void {
    for (const member of event.members) members.onMemberLeft(this.room, member);
  }

  onSeatListChanged(event: SeatInfo): void {
    seats.onSeatListChanged(this.room, event);
  }

  onSeatRequestSubmitted(event: SeatWish): void {
    seats.onSeatRequestSubmitted(this.room, event);
  }

  onSeatRequestCancelled(event: SeatWish): void {
    seats.onSeatRequestCancelled(this.room, event);
  }

  onSeatRequestRejected(event: SeatWish): void {
    seats.onSeatRequestRejected(this.room, event);
  }

  onSeatInvitationReceived(event: { seatIndex: number; user: string }): void {
    seats.onSeatInvitationReceived(this.room, event);
  }

  /** On iOS a message of the invited member's phone says it. */
  onSeatInvitationRejected(): void {
    if (isAndroid) this.onLuMiSeatInvitationRejected();
  }

  /**
   * Reached on Android through the method above, and on iOS from the message handler, which has
   * compared the sender with the invited member.
   */
  onLuMiSeatInvitationRejected(): void {
    seats.onLuMiSeatInvitationRejected(this.room);
  }

  onMemberAudioMuteChanged(event: { member: RoomMember; mute: boolean }): void {
    members.onMemberAudioMuteChanged(this.room, event);
  }

  /** These come in bursts, of which the last one counts. */
  onMemberAudioBanStateChanged(event: members.Ban): void {
    // Guarded now and not when the timer fires, so a ban from a room that is left within the 300
    // ms is not applied in the next one.
    const apply = this.room.stay.guard(() => members.applyAudioBan(this.room, event));
    this.cancelAudioBan?.();
    this.cancelAudioBan = runAfter(300, apply);
  }

  onMemberChatBanStateChanged(event: members.Ban): void {
    members.onMemberChatBanStateChanged(this.room, event);
  }

  onReceiveTextMessage({ message }: { message: RoomMessage }): void {
    receive(this.room, message);
  }

  onReceiveImageMessage({ message }: { message: Omit<RoomMessage, 'text'> }): void {
    // Shaped like a custom message of type 'img', so that the picture handler can read the url
    // from ext.
    receive(this.room, { ...message, text: '', msg: { type: 'img', ext: { url: message.url } } });
  }

  /** The kit has refused a picture of the user's. */
  onAntiSpamMessageIntercepted({ messageUuid }: { messageUuid: string }): void {
    // Without an id no message is removed: undefined would otherwise match all those that carry
    // none. The picture in the middle goes in either case.
    this.room.update(({ messages }) => ({
      messages: messages.filter(({ msg }) => !messageUuid || msg?.ext?.messageUuid !== messageUuid),
      centerData: undefined,
      showZhanKai: undefined,
    }));
    showToast('检测到违规内容，请重新上传', 1);
  }

  onConnected({ networkType }: { networkType: string }): void {
    this.room.set({ disconnected: ['NETWORK_UNKNOWN', 'NETWORK_NO'].includes(networkType) });
  }

  onDisconnected(): void {
    this.room.set({ disconnected: true });
  }

  onNetworkQuality({ statsArray }: { statsArray: NetworkStats[] }): void {
    FunctionUtils.invoke(FUNCTION_KEY_NET_STATUS, statsArray);
  }

  onRtcLocalAudioVolumeIndication({ volume }: { volume: number }): void {
    // The local event names no member, so the level is booked under the user's own id.
    VoiceManager.resetVoice(this.room.user?.yxUserId ?? '', volume / 100);
  }

  onRtcRemoteAudioVolumeIndication(event: {
    volumes: { userUuid: string; volume: number }[];
  }): void {
    // The kit's level is divided by 100, so 40 reaches the bar as 0.4.
    for (const { userUuid, volume } of event.volumes)
      VoiceManager.resetVoice(userUuid, volume / 100);
  }

  onRoomEnded({ reason }: { reason: string }): void {
    this.room.onRoomEnded({ reason });
  }

  onRtcChannelError({ code }: { code: number }): void {
    console.error('onRtcChannelError', code);
  }
}
