import type { Id } from '#/api/calls';
import type { MasterInfo } from '#/api/masters';
import { type ReadingParams, tarotSetup } from '#/features/conversation/reading/setup';

/** What the page is opened with. A link brings each of them as a text. */
export type ChatParams = Pick<ReadingParams, 'masterId' | 'master' | 'topicId' | 'fixedCard'>;

/** All that is fixed about a chat when it opens. */
export interface Setup {
  /** 0: the page was given something that is no id. */
  masterId: number;
  master?: MasterInfo;
  topicId: Id;
  spreadId: Id;
}

const DEFAULT_HEALER = 12;

export function chatSetup(params: ChatParams = {}): Setup {
  const { masterId, master, topicId, spreadId } = tarotSetup(params);
  const isNamed = (params.masterId ?? master) !== undefined;
  return { masterId: isNamed ? masterId : DEFAULT_HEALER, master, topicId, spreadId };
}
