import { get, type Id, post } from './calls';
import type { GoodsSku } from './orders';
import type { SelectedProfile } from './profiles';

/** The report about two people, on sale. */
export const getHomePage = () =>
  get<{ goodsDetailVO: GoodsSku; userCount: number }>('/astrolabe/homePage');

export interface CompositeReport {
  /** HTML; missing while the report is being written. */
  compositeReport?: string | null;
  defaultCompositeProfileList: SelectedProfile[];
}

export const getCompositeDetail = (compositeDetailId: Id = 0) =>
  post<CompositeReport>('/astrolabe/composite/detail', { compositeDetailId });

export interface CompositeHistoryEntry {
  compositeDetailId: number;
  defaultCompositeProfileList: SelectedProfile[];
  imgs?: unknown | null;
  reportTime: string;
}

export const getCompositeHistory = () =>
  get<{ compositeList: CompositeHistoryEntry[] } | null>('/astrolabe/composite/history');

export const delAstrolabeComposite = (compositeDetailId: Id) =>
  get('/astrolabe/composite/del', { compositeDetailId });

/** The server sends word when the report is written. */
export const reportCreateFinishNoticeApi = (compositeDetailId: Id) =>
  get('/astrolabe/composite/reportCreateFinishNotice', { compositeDetailId });

export const getAstrolabeComposite = () => get('/astrolabe/composite');
export const getCompositeAbbrev = () => get('/astrolabe/composite/abbrev');

export interface ReportSummary {
  id: Id;
  /** 5: about two people. */
  reportType: number;
  picUrl: string;
  badgeUrl?: string | null;
  /** Behind the badge. */
  tagColor?: string | null;
  title: string;
  briefInfo: string;
  /** Both in fen, now and before the discount. */
  price: number;
  basePrice: number;
  /** How many have bought it. */
  unlockNumber?: number | null;
}

export const fetchAnnualReportListApi = (
  scene: number,
  year: number,
  profileId: Id,
  combineUser: Id[] = [],
) =>
  post<{ reports: ReportSummary[] }>('/annual-report/list', {
    profileId,
    scene,
    year,
    combineUser,
  });

/** The reports on sale. `profileId` is "" while no profile is chosen. */
export const queryYearReportList = (body: { year: number; scene: number; profileId: Id }) =>
  post<{ reports?: ReportSummary[] | null } | null>('/lumi-server/annual-report/list', body);

/** A report about one profile, as its purchase page shows it. */
export interface ReportPurchaseInfo {
  /** 1 bought, 2 not. */
  buyState?: number | null;
  /** 1 ready, 2 being written. */
  reportState?: number | null;
  /** One for each type, year and profile. */
  uuid?: string | null;
  /** Both in fen, now and before the discount. */
  price?: number | null;
  basePrice?: number | null;
  skuId?: number | null;
  supportPayTypes?: GoodsSku['supportPayTypes'];
  choosePayType?: GoodsSku['choosePayType'];
  reportName?: string | null;
  reportBrief?: string | null;
  topImage?: string | null;
  topImageHeight?: number | null;
  /** Two lines over the head picture. */
  topYearText?: string | null;
  topReportNameText?: string | null;
  secondPicture?: string | null;
  secondPictureHeight?: number | null;
  unlockAvatars?: string[] | null;
  unlockCount?: number | null;
}

export const reportDetail = (query: { reportType: number; year: number; profileId?: Id }) =>
  get<ReportPurchaseInfo | null>('/lumi-server/annual-report/report_purchase_information', query);

/**
 * Any content, an empty record too, means that the report is written. Only its web page reads it.
 * It is asked again and again, so nobody is told of a failure.
 */
export const queryReportContent = (query: { uuid: string }) =>
  get('/lumi-server/annual-report/detail/query', query, { quiet: true });

export interface ReportHistoryItem {
  title: string;
  /** When it was bought. */
  time?: string | null;
  /** "YYYY/MM/DD HH:mm", local time. */
  endTime?: string | null;
  /** 1 the year, 2 career, 3 love, 4 wealth: known by `uuid`. 5 a pair: by `compositeDetailId`. */
  reportType: number;
  /** 2: being written. */
  reportState?: number | null;
  uuid?: string | null;
  compositeDetailId?: number | null;
  profileAvatar?: string[] | null;
  /** The title of its web page. */
  h5Name?: string | null;
}

export const historyReport = () =>
  get<{ reportHistory?: ReportHistoryItem[] | null } | null>('/lumi-server/annual-report/history');

export const deleteHistoryReport = (query: Pick<ReportHistoryItem, 'uuid' | 'compositeDetailId'>) =>
  get('/lumi-server/annual-report/history/del', query);
