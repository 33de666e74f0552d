import { savesInTurn } from '#/session/inTurn';
import { LUMEN_HUB_AI_URL } from '#/shell/environment';
import { get, type Id, post } from './calls';
import { send } from './http';
import type { MasterInfo } from './masters';
import { request } from './request';

/** How somebody wants birth charts reckoned. The server names the three in this order. */
export interface BirthCalendarSettings {
  /** By the Sun over the place of birth; otherwise by the clock there. */
  trueSolarTime: boolean;
  /** The hour before midnight still belongs to the day that ends; otherwise to the next one. */
  lateZiHour: boolean;
  /** The flowing chart shows months too. */
  flowingMonth: boolean;
}

const saves = savesInTurn();

/** Waits for changes under way, so that the answer holds them. */
export async function getBirthdaySetting() {
  await saves.add(async () => {});
  return get<BirthCalendarSettings>('/lumi-server/birth-calendar/settings/query');
}

export const updateBirthdaySetting = (settings: BirthCalendarSettings) =>
  saves.add(() =>
    request({
      path: '/lumi-server/birth-calendar/settings/update',
      method: 'POST',
      params: { ...settings },
      data: settings,
    }),
  );

/** Whose chart, and how it is reckoned. */
export interface BirthChartQuery
  extends Pick<BirthCalendarSettings, 'lateZiHour' | 'trueSolarTime'> {
  profileId: Id;
}

export interface ByPillar<Value, Absent = null> {
  year: Value;
  month: Value;
  day: Value;
  /** Missing when the time of birth is not known. */
  hour?: Value | Absent;
}

/**
 * The four pillars. Lists hold year, month, day and, when the time of birth is known, hour; parts of
 * one text are joined by "|".
 */
export interface BaziChart {
  bazi_info: {
    /** Ten-gods of the stems. */
    tg_cg_god: string[];
    /** Stems hidden in the branches, "己|丁|乙". */
    dz_cg: string[];
    /** Their ten-gods, in the same order. */
    dz_cg_god: string[];
    /** 纳音; the last character is an element. */
    na_yin: string[];
  };
  detail_info: {
    /** Stem and branch. */
    sizhu: ByPillar<{ tg: string; dz: string }>;
    kongwang: ByPillar<string>;
    xingyun: ByPillar<string>;
    zizuo: ByPillar<string>;
    /** Names with blanks between. */
    shensha: ByPillar<string | null>;
  };
}

export const queryBaseInfo = (query: BirthChartQuery) =>
  get<BaziChart>('/lumi-server/birth-calendar/basic-chart', query);

/** A natal pillar of the flowing chart. */
export interface SizhuPillar {
  tg: string;
  dz: string;
  /** Ten-god of the stem. */
  tg_god: string;
  /** Hidden stems. */
  cg: string[];
  /** Their ten-gods. */
  dz_god: string[];
  /** 星运. */
  dz_star_cs: string;
  /** 自坐. */
  dz_self_cs: string;
  /** 空亡. */
  kw: string;
  /** 纳音. */
  ny: string;
  /** Names with blanks between. */
  shensha?: string | null;
}

/** A luck period, or the years between birth and the first one. */
export interface DayunEntry {
  dayun_start_year: Id;
  /** Without it the period lasts one year. */
  dayun_end_year?: Id | null;
  dayun_start_age: Id;
  dayun_end_age: Id;
  dayun_year_tg: string;
  dayun_year_tg_god: string;
  dayun_year_dz: string;
  dayun_year_dz_god: string[];
  dayun_year_cg: string[];
  dayun_dz_star_cs: string;
  dayun_dz_self_cs: string;
  dayun_kongwang: string;
  dayun_nayin: string;
  dayun_shensha?: string | null;
  liunian_info: LiunianEntry[];
}

export interface LiunianEntry {
  liunian_year: Id;
  liunian_age: Id;
  liunian_year_tg: string;
  liunian_tg_god: string;
  liunian_year_dz: string;
  liunian_dz_god: string[];
  liunian_year_cg: string[];
  liunian_dz_star_cs: string;
  liunian_dz_self_cs: string;
  liunian_kongwang: string;
  liunian_nayin: string;
  liunian_shensha?: string | null;
  /** Month i begins with term i; the last term is the next year's 立春. */
  liunian_jieqi?: JieqiEntry[] | null;
  liuyue_info: LiuyueEntry[];
}

