/*
 * Creates and shows reports with a portrait of the partner to come. A report is stored unpaid on a
 * copy of the chosen profile, and once paidAt is set its stage follows from the clock at each
 * request, with no timer and no stored status. The detail therefore fills up as the client asks
 * again: first the bare status, then the texts, then the picture. The list shows paid reports
 * only, newest first.
 */
import type {
  LovePortraitReport,
  LovePortraitReportEntry,
  RecommendedLives,
} from '#/api/lovePortrait';
import { type LovePortrait, lovePortraitGoods, lovePortraitOf } from '../goods/lovePortrait';
import { partnerOf } from '../readings/lovePortrait';
import { openLives } from '../rooms/records';
import { type Area, get, post, refuse } from '../server/area';
import type { Person } from '../server/state';
import { birthOfProfile } from '../sky/birth';
import { usableCoupons } from '../world/coupons';
import { minuteOf } from '../world/ledger';
import { listed } from './orders';
import { ownProfile } from './profiles';

/**
 * The order of the numbers matters, since detailOf compares them with <.
 */
const Status = { UNPAID: 1, WRITING: 2, PAINTING: 3, FINISHED: 4, FAILED: 5 };
/** Each of the two stages takes this long. */
const STAGE = 4000;

function statusOf({ paidAt, hasFailed }: LovePortrait) {
  // Unpaid is settled first, as the age below needs a paidAt. With stages of 4 seconds, a report
  // paid 3 seconds ago is WRITING, at 5 it is PAINTING, and from 8 on FINISHED.
  if (!paidAt) return Status.UNPAID;
  if (hasFailed) return Status.FAILED;
  const age = Date.now() - paidAt;
  if (age < STAGE) return Status.WRITING;
  return age < 2 * STAGE ? Status.PAINTING : Status.FINISHED;
}

const own = (person: Person, id: unknown) => lovePortraitOf(person, id) ?? refuse('报告不存在');

function detailOf(portrait: LovePortrait): LovePortraitReport {
  const reportStatus = statusOf(portrait);
  // Holds back everything for UNPAID and WRITING. FAILED is 5 and passes, so a failed report still
  // gets its texts, with an empty image.
  if (reportStatus < Status.PAINTING) return { reportStatus };
  const { profile, partnerGender, tagStyle = '' } = portrait;
  // The assertion holds because create refuses a profile without a usable birth. The image is
  // split off from the texts so that spreading them cannot give it away before FINISHED.
  const { image, ...texts } = partnerOf(birthOfProfile(profile)!, partnerGender);
  return {
    ...texts,
    reportStatus,
    image: reportStatus === Status.FINISHED ? image : '',
    nickname: profile.nickname,
    profileAvatar: profile.profileAvatar,
    tagStyle,
  };
}

const questions = [
  '我什么时候会遇见TA？',
  '现在这个人是TA吗？',
  '怎样让TA注意到我？',
  '我们能走到结婚吗？',
  '我该主动还是等待？',
  '怎样放下上一段感情？',
];

export const lovePortrait: Area = {
  person: () => ({ lovePortraits: [] }),
  routes: [
    post('/order/queryGoodsByRightType', (call) => {
      if (call.body.rightType !== '20003') refuse('商品不存在');
      return listed(call, [lovePortraitGoods]).goodsDetailList?.[0];
    }),
    post('/love/image/create', ({ state, person, body: { profileId, partnerGender } }) => {
      // A deep copy, so that editing or clearing the profile later changes no report made from it.
      const profile = structuredClone(ownProfile(person, profileId));
      if (!birthOfProfile(profile)) refuse('请先补全档案的出生日期');
      if (partnerGender !== 1 && partnerGender !== 2) refuse('请选择TA的性别');
      const reportId = state.nextId();
      // Without paidAt the report counts as UNPAID and stays off the list, though its detail can
      // already be asked for by id.
      person.lovePortraits.push({ reportId, profile, partnerGender });
      return { reportId };
    }),
    post('/love/image/reportList', ({ person }) =>
      person.lovePortraits
        .toReversed()
        .flatMap(({ reportId, profile, paidAt }): LovePortraitReportEntry[] =>
          paidAt
            ? [
                {
                  reportId,
                  nickname: profile.nickname,
                  profileAvatar: profile.profileAvatar,
                  profileRelationName: profile.profileRelationName,
                  birthDay: profile.birthdayStr,
                  birthTime: profile.birthTimeStr,
                  birthPlace: profile.birthplace,
                  updateTime: minuteOf(paidAt),
                },
              ]
            : [],
        ),
    ),
    post('/love/image/detail', ({ person, body }) => detailOf(own(person, body.reportId))),
    post('/love/image/updateTagStyle', ({ person, body }) => {
      own(person, body.reportId).tagStyle = String(body.tagStyle ?? '');
      return true;
    }),
    get('/love/image/getQuestion', () => questions),
    post('/lumi-live/love/image/recommended/live', ({ state, person }): RecommendedLives => {
      const [coupon] = usableCoupons(person);
      // Lives with isPlayed set come first, because false sorts as 0 before 1. The sort is stable,
      // so each group keeps the order openLives gave it.
      const liveList = openLives(state)
        .toSorted((one, other) => Number(!one.isPlayed) - Number(!other.isPlayed))
        .map(({ liveId, title, hostId }) => {
          const { avatar, nickname } = state.byId(hostId)!;
          return { liveId, title, avatar, nickname };
        });
      // The seconds are those of the first usable coupon, not a sum over several; without one they
      // are 0.
      return { liveList, hasCoupon: Boolean(coupon), freeMicroSeconds: coupon?.seconds ?? 0 };
    }),
  ],
};
