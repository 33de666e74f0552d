import { get, type Id, post } from './calls';
import type { MasterInfo } from './masters';
import type { ArchiveProfile } from './profiles';

/** A planet, an angle or another point that a chart can show. */
export interface ChartPointItem {
  /** The point's code. */
  value: Id;
  text: string;
  /** The orb in degrees. */
  num: number;
  checked: boolean;
  /** Cannot be switched off. */
  disable?: boolean | null;
}

export interface ChartAspectItem {
  /** The angle in degrees. */
  name: string;
  num: number;
  text: string;
  checked: boolean;
}

/** How one type of chart is drawn in one format. It goes back with every field it came with. */
export interface ChartSetting {
  /** -1 tropical, 0 sidereal. */
  ay: number;
  /** The letter of the house system. */
  h_sys: string;
  /** 1 modern, 0 classical. */
  format: number;
  /** Major and minor aspects. */
  ph1: ChartAspectItem[];
  ph2: ChartAspectItem[];
  /** Planets; mean node and Lilith; asteroids; hypothetical points; the true node. */
  plants: ChartPointItem[];
  plants1: ChartPointItem[];
  plants2: ChartPointItem[];
  plants3: ChartPointItem[];
  plants4: ChartPointItem[];
  /** Asteroids by number. The server sends them as `plant_xs`. */
  planet_xs?: ChartPointItem[] | null;
  plant_xs?: ChartPointItem[] | null;
  /** Fixed stars. */
  planet_xf: ChartPointItem[];
  /** Angles and sensitive points. */
  virtual: ChartPointItem[];
  night_middle?: number | null;
  configId?: Id | null;
}

/** A person as a question remembers them, for charts of people who are in nobody's list. */
export interface CachedProfileInfo {
  /** yyyy-MM-dd and HH:mm, with the place and the zone they hold for. */
  birthday?: string;
  birthTimeStr?: string;
  longitude?: Id;
  latitude?: Id;
  tz?: string;
  /** 1 on, 2 off. */
  summerTimeState?: number;
  residenceBirthday?: string;
  residenceLongitude?: Id;
  residenceLatitude?: Id;
  residenceTz?: string;
}

export interface ChartRequest {
  starChartName: string;
  profilesIds: Id[];
  hSys: string;
  /** YYYY-MM-DD HH:mm. */
  transitday: string;
  planets: Id[];
  virtual?: Id[];
  /** Orbs by aspect, and by point. */
  phase: Record<string, number>;
  planetDegree: Record<string, number>;
  planetXs: Id[];
  planetXf: Id[];
  format: number;
  ay: number;
  /** Counts instead of the stored profiles. */
  profilesInfos?: CachedProfileInfo[];
}

/** Where a point stands in its sign. */
export interface SignPosition {
  /** 0 Aries to 11 Pisces. */
  sign_id: number;
  sign_english: string;
  sign_chinese: string;
  /** The letter of its glyph, here and below. */
  sign_font: string;
  deg: number;
  min: number;
  /** True when there is a text about it, here and below. */
  corpus?: unknown | null;
}

export interface ChartHouse {
  house_id: number;
  longitude: number;
  sign: Omit<SignPosition, 'sign_id' | 'corpus'>;
  house_life?: string | null;
  /** The angle that the house begins with, if it does. */
  planet_chinese?: string | null;
  main_planet?: { planet_chinese: string; planet_font: string; code_name: string }[] | null;
}

export interface ChartSign {
  sign_font: string;
  /** The rulers, classical and modern. */
  sign_guardian: { planet_english: string }[];
}

export interface ChartAspect {
  current_longitude: number;
  /** The angle, and how far from exact it is. */
  allow: number;
  deg: number;
  min: number;
  /** Above 0: applying. */
  in_out: number;
  planet_font: string;
  planet_chinese: string;
  corpus?: unknown | null;
}

export interface ChartPlanet {
  code_name: string;
  planet_english: string;
  planet_chinese: string;
  planet_font: string;
  longitude: number;
  /** Below 0: retrograde. */
  speed: number;
  house_id: number;
  house_deg: number;
  house_min: number;
  sign: SignPosition;
  planet_allow_degree: ChartAspect[];
  corpus?: unknown | null;
  /** For the parameter tables: strength by sign, and how the point stands to the Sun and its time. */
  congenital_score?: { score: number } | null;
  get_when?: string | null;
  /** Type 6 says in `str` whether it rises in the east before the Sun, or sets in the west after it. */
  noble_list?: { type: number; str?: string | null }[] | null;
}

