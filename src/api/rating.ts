import { logger } from '#/shell/logger';
import { get, post } from './calls';

/** Writes how a call of the rating prompt went. */
async function traced<Reply>(name: string, call: Promise<Reply>) {
  try {
    const reply = await call;
    logger.debug(`[应用内评分]:${name}res:`, reply);
    return reply;
  } catch (error) {
    logger.error(`[应用内评分]:${name}error:`, error);
    throw error;
  }
}

export const scoreEnterApi = () => traced('scoreEnterApi ', get('/score/enter'));

/** When to ask for a rating. */
export interface ScorePop {
  /** 1: armed, 2: not. */
  status: number;
  /** The scenes after which to ask. */
  triggerScenarios?: number[] | null;
}

export const scorePopApi = () => traced('应用内评分', get<ScorePop | null>('/score/pop'));

/** 1: the prompt is due now. */
export const stateApi = () => get<{ status: number }>('/score/state');

/** 1 a good rating, 2 a complaint, 3 closed; `positiveReviewsState` is the scene. */
export const valuationApi = (status: number, positiveReviewsState: number) =>
  post('/score/valuation', { status, positiveReviewsState });

/** Reports that the prompt was shown. */
export function scoreValuationApi(status: number, positiveReviewsState: number, scoreType: number) {
  const shown = { status, positiveReviewsState, scoreType };
  logger.debug('[应用内评分]:应用内评分窗口弹出上报start:', shown);
  return traced('应用内评分窗口弹出上报', post('/score/valuation', shown));
}
