import { hideLoading, showLoading } from '#/shell/loading';
import { contentOr, get, type Id, post } from './calls';
import type { MasterInfo } from './masters';

export interface SpreadInfo {
  spreadId: Id;
  spreadName: string;
  spreadImage: string;
  /** 1 junior, 2 senior. */
  spreadType: number;
  hot: number;
  isNew: number;
  isCollection: number;
  spreadTags: string[];
  /** Pictures of people who used it. */
  usedAvatar: string[];
  /** In units of ten thousand. */
  timesUsed: Id;
  likesCount: Id;
}

export interface SpreadDetail extends SpreadInfo {
  spreadDescription: string;
  questions: string[];
  isLikes: number;
  collectionCount: number;
  masterInfo: MasterInfo;
}

export const getSpreadListApi = (spreadType = 1, isNightMode = 1) =>
  get<SpreadInfo[]>('/tarot/spread/list', { spreadType, isNightMode });

export const getSpreadDetailApi = (spreadId: Id) =>
  get<SpreadDetail>('/tarot/spread/details', { spreadId });

/** These two switch between yes and no. */
export const getSpreadLikeApi = (spreadId: Id) => get('/tarot/spread/likes', { spreadId });
export const getSpreadcollectionApi = (spreadId: Id) =>
  get('/tarot/spread/collection', { spreadId });

/** A picture of the drawn cards; `cardList` begins with the spread's name. */
export const drawMiniCard = (draw: { type: string; cardList: string[] }) =>
  contentOr(post<string | null>('/mini/drawMiniCard', draw), '');

export interface CardMeaning {
  name: string;
  explanation: string;
  /** Which of the next two counts. */
  isPositive: boolean;
  positive: string[];
  reverse: string;
  mythStory?: string | null;
}

/** In the order of the names. */
export const queryCardInfo = (cards: { nameList: string[] }) =>
  contentOr(post<CardMeaning[] | null>('/mini/queryCardInfo', cards), []);

export interface CardBack {
  cardId: number;
  cardBackUrl: string;
}

export const getCardBack = () => get<CardBack[]>('/card/back');
export const saveCardBack = (choice: { cardId: number }) => post('/card/back/select', choice);
export const getCardBackSelected = (query?: object) =>
  get<CardBack | null>('/card/back/selected', query);

/** The card of the day. */
export interface DailyCallerInfo {
  /** With its orientation in front. */
  cardName: string;
  /** The user has turned it over. */
  open: boolean;
  /** HTML. */
  cardInterpretation: string;
  dateStr: string;
  relationQuestion: string[];
  masterInfoVO: MasterInfo;
}

export const dailyCallerQuery = () => get<DailyCallerInfo | null>('/mini/dailyCallerQuery');

/** Keeps that the card was turned over. */
export const dailyCallerDraw = () => get('/mini/dailyCallerDraw');

/** The address of a poster; empty while it is not ready. */
export const drawDailyCallerCard = (card: {
  cardUrl?: string;
  cardName: string;
  cardInterpretation: string;
}) => post<string>('/mini/drawDailyCallerCard', card);

export const getDailySignature = (query: object) => get('/mini/dailySignature', query);
export const dailySignatureV2 = () => get('/mini/dailySignatureV2');
export const tarotTabHistoryList = (query: object) => get('/mini/tarotTabHistoryList', query);

/** The address of a poster of a past reading. */
export async function tarotTabHistoryDetailDraw(query: { sessionId: Id }) {
  showLoading();
  try {
    return await get<string>('/mini/tarotTabHistoryDetailDraw', query);
  } catch {
    // The client has told the user; the page stays as it is.
    return undefined;
  } finally {
    hideLoading();
  }
}
