import { postContent } from './calls';
import { ACTION_BURYING_POINT } from './paths';

export interface BuryingPointRecord {
  event: string;
  /** JSON text. */
  params: string;
}

/** Uploads a batch of events. It has arrived only when there is a content. */
export const actionBuryingPoint = (buryingPoints: BuryingPointRecord[]) =>
  postContent(ACTION_BURYING_POINT, { buryingPoints });
