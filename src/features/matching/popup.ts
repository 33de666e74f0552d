import { reportBuryingPoint } from '#/analytics';
import { FunctionUtils, MATCH_CONSULTANT_POPUP_MANAGE } from '#/navigation/functionUtils';

export interface MatchRequest {
  visible: boolean;
  /** The paid question. */
  questionId?: string | number;
  /** 2: paid on a web page. */
  payOrigin?: number;
}

/** Opens the popup that finds a counsellor for a paid question. */
export function onMatchConsultantPopupChange(request: MatchRequest) {
  FunctionUtils.invoke(MATCH_CONSULTANT_POPUP_MANAGE, request);
  reportBuryingPoint('match_quest_show');
}

/** For the popup itself; gives back what removes this handler. */
export const register = (handler: (request: MatchRequest) => void) =>
  FunctionUtils.register(MATCH_CONSULTANT_POPUP_MANAGE, handler);
