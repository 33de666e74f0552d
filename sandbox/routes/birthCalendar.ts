/*
 * Answers for birth charts: the person's settings, the basic and detailed chart, the summary, the
 * posts that explain terms, and the check before a reading. Chart routes take the profile from
 * `birthOf`, which refuses if it is missing or has no date, and the way of reckoning from the
 * query, not from the stored settings. The check before a reading returns both of its messages at
 * once, and its flag tells whether the question is beyond the junior master.
 */
import type { BirthCalendarSettings, BirthPreCheck } from '#/api/birthCalendar';
import { isInDanger, whereHelpIs } from '#/lib/danger';
import { basicChart, detailedChart } from '../birth/charts';
import { hasDate } from '../birth/clock';
import { summaryOf } from '../birth/summary';
import { birthMasters, birthTopics } from '../data/birthMasters';
import { chartMasters } from '../data/chartMasters';
import { type Area, type Call, get, post, refuse } from '../server/area';

declare module '../server/state' {
  interface Person {
    /** How their birth charts are reckoned. */
    birthCalendar: BirthCalendarSettings;
  }
}

/** Counsellors see the charts of their customers, everybody else only their own profiles'. */
function birthOf({ person, state, query }: Call) {
  // User type 1 searches its own profiles only. For others their own come first, and `find` stops
  // at the first match. A missing id becomes NaN, which equals no id, and is refused like a
  // deleted profile.
  const owners = person.userType === 1 ? [person] : [person, ...state.people];
  const profile = owners
    .flatMap(({ profiles }) => profiles)
    .find(({ id }) => id === Number(query.profileId));
  if (!profile) refuse('档案不存在或已删除');
  if (!hasDate(profile)) refuse('请先在档案里填写出生日期');
  return profile;
}

/** Whatever comes in a query is a text, "false" too. */
const isTrue = (flag: unknown) => String(flag) === 'true';

/**
 * A flag that is missing from the query counts as false, since only the text "true" is true.
 */
const reckoning = ({ query }: Call) => ({
  trueSolarTime: isTrue(query.trueSolarTime),
  lateZiHour: isTrue(query.lateZiHour),
});

/** What the first master leaves to the second. */
const needsSenior = /大运|流年|流月|择日|择时|起名|改名|风水/;
/** Both of them see one chart only. */
const isAboutTwo = /合婚|合盘|般配|(?<!其)他|她|我们/;

/**
 * Danger is looked at first, and then the reply is the place to find help and nothing else.
 * Otherwise a question about two people is pointed to the pair master. The lookbehind in
 * `isAboutTwo` keeps 其他 ("other") from counting as 他 ("he"): 我和他 matches, 其他问题 does not.
 */
function acceptanceOf(question: string) {
  if (isInDanger(question)) return whereHelpIs;
  const matter = isAboutTwo.test(question)
    ? `两个人合不合适，${chartMasters.pair.nickname}会把两张星盘放在一起看。我能说的，是你自己的这一半。`
    : '好的，我会从你的四柱和五行来看这件事。';
  return `${matter}先确认一下你的出生信息，好吗？`;
}

export const birthCalendar: Area = {
  person: () => ({
    birthCalendar: { trueSolarTime: true, lateZiHour: false, flowingMonth: true },
  }),
  routes: [
    get('/lumi-server/birth-calendar/settings/query', ({ person }) => person.birthCalendar),
    post<Partial<BirthCalendarSettings>>(
      '/lumi-server/birth-calendar/settings/update',
      ({ person, body }) => {
        // The settings are replaced as a whole. A flag left out of the body is stored as false and
        // does not keep its old value.
        person.birthCalendar = {
          trueSolarTime: isTrue(body.trueSolarTime),
          lateZiHour: isTrue(body.lateZiHour),
          flowingMonth: isTrue(body.flowingMonth),
        };
        return true;
      },
    ),

    get('/lumi-server/birth-calendar/basic-chart', (call) =>
      basicChart(birthOf(call), reckoning(call)),
    ),
    get('/lumi-server/birth-calendar/detailed-chart', (call) =>
      detailedChart(birthOf(call), reckoning(call)),
    ),
    get('/lumi-server/birth-calendar/homepage', (call) => summaryOf(birthOf(call))),

    get('/lumi-server/birth-calendar/get-postId-by-text', ({ state, query }) => {
      // Only an exact title on the shelf of terms matches; other posts with the same title are
      // passed over.
      const post = state.world.communityPosts.find(
        ({ shelf, title }) => shelf === 'term' && title === query.text,
      );
      return post?.postId ?? refuse('暂时没有这个词的介绍');
    }),
    post('/lumi-server/birth-calendar/hotTopic', () => birthTopics),

    post<{ masterInfoId?: number; question?: string }>(
      '/birth/pre/check',
      ({ body: { masterInfoId, question = '' } }): BirthPreCheck['content'] => ({
        out_scope_flag:
          Number(masterInfoId) === birthMasters.junior.masterId && needsSenior.test(question),
        out_scope_msg: `这个问题要连着大运流年一起看，${birthMasters.senior.nickname}比我更拿手。你也可以让我先从你自己的命盘说起。`,
        non_out_scope_msg: acceptanceOf(question),
      }),
    ),
  ],
};
