import type { Id } from '#/api/calls';
import type { MasterInfo } from '#/api/masters';
import type { ReadingKind } from '#/api/readings';
import type { TarotCard } from '#/features/tarot/deck';
import { readsBirthCharts, readsCharts } from '../kit/masters';
import type { AiStage, BlackStyle } from '../types';

/** What a page is opened with. A link brings each of them as a text. */
export interface ReadingParams {
  masterId?: Id;
  master?: MasterInfo | string | null;
  /** A spread that was chosen before the conversation. */
  fixedCard?: { spreadId?: Id; spreadName?: string } | string | null;
  /** Is asked at once. */
  tarotTabEnterQuestion?: string;
  topicId?: Id;
  /** Waits in the input bar. */
  customInputContent?: string;
  /** Cards that were drawn elsewhere: they are read at once. */
  existCardList?: readonly TarotCard[] | string | null;
  /** The tab and its section to go to when there is no page to go back to. */
  routeName?: string;
  tab?: string;
  theme?: string;
  inputFocus?: boolean | string;
}

/** All that is fixed about a conversation when it opens. */
export interface Setup {
  /** The birthday reading: one master, no birth charts, and a few ways of its own. */
  isBirthday: boolean;
  /** Named in every call to the backend and in the storage keys. */
  masterId: number;
  master?: MasterInfo;
  spreadId: Id;
  spreadName: string;
  topicId: Id;
  firstQuestion: string;
  prefill: string;
  givenCards: readonly TarotCard[];
  /** What the given cards were drawn for. */
  givenQuestion: string;
  theme: BlackStyle;
  inputFocus: boolean;
  /** How many ms lie between two new talks at least. */
  newTalkPause: number;
}

const recordOf = <Value extends object>(value?: Value | string | null) =>
  (typeof value === 'object' && value) || undefined;

export function tarotSetup(params: ReadingParams = {}): Setup {
  const { existCardList: cards, theme } = params;
  const master = recordOf(params.master);
  const fixedCard = recordOf(params.fixedCard);
  return {
    isBirthday: false,
    masterId: Number.parseInt(String(params.masterId), 10) || master?.masterId || 0,
    master: master?.masterId ? master : undefined,
    spreadId: fixedCard?.spreadId ?? '',
    spreadName: fixedCard?.spreadName ?? '',
    topicId: params.topicId || 0,
    firstQuestion: params.tarotTabEnterQuestion ?? '',
    prefill: params.customInputContent ?? '',
    givenCards: Array.isArray(cards) ? cards : [],
    givenQuestion: params.customInputContent ?? '',
    theme: theme === 'white' || theme === 'yellow' ? theme : 'black',
    inputFocus: String(params.inputFocus) === 'true',
    newTalkPause: 1000,
  };
}

export const birthdaySetup = (params: ReadingParams = {}): Setup => ({
  ...tarotSetup(params),
  isBirthday: true,
  masterId: 117,
  givenQuestion: params.tarotTabEnterQuestion ?? '',
  theme: 'yellow',
  inputFocus: false,
  newTalkPause: 3000,
});

export function kindOf({ isBirthday }: Setup, master?: MasterInfo): ReadingKind {
  if (readsCharts(master)) return 'astro';
  return readsBirthCharts(master) && !isBirthday ? 'birth' : 'tarot';
}

export const isPre = (stage: AiStage) => stage.startsWith('pre-');
export const isRead = (stage: AiStage) => stage.startsWith('read-');
export const isPost = (stage: AiStage) => stage.startsWith('post-');
