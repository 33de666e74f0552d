import { contentOr, get, getContent, type Id, post } from './calls';
import { POP_NEW_USER_GIFT_PACK, RECOMMEND_COUNSELOR } from './paths';
import { request } from './request';

export interface SplashAdInfo {
  adId: Id;
  pic: string;
  /** Followed when the advertisement is tapped. */
  jumpUrl?: string | null;
  /** The picture as a data address; added on the phone. */
  cachedImage?: string | null;
}

export const getSplashScreenAdApi = () => get<SplashAdInfo | null>('/mini/getSplashScreenAd');

export const clickSplashScreenAdApi = (adId: Id) => get('/mini/clickSplashScreenAd', { adId });

/** What the home page knows of its user. */
export interface HomePageV2 {
  userInfo: {
    avatar: string;
    nickname: string;
    /** "男" or "女". */
    genderStr: string;
    birthday: string;
    birthtime: string;
    lumiBean: number;
    phoneCode: string;
    /** Province, city and district. */
    region?: string[] | null;
    joinDay: number;
  };
  /** Has not been in the healing chat yet. */
  emotionNewUser: boolean;
  /** The background music: 1 plays, 2 is off. */
  noticeState?: number | null;
}

export const queryHomePageV2 = () => get<HomePageV2 | null>('/mini/queryHomePageV2');

export interface HomeBanner {
  pic: string;
  /** A link, as an app message names it. */
  jumpUrl?: string | null;
}

export const getHomeBanners = () =>
  get<{ recommendTopicList?: HomeBanner[] | null } | null>('/mini/recommend');

/** Examples of what others ask. */
export const getHomeQuestions = () => get<string[] | null>('/live-question/homepage/question');

export interface CommunityCard {
  /** How many people take part. */
  discussNum?: number | null;
  avatars?: string[] | null;
  cardName?: string | null;
}

export const getCommunityCard = () =>
  get<CommunityCard | null>('/lumi-community/community/home-card');

/** A question that is being answered. */
export interface OngoingOrder {
  counselorAvatar: string;
  counselorName: string;
  question: string;
  questionTime: string;
}

export const getOrderPopupApi = () => get<OngoingOrder | null>('/lumi-server/live-question/pop');

export interface CouponGift {
  giftUrl: string;
  title: string;
  description: string;
  /** What it is worth. */
  prize: Id;
  /** Followed by the button that uses it. */
  action: string;
}

/** Coupons that a user has just got or is about to lose. */
export interface CouponPromotionData {
  /** 1 pack for new users, 2 overdue coupons, 3 a new coupon. */
  type: number;
  typeTitle: string;
  gifts: CouponGift[];
  bottomContent?: string | null;
}

export const popNewUserGiftPack = () =>
  getContent<CouponPromotionData | null>(POP_NEW_USER_GIFT_PACK);

/** Which offers of free turns on a counsellor's microphone the home page shows. */
export interface GiftPackState {
  showNewGiftPack: boolean;
  /** A coupon is about to expire. */
  showFreeMicroCoupon: boolean;
  /** Where the coupon is used. */
  freeMicroJumpUrl?: string;
}

export const getCouponGiftPack = () =>
  get<GiftPackState | null>('/lumi-server/pop/coupon/gift/pack');

/** A free turn on a counsellor's microphone. Of "a,b" the second part is highlighted. */
export interface FreeMicroCouponOffer {
  prompt: string;
  description: string;
  freeMicroJumpUrl: string;
}

export const getFreeMicroCoupon = () =>
  get<FreeMicroCouponOffer | null>('/lumi-server/pop/free/micro/coupon');

/** The counsellor whom the home page suggests to a new customer. */
export interface GuideRecommendation {
  consultantInfo?: {
    /** In seconds; without it there is nobody to suggest. */
    countdown?: number;
    userId: Id;
    nickname: string;
    avatar: string;
    liveId: string;
    liveTitle: string;
    labelOfLive: string;
  };
  buttonConfig?: { text: string; target: string };
}

export const recommendCounselor = () => getContent<GuideRecommendation | null>(RECOMMEND_COUNSELOR);

/** Whether to ask where the user heard of us, and the answers to choose from. */
export async function getChannelSource() {
  const { content } = await get<{ needPop?: boolean; data?: string[] } | null>('/origin/pop');
  return content;
}

/** The answer travels in the query. */
export const postChannelSource = ({ item }: { item?: string }) =>
  request({ path: '/origin/save', method: 'POST', params: { origin: item ?? '' } });

export const originQuestionnaireList = () => get<string[]>('/mini/originQuestionnaireList');

/** Whether the user still has to choose their interests. A failure counts as no. */
export async function getUserInterestTagStatus() {
  try {
    const { content } = await get<{ needPop?: boolean } | null>('/lumi-server/interest-tags/pop');
    return Boolean(content?.needPop);
  } catch {
    // The client has told the user; the home page goes on without the question.
    return false;
  }
}

export const queryGoodNews = (query: object) => post('/goodNews/queryDetail', query);
export const queryShareResult = (query: object) =>
  contentOr(get<object | null>('/goodNews/queryShareResult', query), {});
export const checkPopPic = () => contentOr(get('/goodNews/checkPopPic'), false);
export const queryAttentionOfficiaApi = () => get('/mini/queryAttentionOfficial');
export const addTimes = () => get('/ps/addTimes');
export const queryToken = () => get('/queryToken/getNum');
