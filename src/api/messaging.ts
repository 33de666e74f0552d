import { get, type Id, post } from './calls';

/** Delivers a message of our own kind to an IM account; `content` is its JSON text. */
export const sendCustomizeMsg = ({
  toYxUserId,
  content,
}: {
  toYxUserId: string;
  content: string;
}) => post('/lumi-im/msg/sendCustomizeMsg', { toYxUserId, content });

/** Puts the counsellor's greeting into the private chat. */
export const sendGreetMsg = (greeting: { counselorUserId: Id }) =>
  post('/lumi-im/msg/send-greet', greeting, { quiet: true });

/** Whether the counsellor who asks may write to this user, and what to say about it. */
export const checkCounselorPrivateChat = (userId: Id) =>
  get<{ flag: boolean; message?: string }>(
    '/lumi-im/private-chat-clue/counselor/check',
    { userId },
    { quiet: true },
  );

/** The ids of the notices whose question still waits for a counsellor. */
export const pendingMatch = () => get<Id[] | null>('/live-question/pending/match');
