/*
 * Builds the public page of a counsellor, the state of their live room, their reviews and the
 * newest order that the caller has not rated. An id is looked up first among the consultants from
 * the data and then among the persons of the state, and both kinds of page share the form
 * `CounselorDetail`. The page counts its reviews with the same `reviewsOf` that feeds the review
 * list, so the two agree. Nothing is cached here: each request reads the present state.
 */
import type {
  CounselorDetail,
  EvaluationItem,
  EvaluationPage,
  PendingEvaluation,
} from '#/api/counsellorPage';
import type { LiveConsultInfo } from '#/api/live';
import type { MasterInfo } from '#/api/masters';
import { consultantById } from '../data/consultants';
import { questionsByField, scenePicture, staffNotesOn } from '../data/counsellorPages';
import { ANONYMOUS, openLiveOf, PUBLIC, totalSeconds } from '../rooms/records';
import { roomOf } from '../rooms/room';
import { type Area, get } from '../server/area';
import { numberedPage } from '../server/paging';
import type { Person, State } from '../server/state';
import { sunSignOn } from '../sky/signOf';
import { usableCoupons } from '../world/coupons';
import { fansNum } from '../world/follows';
import { minuteOf } from '../world/ledger';
import { imAccount } from '../world/login';
import { genderOf } from '../world/people';
import { type Review, unratedOf } from '../world/reviews';

const fieldInfos = (fields: string[]) =>
  fields.map((field) => ({ field, fieldPic: `/pictures/counsellor/field/${field}.svg` }));

/** Those of links and products, and those of answers; newest first. */
function reviewsOf({ world }: State, userId: unknown): Review[] {
  // Rated answers are brought into the form of a `Review`, so that both sources can be sorted and
  // shown alike. `flatMap` drops the empty arrays, so a question without a rating or a counsellor
  // adds nothing.
  const ofAnswers = world.questions.flatMap(({ counsellorId, askerId, evaluation }) => {
    if (!evaluation || !counsellorId) return [];
    const { rating: score, comments: content, time: createdAt, tags, isAnonymous } = evaluation;
    return { counsellorId, authorId: askerId, isAnonymous, score, tags, content, createdAt };
  });
  // The spread and the filter make a new array, so sorting it does not reorder `world.reviews`.
  // Ids are compared strictly: a number would never match a stored text.
  return [...world.reviews, ...ofAnswers]
    .filter(({ counsellorId }) => counsellorId === userId)
    .sort((one, other) => other.createdAt - one.createdAt);
}

function listed(state: State, review: Review): EvaluationItem {
  // For an anonymous review the author is not even looked up, so neither name nor avatar can reach
  // the item. An author who is not found gets the same default name and picture.
  const author = review.isAnonymous ? undefined : state.byId(review.authorId);
  return {
    nickname: author?.nickname ?? '匿名用户',
    avatar: author?.avatar ?? '/pictures/user/avatar/default_avatar.png',
    createdAt: new Date(review.createdAt).toISOString(),
    score: review.score,
    evaluationTags: review.tags,
    evaluationContent: review.content,
  };
}

/**
 * Joins three sources: what the person presents, the staff notes kept under the user id, and
 * figures worked out from the state, such as fans, reviews and time served.
 */
function personsPage(state: State, counsellor: Person): CounselorDetail {
  const { userId, nickname, avatar, presented } = counsellor;
  const { introduce, schedule, fields } = presented;
  const notes = staffNotesOn(userId);
  // These links add to the service minutes from the notes. Rounding down happens once, on the
  // total: 150 seconds add 2 minutes.
  const links = state.world.links.filter(({ hostId }) => hostId === userId);
  return {
    aiState: 0,
    nickname,
    avatar,
    gender: genderOf(counsellor),
    counselorLevelName: presented.level ?? '',
    constellation: sunSignOn(counsellor.birthday),
    mbti: notes.mbti,
    carouselImage: introduce.carouselImage,
    voiceUrl: introduce.voiceUrl,
    voiceTime: introduce.voiceTime,
    introduceDetailed: introduce.introduceDetailed || introduce.introduceBrief,
    skills: presented.skills,
    styles: notes.styles,
    fieldInfos: fieldInfos(fields),
    certificateInformations: notes.certificates,
    fansNum: fansNum(state, counsellor),
    durationEmployment: notes.years,
    serviceDuration: notes.minutes + Math.floor(totalSeconds(links) / 60),
    score: presented.score,
    evaluateCount: reviewsOf(state, userId).length,
    openMicPrice: presented.publicPrice,
    anonymousMicPrice: presented.anonymousPrice,
    questionTips: fields
      .slice(0, 3)
      .map((title) => ({ title, content: questionsByField[title] ?? '' })),
    repeatDays: schedule?.repeatDaysList,
    onlineStartTime: schedule?.onlineStartTime,
    onlineEndTime: schedule?.onlineEndTime,
    onlineEndTimeSameDay: schedule?.sameDay,
  };
}