export interface JieqiEntry {
  jieqi_name: string;
  /** yyyy-MM-dd HH:mm:ss. */
  jieqi_solar_ymdhms: string;
}

export interface LiuyueEntry {
  liuyue_month_tg: string;
  liuyue_month_tg_god: string;
  liuyue_month_dz: string;
  liuyue_month_dz_god: string[];
  liuyue_month_cg: string[];
  liuyue_dz_star_cs: string;
  liuyue_dz_self_cs: string;
  liuyue_kongwang: string;
  liuyue_nayin: string;
  liuyue_shensha?: string | null;
}

/** The flowing chart. */
export interface BaziDetailChart {
  base_info: {
    /** What the natal stems do with each other, and the branches. */
    tiangan_liuyi: string;
    dizhi_liuyi: string;
  };
  detail_info: {
    sizhu_info: ByPillar<SizhuPillar>;
    dayun_born_info: DayunEntry;
    dayun_info: DayunEntry[];
  };
}

/** `qiYunTime` tells when the luck periods begin. */
export const queryDetailedInfo = (query: BirthChartQuery) =>
  get<{ data: BaziDetailChart; qiYunTime: string }>(
    '/lumi-server/birth-calendar/detailed-chart',
    query,
  );

/** The id of the post that explains a term of the chart. */
export const getPostIdByText = (query: { text: string }) =>
  get<Id>('/lumi-server/birth-calendar/get-postId-by-text', query);

export interface BaziElementInfo {
  /** In percent. */
  proportion?: number | null;
  /** It is the element of the day's stem, which stands for the person. */
  riZhu: boolean;
  /** Up to two ten-gods. */
  tgGod?: string[] | null;
}

export interface BaziSummaryItem<Result = string> {
  result: Result;
  baseExplain: string;
  /** May be empty. */
  detailExplain: string;
  recommendQuestions: { question: string; avatars: string[] }[];
  /** Answers the questions. */
  masterInfo: MasterInfo;
}

/** The summary of somebody's birth chart. */
export interface BaziHomePage {
  title: string;
  content: string;
  huo: BaziElementInfo;
  tu: BaziElementInfo;
  jin: BaziElementInfo;
  mu: BaziElementInfo;
  shui: BaziElementInfo;
  yinYang: BaziSummaryItem;
  qiangRuo: BaziSummaryItem;
  geJu: BaziSummaryItem;
  yongShen: BaziSummaryItem;
  /** Pictures, one a colour. */
  xingYunColor: BaziSummaryItem<string[]>;
  xingYunDirection: BaziSummaryItem;
  qiHePartner: BaziSummaryItem;
}

export const getHomePage = (query: { profileId: Id }) =>
  get<BaziHomePage | null>('/lumi-server/birth-calendar/homepage', query);

/** A question that many ask. */
export interface BirthHotTopic {
  topicId: number;
  topicName: string;
  topicDesc: string;
  iconUrl: string;
  /** Who takes it. */
  masterInfoVO: MasterInfo;
}

export const getBirthdayHotTopic = () =>
  post<BirthHotTopic[]>('/lumi-server/birth-calendar/hotTopic');

export interface BirthPreCheck {
  content: {
    /** The question is not one for a master of birth charts. */
    out_scope_flag: boolean;
    /** What the master says then, and otherwise. */
    out_scope_msg: string;
    non_out_scope_msg: string;
  };
}

/** The AI service knows the application as one caller, not the person who asks. */
const preCheckHeaders = {
  Accept: '*/*',
  'Content-Type': 'application/json',
  'lumi-userid': '1000',
  'lumi-version': '1.0.0',
};

/** Whether a master of birth charts answers such a question. Whoever calls deals with a failure. */
export async function getCheckBirth(body: {
  masterInfoId: number;
  masterNickname: string;
  question: string;
}) {
  const { data } = await send(LUMEN_HUB_AI_URL, {
    url: '/birth/pre/check',
    method: 'POST',
    data: body,
    headers: preCheckHeaders,
    timeout: 30_000,
  });
  return data as BirthPreCheck;
}
