import type { Id } from '#/api/calls';
import type { CounselorBrief, CounselorUserCard } from '#/api/counsellors';
import type { FreeMicroOffer } from '#/api/coupons';
import type { MicPositionInfo, MicroProduct, RoomInfo, Skill } from '#/api/live';
import type { ArchiveProfile } from '#/api/profiles';
import type { BlacklistStatus } from '#/api/users';
import type { TarotCard } from '#/features/tarot/deck';

/** A member of the voice room, as the kit reports it. */
export interface RoomMember {
  /** The account in IM and rooms: `yxUserId` of the login. */
  account: string;
  name: string;
  avatar: string;
  isAudioOn: boolean;
}

export const Seat = { host: 1, anonymous: 2, public: 3 } as const;

export interface SeatItem {
  index: number;
  /** 2: taken. */
  status: number;
  user?: string | null;
}

export interface SeatInfo {
  seatItems?: SeatItem[] | null;
}

/** How well a member's audio travels; 1 is best. */
export interface NetworkStats {
  userUuid: string;
  upStatus: number;
  downStatus: number;
}

/** The kinds of link: heard by the whole room, or by the counsellor alone. */
export const LinkPayType = { public: 1, anonymous: 2 } as const;
export type LinkPayType = (typeof LinkPayType)[keyof typeof LinkPayType];

/** The states of a paid question that is answered in the room. */
export const VoiceDeliveryStatus = {
  answering: 1,
  answered: 2,
  followingUp: 3,
  answeringFollowUp: 4,
  complete: 5,
} as const;

export const ANONYMOUS_NAME = '匿名用户';

/**
 * What the phones of a room and the server tell each other. Any member can send anything: look at
 * a field of `ext` before using it.
 */
export interface RoomCustomMessage {
  type: string;
  ext?: Record<string, unknown>;
}

/** An entry of the room's chat list. */
export interface RoomMessage {
  fromUserUuid?: string;
  fromNick?: string;
  /** `msg` as it travelled; empty in most entries made on this phone. The rules' notice has its wording here. */
  text: string;
  /** Absent when `text` could not be read. */
  msg?: RoomCustomMessage;
  /** The cards, profiles or photo that it brings, looked at when it came in: fit to be drawn. */
  content?: CenterData;
  avatar?: string;
  /** Of a picture from somebody else. */
  url?: string;
}

/** A birth profile as somebody else has sent it. */
export type SharedProfile = Partial<ArchiveProfile> & { id: Id };

/** What lies in the middle of the room: cards, profiles for a chart, or a photo. */
export interface CenterData {
  /** An unknown card leaves a gap, so that the others keep their places in the spread. */
  taluo?: (TarotCard | undefined)[];
  tool?: Skill;
  dangAn?: SharedProfile[];
  profilesCount?: number;
  /** The picture of the chart drawn from `dangAn`. */
  base64Uri?: string;
  tupian?: string;
}

/** The clock under the seats. */
export interface LinkTimer {
  /** Seconds. */
  delay: number;
  text: string;
  /** Coins so far, not rounded; only in paid time. */
  money?: number;
  /** All that the coupon covers; only in its time. */
  freeVoucherSeconds?: number;
  /** These three only during an order: the text without a time, time running out, no clock at all. */
  showConnecting?: boolean;
  isCountdown?: boolean;
  hidden?: boolean;
}

/** The user's free link with this counsellor. */
export interface FreeLink extends FreeMicroOffer {
  /** Not rounded. */
  freeMicroMin: number;
}

/** The server's warning about what is said in the room. */
export interface RtcWarning {
  toYxUserId: string;
  title?: string | null;
  subtitle?: { text?: string | null; highlight?: string | null } | null;
}

/** What the card of a member shows. */
export interface UserWindowData {
  /** 0: the user does not follow this member. */
  follow: number;
  userId: Id;
  yxUserId?: string;
  fansNum: number;
  followNum: number;
  userInfo: CounselorUserCard;
  blockedUserInfo?: BlacklistStatus;
  /** The card's second sheet is open. */
  showLittle?: boolean;
}

/** The link that a counsellor's note is about. */
export interface NoteInfo {
  userId: Id;
  liveMicrophoneId: Id;
  onClose?: () => void;
}

