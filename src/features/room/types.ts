/** A member of the voice room, as the kit reports it. */
export interface RoomMember {
  /** The account in IM and rooms: `yxUserId` of the login. */
  account: string;
  name: string;
  avatar: string;
  isAudioOn: boolean;
}

export interface LiveRecord {
  /** Also the id of the kit's room. */
  liveId: string;
  /** The kit's `liveRecordId`. */
  id: string | number;
  hostUserId: string | number;
  /** 2: the live has ended. */
  liveStatus: number;
  liveTitle?: string;
  announcementText?: string;
  backgroundUrl?: string;
  /** Coins a minute of a public link. */
  generalPrice?: string;
  /** Coins a minute of an anonymous one-to-one link. */
  anonymousPrice?: string;
}

export interface LiveChange {
  /** 2: the counsellor takes no link requests. */
  waitMicroPhoneStatus?: number;
  waitSeatMemberNum?: number;
  /** Accounts of the members present. */
  onlineUser?: string[];
  renQiNum?: number;
}

/** The bill of the link that is running. */
export interface MicroChange {
  /** Server time, in milliseconds like the next one. */
  currentTime: number;
  microPhoneStartTime: number;
  tryMicroPhoneSeconds?: number;
  isUseFreeVoucher?: number;
  freeVoucherSeconds?: number;
  microCouponText?: string;
  /** 3 paid after a recharge in the room, 4 balance low, 5 time used up. */
  microPhoneTimeStatus?: number;
}

/** The paid question that is answered in the room. */
export interface MicroProduct {
  questionId: string | number;
  /** 1 answering, 2 answered, 3 follow-up asked, 4 answering it, 5 complete. */
  status: number;
  /** 3 text, 4 voice. */
  questionType?: number;
  userInfo?: { userId: string | number; yxUserId: string; nickname: string; avatar: string };
  /** Server times in milliseconds. */
  answerStartTime?: number;
  answerEndTime?: number;
  appendAskStartTime?: number;
  appendAskEndTime?: number;
  appendAnswerStartTime?: number;
  appendAnswerEndTime?: number;
}

/** The server's record of a live room. */
export interface RoomInfo {
  liveRecord: LiveRecord;
  counselor: {
    userId: string | number;
    yxUserId: string;
    nickname: string;
    avatar: string;
    /** `skillNum`: 1 tarot, 2 star chart, 4 birth chart. */
    newSkills?: { skill: string; skillNum: number }[];
    levelNamePic?: string;
  };
  liveChange?: LiveChange;
  microChange?: MicroChange;
  microProduct?: MicroProduct | null;
}

/**
 * What this phone knows of the room it is in. Everything but the messages is absent at first and
 * gone after leaving. Each feature of the room adds its fields here.
 */
export interface RoomData {
  /** Newest first. */
  messages: unknown[];
  roomInfo?: RoomInfo;
  /** Whether the user is the room's counsellor; fixed for the time in the room. */
  isHost?: boolean;
  /** In the room, but its page is closed: the floating window shows. */
  isShowFloat?: boolean;
  /** The room has the sound to itself: background music is off. */
  closeShengYin?: boolean;
  /** The application is in the background: what happens in the room becomes a notification. */
  background?: boolean;
  /** Whoever holds the guest seat. */
  seatMember?: RoomMember;
  currentMicrophoneProduct?: MicroProduct | null;
  /** The room's share sheet is open. */
  showShare?: boolean;
  /** The picture of the room that goes with the shared link. */
  shareImgUrl?: string;
}