/** By `masterType`; the others read cards. */
const masterSkills: Record<number, string> = {
  3: '聊愈',
  5: '星图',
  27: '星图',
  28: '生辰',
  40: '生辰',
};
/**
 * Turns a number of people into minutes of service: 100 people count as 800 minutes.
 */
const MINUTES_A_TALK = 8;

function mastersPage(state: State, master: MasterInfo): CounselorDetail {
  // Converted to text because `reviewsOf` compares ids strictly, and the numeric form would leave
  // the page without its reviews.
  const userId = String(master.counselorUserId);
  return {
    aiState: 1,
    counselorTalkCard: master,
    nickname: master.nickname,
    avatar: master.avatar,
    gender: master.gender,
    carouselImage: [scenePicture(master.masterType === 3 ? 'dawn' : 'night')],
    introduceDetailed: master.describes,
    skills: [masterSkills[master.masterType] ?? '卡牌'],
    fieldInfos: fieldInfos(master.featureList ?? []),
    fansNum: fansNum(state, { userId }),
    durationEmployment: 1,
    serviceDuration: Number(master.numberOfPeople) * MINUTES_A_TALK,
    score: Number(master.score),
    evaluateCount: reviewsOf(state, userId).length,
  };
}

function roomNow(state: State, userId: unknown): LiveConsultInfo {
  const live = openLiveOf(state, userId);
  // Without an open live both states are 0 and no `liveId` is given.
  if (!live) return { liveStatus: 0, microphoneStatus: 0 };
  const { guest, isAnonymous } = roomOf(state, live);
  // An anonymous seat tells its type and leaves out the avatar, which only a public guest gets.
  // For an empty seat `guest &&` gives a falsy value, and spreading that below adds no field.
  const seat = isAnonymous
    ? { microphoneType: ANONYMOUS }
    : guest && { microphoneType: PUBLIC, microAvatar: guest.avatar };
  return { liveStatus: 1, liveId: live.liveId, microphoneStatus: guest ? 1 : 0, ...seat };
}

/**
 * Puts the caller's unrated links and products with this counsellor into one list. Type 1 is a
 * link and carries a `liveId`, type 2 is a product and carries an `outTradeNo`; the common `time`
 * lets both be sorted together.
 */
function newestUnrated(state: State, person: Person, masterUserId?: string) {
  const { links, products } = unratedOf(state, person);
  const ofLinks = links
    .filter(({ hostId }) => hostId === masterUserId)
    .map(({ liveId, type, startedAt }) => ({
      evaluateType: 1,
      liveId,
      userId: person.userId,
      masterUserId,
      title: type === ANONYMOUS ? '1v1匿名连麦' : '公开连麦',
      time: startedAt,
    }));
  const ofProducts = products
    .filter(({ counsellorId }) => counsellorId === masterUserId)
    .map(({ outTradeNo, title, paidAt }) => ({ evaluateType: 2, outTradeNo, title, time: paidAt }));
  // The first entry of an empty list is undefined, which the route turns into null.
  return [...ofLinks, ...ofProducts].sort((one, other) => other.time - one.time)[0];
}

/** What everybody can read about a counsellor. */
export const counsellorPage: Area = {
  routes: [
    get('/lumi-master/counselor/detailByUserId', ({ state, query }): CounselorDetail => {
      // Consultants from the data come first, so an id found there is never looked up among the
      // persons.
      const master = consultantById(query.userId);
      if (master) return mastersPage(state, master);
      const person = state.byId(query.userId);
      // A customer, an unknown id and a counsellor who is leaving all get the same answer, which
      // does not tell the cases apart.
      return person?.userType === 2 && !person.leaving
        ? personsPage(state, person)
        : { logout: true };
    }),

    get('/lumi-live/live/user/consult', ({ state, person, query }): LiveConsultInfo => {
      // Finds nobody for an id outside the persons of the state. The room is then still reported,
      // and `yxUserId` has no account to give.
      const counsellor = state.byId(query.userId);
      return {
        ...roomNow(state, query.userId),
        isFreeVoucher: Number(usableCoupons(person).length > 0),
        yxUserId: counsellor && imAccount(counsellor),
      };
    }),

    get('/lumi-master/consultant/evaluateList', ({ state, query }): EvaluationPage => {
      // Reviews are collected and sorted in full before the page is cut; only the rows of that
      // page are then turned into items.
      const { rows, pageNum, maxPageNum } = numberedPage(
        reviewsOf(state, query.consultantUserId),
        query,
      );
      return { evaluateList: rows.map((review) => listed(state, review)), pageNum, maxPageNum };
    }),

    get(
      '/lumi-master/consultant/queryUserHaveNotEvaluateOrder',
      ({ state, person, query }): PendingEvaluation | null => {
        const newest = newestUnrated(state, person, query.consultantUserId);
        if (!newest) return null;
        // `time` served the sorting and is no part of the answer, so it is taken out here and
        // returned in the form that `minuteOf` gives it.
        const { time, ...pending } = newest;
        return { ...pending, orderCreateTime: minuteOf(time) };
      },
    ),
  ],
};
