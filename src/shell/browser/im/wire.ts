/** What the played messaging kit and the sandbox's hub tell each other on the line. */

export type NoticeSession = 'system_notice' | 'service_notice' | 'activity_notice';

export interface OrderCard {
  outTradeNo: string;
  type: string;
  description: string;
  price: string;
  /** The price is in coins, not in yuan. */
  inCoins: boolean;
  paymentTime: string;
}

export interface AnswerCard {
  questionId: string;
  consultType: number;
  consultTypeName: string;
  icon: string;
  question: string;
  /** What was asked afterwards, where that is what has been answered. */
  followUp?: string;
}

export type Body =
  | { kind: 'text'; text: string }
  | { kind: 'picture'; url: string; width: number; height: number }
  | { kind: 'order'; order: OrderCard }
  | { kind: 'answer'; answer: AnswerCard }
  /** A line between the bubbles: `me` for its sender, `that` for the other. */
  | { kind: 'tip'; me: string; that: string };

export interface Message {
  /** The sender's own name for it, where a phone has sent it: a resend has the same. */
  id: string;
  isOwn: boolean;
  /** In ms. */
  time: number;
  body: Body;
}

export interface Party {
  userId: string;
  /** 1 customer, 2 counsellor, 3 agent. */
  userType: number;
  nickname: string;
  avatar: string;
}

export interface Chat {
  /** The peer's IM account. */
  sessionId: string;
  peer: Party;
  remark: string;
  unread: number;
  /** Oldest first. */
  messages: Message[];
}

export interface NoticeData {
  title: string;
  content: string;
  jumpUrl?: string;
  backgroundUrl?: string;
  actions?: { label: string; labelColor: string; url: string; hideOnTimeout?: number }[];
}

export interface Notice {
  serverId: string;
  sessionId: NoticeSession;
  /** In seconds. */
  time: number;
  data: NoticeData;
}

export interface NoticeBox {
  sessionId: NoticeSession;
  unread: number;
  last?: Notice;
}

export interface Inbox {
  me: Party;
  chats: Chat[];
  boxes: NoticeBox[];
}

/** "onChat": a chat has changed; `arrived` is the message that did it. */
export interface ChatEvent {
  chat: Chat;
  arrived?: Message;
}

/** "onMe": the person's own name or picture has changed. */
export interface MeEvent {
  me: Party;
}

/** "onNotices": the notices have changed; `arrived` is the new one. */
export interface NoticeEvent {
  boxes: NoticeBox[];
  arrived?: Notice;
}
