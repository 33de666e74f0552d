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
  unlockNumber: number;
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