interface RoomFields {
  /** Newest first. A change makes a new list; the entries stay as they are. */
  messages: RoomMessage[];
  roomInfo?: RoomInfo;
  /** Whether the user is a counsellor; fixed for the time in the room. */
  isHost?: boolean;
  me?: RoomMember;
  /** The counsellor takes paid questions. */
  canAsk?: boolean;
  /** An entry has just begun; no other one starts. */
  isJoining?: boolean;
  /** The kit has joined. */
  isJoin?: boolean;
  /** The seats are known too, or have been waited for long enough. */
  haveJoin?: boolean;
  /** Another room is being entered: this one's page is blank. */
  hideRoom?: boolean;
  /** In the room, but its page is closed: the floating window shows. */
  isShowFloat?: boolean;
  /** The room has the sound to itself: background music is off. */
  closeShengYin?: boolean;
  /** The application is in the background: what happens in the room becomes a notification. */
  background?: boolean;
  /** The kit has no network. */
  disconnected?: boolean;
  /** The connection to the room is lost; the user is offered a new one. */
  isReload?: boolean;
  /** The counsellor has confirmed: leaving ends the live. */
  closeRoom?: boolean;
  /** The user follows the counsellor. */
  isFollow?: boolean;
  free?: FreeLink;
  /** The counsellor's card. */
  userProfile?: CounselorBrief;
  rtcWarn?: RtcWarning;
}

interface SeatFields {
  /** The counsellor on seat 1; absent while they are away. */
  hostSeatMember?: RoomMember;
  /** Whoever holds the guest seat. */
  seatMember?: RoomMember;
  /** The user holds a seat, which may be the counsellor's. */
  isOnSeat?: boolean;
  /** The link that runs, or is being set up, is anonymous. */
  isO2O?: boolean;
  /** The queue for the microphone. */
  micPositionInfoes?: MicPositionInfo[];
  /** The user is in that queue. */
  apply?: boolean;
  /** The application for this kind of link is open. */
  payType?: LinkPayType;
  /** The account that is being connected. */
  lianjiezhong?: string;
  /** A member's request that waits for the counsellor; status 1: they are busy with a question. */
  zhuDongId?: { account: string; seatIndex: number; inSolutionQuestionStatus: number };
  /** The invitation that waits for the user. */
  showYaoqing?: { seatIndex: number; user: string };
  /** It came from the counsellor, not from the room by itself. */
  zhudongyaoqing?: boolean;
  /** Cancels the wait for the counsellor's answer to the user's request. */
  timeOutTimer?: () => void;
  /** An application is under way. */
  lianMaiClick?: boolean;
  /** The user has silenced the room. */
  mute?: boolean;
  /** The counsellor has banned the user's microphone. */
  lastAudioBanState?: boolean;
  /** The user may not write. */
  banned?: boolean;
  /** The accounts that may not write. */
  bannedList?: string[];
  openChat?: boolean;
  /** The anonymous member whose sheet the counsellor has open. */
  jinYan?: string;
  jinYanNiMing?: boolean;
}

interface OrderFields {
  /** The paid question that is answered in the room. Change it inside `update` only. */
  currentMicrophoneProduct?: MicroProduct | null;
  /** An order has just ended: leaving the seat opens no evaluation. */
  microphoneProductFinish?: boolean;
  /** Why the server refused the counsellor's answer. */
  errorMsg?: string;
}

interface CenterFields {
  centerData?: CenterData;
  showZhanKai?: boolean;
  /** Where the middle of the room is on the screen. */
  centerPoint?: { top: number; w: number; h: number };
  /** The message whose content lies there. */
  clickMsg?: RoomMessage;
}

interface PopupFields {
  /** Leave the room? With `exitThan`, a yes runs that instead. */
  showClose?: boolean;
  exitThan?: () => void;
  /** Leave the seat? */
  showXiamai?: boolean;
  /** Other rooms, after the user has left the queue. */
  showCancelMai?: boolean;
  /** Leave the queue? */
  showCancelMaiQueDing?: boolean;
  /** The queue's list. */
  showPaiList?: boolean;
  /** The recharge sheet. */
  showPay?: boolean;
  /** The coins are running out. */
  showPayWarn?: boolean;
  /** The counsellor's card. */
  showExpertDetail?: boolean;
  /** The guide of a first visit. */
  showGuiding?: boolean;
  /** The coupon's bubble on the link button. */
  showCoupons?: boolean;
  /** The share sheet, and the picture of the room that goes with the link. */
  showShare?: boolean;
  shareImgUrl?: string;
  /** The card of the seated member. */
  showSeatingHeader?: boolean;
  /** The drawer of other rooms. */
  showMore?: boolean;
  /** True: the menu of tools is folded. */
  isMenuExpend?: boolean;
  /** The announcement. */
  gongGao?: boolean;
  userWindowData?: UserWindowData;
  /** The member whose `remark` is being edited. */
  beiZhu?: { yxUserId: string; userId: Id };
  remark?: string;
  writeNoteInfo?: NoteInfo;
  /** The prompt to allow the microphone. */
  showMicrophone?: boolean;
}

/** What this phone knows of its room. Everything but the messages is absent at first and after leaving. */
export interface RoomData extends RoomFields, SeatFields, OrderFields, CenterFields, PopupFields {}
