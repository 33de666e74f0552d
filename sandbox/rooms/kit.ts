/*
 * Answers the calls that a phone or a played person sends about a voice room. Most methods are
 * wrapped in inRoom, which finds the caller's room and member, or in asOwner, which also demands
 * that the caller be the room's counsellor. The wrapped function then checks its params, hands the
 * work to the members and seats modules or changes the room's bans itself, and its return value
 * becomes the reply. A refusal is thrown, so nothing after it runs.
 */
import { passOnGrabbed } from '../consulting/deadlines';
import { refuse } from '../server/area';
import type { LineCall, LineService } from '../server/line';
import { ownPicture } from '../server/uploads';
import { imAccount, tokens } from '../world/login';
import { close, join, leave } from './members';
import { type Member, ownPlace, type Room, roomById, told } from './room';
import * as seats from './seats';

const NOT_IN_ROOM = 1021;

type Act = (room: Room, member: Member, params: LineCall['params']) => unknown;

/**
 * The place is looked up anew at each call, so somebody who was put out a moment ago is refused at
 * the next one.
 */
const inRoom =
  (act: Act) =>
  ({ state, peer, params }: LineCall) => {
    const { room, member } = ownPlace(state, peer) ?? refuse('您不在房间中', NOT_IN_ROOM);
    return act(room, member, params);
  };

/** The room is its counsellor's, whatever role somebody has joined with. */
const asOwner = (act: Act) =>
  inRoom((room, member, params) =>
    member.account === room.hostAccount ? act(room, member, params) : refuse('没有操作权限', 403),
  );

/**
 * The member that a counsellor acts on. Herself is refused first, so she can't kick or ban
 * herself, and whoever has left is refused too.
 */
function other(room: Room, account: unknown) {
  if (account === room.hostAccount) refuse('不能对自己操作');
  return room.member(account) ?? refuse('该用户已离开直播间');
}

/**
 * Banning needs the person present, lifting does not. A repeated ban leaves the set as it is, but
 * the event is told again.
 */
function setBan(room: Room, kind: keyof Room['bans'], account: unknown, banned: boolean) {
  // A ban can be lifted for somebody who has left.
  const uuid = banned ? other(room, account).account : String(account);
  if (banned) room.bans[kind].add(uuid);
  else room.bans[kind].delete(uuid);
  const event = kind === 'chat' ? 'onMemberChatBanStateChanged' : 'onMemberAudioBanStateChanged';
  room.tell(event, { member: { uuid }, banned });
}

const listed = (accounts: Set<string>) => [...accounts].map((uuid) => ({ uuid }));

/**
 * With no names everybody but the sender receives it. Otherwise only those named who are in the
 * room do, and names of others are passed over.
 */
function sendMessage(
  room: Room,
  sender: Member,
  event: string,
  content: object,
  named: unknown[] = [],
) {
  if (room.bans.chat.has(sender.account)) refuse('您已被禁言');
  // The sender's fields come after the content, so content can't overwrite them.
  const message = { ...content, fromUserUuid: sender.account, fromNick: sender.name };
  const receivers = room.members.filter(
    (member) => member !== sender && (named.length === 0 || named.includes(member.account)),
  );
  room.tell(event, { message }, receivers);
}