export interface FirdariaPeriod {
  /** The ruler of the major period. */
  big: string;
  big_font: string;
  big_chinese: string;
  /** The ruler of the minor one. */
  planet: string;
  planet_font: string;
  planet_chinese: string;
  age: number;
  /** In seconds since 1970. */
  time_start: number;
  time_end: number;
  age_start: number;
  age_end: number;
  showbig?: boolean | null;
}

export interface ChartData {
  house: ChartHouse[];
  sign: ChartSign[];
  planet: ChartPlanet[];
  /** The other person, or the points of another moment. */
  planet_second?: ChartPlanet[] | null;
  developed?: {
    big?: FirdariaPeriod[] | null;
    small?: FirdariaPeriod[] | null;
    /** The present minor period, and how much of it is over. */
    this_year: number;
    this_year_vole: number;
  } | null;
}

/** A `code` of 0 brings the chart. */
export const getAstrolabeInfo = (chart: ChartRequest) =>
  post<{ code: number; data: ChartData }>('/lumi-server/astrolabe/generate/chartV2', chart);

interface SettingQuery {
  starChartName: string;
  format: number;
}

export const getAstrolabeSetting = (query: SettingQuery) =>
  get<ChartSetting>('/astrolabe/setting/get', query);

export const getAstrolabeSettingDefault = (query: SettingQuery) =>
  get<ChartSetting>('/astrolabe/setting/default', query);

export const saveAstrolabeSetting = (setting: ChartSetting & SettingQuery) =>
  post('/astrolabe/setting/save', setting);

export interface ChartMaster {
  masterId: number;
  nickname: string;
  avatar: string;
  masterType: number;
  masterInfoVO: MasterInfo;
}

/** Who reads a type of chart, and what people ask about it. */
export interface DeepAnalysisCard {
  masterInfoVOList?: ChartMaster[] | null;
  hotTopicVOList: { topicId: Id; topicName: string; iconUrl: string; masterInfoVO: ChartMaster }[];
  currentOnlineNum: number;
}

export const getAstrolabeDeepAnalysis = (query: { starChartName: string }) =>
  get<DeepAnalysisCard>('/astrolabe/masterCard', query);

export const queryAstrolabeMasterCard = (tabType = 2) => get('/astrolabe/masterCard', { tabType });
export const queryAstrolabeCounselling = (tabType = 2) =>
  get('/astrolabe/counselling', { tabType });

export const getAstrolabeImage = (query?: object) =>
  get<{ defaultNatalProfile: Partial<ArchiveProfile> }>('/astrolabe/natal', query);

/** Questions that others asked about the same thing. */
export interface RelationQuestionGroup {
  relationQuestionList: string[];
  avatarList: string[];
  useNum?: number | null;
  topicId: Id;
}

export interface ConstituteGroup {
  /** Shares from 0 to 1. */
  detail?: { title: string; type: string; proportion: number }[] | null;
  description: string;
  question: RelationQuestionGroup;
}

export interface NatalPlacementItem {
  title: string;
  planetImages: string;
  constellationImages?: string | null;
  summarize: string;
  explain: string;
  question: RelationQuestionGroup;
}

export interface NatalAspectItem {
  leftPlanet: string;
  rightPlanet: string;
  leftPlanetImages: string;
  rightPlanetImages: string;
  degree: Id;
  explain: string;
}

export interface NatalReading {
  attributeConstitutes: ConstituteGroup;
  elementalConstitutes: ConstituteGroup;
  traitConstitutes: ConstituteGroup;
  /** Planets in signs and in houses. */
  constellation: NatalPlacementItem[];
  fallingPalace: NatalPlacementItem[];
  phase: NatalAspectItem[];
  masterInfo: MasterInfo;
}

/** The reading of the profile that is chosen for single charts. */
export const getAstrolabeNatalInterpreting = () =>
  get<NatalReading>('/astrolabe/natal/interpreting');

/** The reading of the chosen pair. */
export interface CompositeReading {
  composite: { nickname: string; profileAvatar?: string | null }[];
  avgScore: number;
  /** Six, from 0 to 100. */
  score: number[];
  overall: string;
  /** Difficulties and lucky points, one a line. */
  contra?: string | null;
  stand?: string | null;
  interpretList?: { title: string; content: string }[] | null;
}

export const queryAstrolabeInterpreting = () =>
  get<CompositeReading>('/astrolabe/composite/interpreting');

export const getAstrolabeShare = (type = 'natal') => get(`/astrolabe/${type}/share`);

/** A type of chart, as the list of all types shows it. */
export interface AstroBrief {
  /** The `starChartName` of requests. */
  englishName: string;
  name: string;
  avatar: string;
  brief: string;
  /** 1: for those who know more. */
  isPro: number;
}

/** The charts of one person and of two. */
export const getAstriList = () =>
  get<{ single?: AstroBrief[]; composite?: AstroBrief[] }>('/astrolabe/brief/list');
