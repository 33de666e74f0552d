import { get, type Id } from './calls';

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