/** The calls of the voice-room kit, for phones and played people alike. */
export const kit = {
  loginRoom({ peer, params }) {
    if (params.account !== imAccount(peer) || params.token !== tokens(peer).userToken) {
      refuse('登录已失效，请重新登录', 401);
    }
  },

  joinRoom({ state, peer, params }) {
    // Object() turns a missing value into an empty object, so that taking it apart does not throw.
    const { roomUuid, nick, avatar } = Object(params.params);
    const room = roomById(state, roomUuid);
    join(room, peer, { nick, avatar });
    // Read after the join, so the newcomer is in the list as well.
    return { members: room.members.map(told) };
  },
  leaveRoom: inRoom((room, member) => leave(room, member, 'LEAVE_BY_SELF')),
  endRoom: asOwner((room, owner) => close(room, 'CLOSE_BY_MEMBER', owner)),
  kickMemberOut: asOwner((room, _, { account }) => leave(room, other(room, account), 'KICK_OUT')),
  allMemberList: inRoom((room) => room.members.map(told)),

  getSeatInfo: inRoom((room) => room.seatInfo),
  submitSeatRequest: inRoom((room, member, { seatIndex }) =>
    seats.requestSeat(room, member, Number(seatIndex)),
  ),
  cancelSeatRequest: inRoom(seats.cancelRequest),
  approveSeatRequest: asOwner((room, { peer }, { account }) => {
    seats.approveRequest(room, other(room, account));
    // Played counsellors go on writing meanwhile, and an order's holder comes without a link.
    if (peer.isPhone && room.link) passOnGrabbed(room.state, peer);
  }),
  rejectSeatRequest: asOwner((room, _, { account }) =>
    seats.rejectRequest(room, other(room, account)),
  ),
  sendSeatInvitation: asOwner((room, _, { seatIndex, account }) =>
    seats.invite(room, other(room, account), Number(seatIndex)),
  ),
  cancelSeatInvitation: asOwner((room, _, { user }) => {
    // Only clears the mark, and does no harm when there was none. A later acceptance then finds
    // nothing to accept.
    other(room, user).invitation = undefined;
  }),
  acceptSeatInvitation: inRoom(seats.acceptInvitation),
  rejectSeatInvitation: inRoom(seats.rejectInvitation),
  leaveSeat: inRoom(seats.leaveSeat),
  kickSeat: asOwner((room, _, { account }) => {
    const member = other(room, account);
    if (!member.seat) refuse('该用户不在麦上');
    // The same way out as when the guest leaves by himself, so a kick ends the link with its bill
    // too.
    seats.leaveSeat(room, member);
  }),

  muteMyAudio: inRoom((room, member) => seats.setMuted(room, member, true)),
  unmuteMyAudio: inRoom((room, member) => {
    if (room.bans.audio.has(member.account)) refuse('您已被禁麦');
    seats.setMuted(room, member, false);
  }),
  banRemoteAudio: asOwner((room, owner, { account }) => {
    // The ban alone only blocks unmuting, so the microphone has to be muted here as well. Lifting
    // the ban does not unmute: the guest does that himself.
    seats.setMuted(room, other(room, account), true, owner.account);
    setBan(room, 'audio', account, true);
  }),
  unbanRemoteAudio: asOwner((room, _, { account }) => setBan(room, 'audio', account, false)),
  banMemberChat: asOwner((room, _, { userUuid }) => setBan(room, 'chat', userUuid, true)),
  unbanMemberChat: asOwner((room, _, { userUuid }) => setBan(room, 'chat', userUuid, false)),
  getChatBannedMembers: inRoom((room) => listed(room.bans.chat)),
  getAudioBannedMembers: inRoom((room) => listed(room.bans.audio)),

  sendTextMessage: inRoom((room, member, { content }) =>
    sendMessage(room, member, 'onReceiveTextMessage', { text: String(content) }),
  ),
  /** `imagePath` is where the phone has uploaded the picture. */
  sendImageMessage: inRoom((room, member, { messageUuid, imagePath, userUuids }) => {
    const url = ownPicture(imagePath);
    // Anything but a list counts as no names, and the picture goes to the whole room.
    const named = Array.isArray(userUuids) ? userUuids : [];
    sendMessage(room, member, 'onReceiveImageMessage', { text: '', url, messageUuid }, named);
    return { messageUuid };
  }),
} satisfies LineService['methods'];

/**
 * The object is checked with satisfies and not given a wider type, so these are exactly its own
 * method names.
 */
export type KitMethod = keyof typeof kit;
