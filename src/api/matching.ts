import { get, type Id, post } from './calls';

export const PopType = { NO_POPUP: 0, MATCH_CONSULTANT: 1, ENTER_LIVE_ROOM: 2 } as const;

/** What waits for a customer who paid for a question to be answered live. */
export interface LiveQuestionPop {
  popType: number;
  /** The question that has no counsellor yet. */
  questionId?: Id | null;
  /** 2: paid on a web page. */
  payOrigin?: number | null;
  /** The room where it is being answered. */
  liveId?: Id | null;
}

/** A failure counts as nothing waiting. */
export async function liveQuestionPopApi(): Promise<LiveQuestionPop> {
  const reply = await get<LiveQuestionPop | null>('/lumi-server/origin/live-question-pop').catch(
    () => undefined,
  );
  return reply?.content ?? { popType: PopType.NO_POPUP };
}

/** Whether the holder of the room's order may sit down now, and on which seat. */
interface AutoMicPermission {
  autoUp: boolean;
  index: number;
}

export const checkAutoMicPermission = (liveId: Id) =>
  post<AutoMicPermission | null>('/lumi-live/live/micro/auto', { liveId }, { quiet: true });

/** A paid question as it is announced to the counsellors who are live. */
export interface MicroQuestionData {
  question: { questionId: string; consultTypeName?: string | null };
  /** 3 answered in writing, 4 by voice. */
  questionType: number;
  /** 1 announced, 2 withdrawn. */
  showState: number;
  askQuestionUserInfo?: { nickname: string; avatar: string } | null;
}

/** Faces for the ring that shows while a counsellor is sought. */
export const counselorAvatarApi = () =>
  get<{ list?: string[] | null } | null>('/lumi-master/grab/counselorAvatar', { count: 100 });
