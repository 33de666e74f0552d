/*
 * Answers a user's counts of posts, follows and fans, some banners, a registration link, and the
 * state of answers to their questions. Counting the unread answers and marking them as read go
 * through the same filter, so the two agree on what is unread.
 */
import type { MineBanner, UserStat } from '#/api/mine';
import { type Area, type Call, get } from '../server/area';
import { fansNum, followedBy } from '../world/follows';
import { pageLink } from '../world/links';
import { postCounts } from '../world/posts';
import { isAnswered } from '../world/questions';

const banner = (name: string, linkUrl: string): MineBanner => ({
  imageUrl: `/pictures/mine/banner/${name}.svg`,
  linkUrl,
});

/**
 * Gives the question objects of the shared world, not copies; marking them as read depends on
 * that.
 */
const unreadAnswers = ({ state, person }: Call) =>
  state.world.questions.filter(
    (question) =>
      question.askerId === person.userId &&
      isAnswered(question) &&
      !question.isAnswerRead &&
      !question.isDeleted,
  );

export const mine: Area = {
  routes: [
    get(
      '/lumi-user/user/stat/v2',
      ({ state, person }): UserStat => ({
        ...postCounts(state, person, person.userId),
        followNum: followedBy(state, person).length,
        fansNum: fansNum(state, person),
      }),
    ),

    get('/banner/get', () => [
      banner('checkIn', pageLink('MindfulnessCheckIn')),
      banner('chart', pageLink('TarotSession', { masterId: '5', needProfilesNum: '1' })),
      banner('motto', ''),
    ]),

    get('/live-question/my/answer/unread', (call) => unreadAnswers(call).length),
    get('/live-question/my/answer/read', (call) => {
      // The filter has built its own array before the loop starts, so setting the flag cannot make
      // it skip a question. The count is 0 afterwards.
      for (const question of unreadAnswers(call)) question.isAnswerRead = true;
      return true;
    }),

    // Within a link, the picture's address is not given its host on the way out.
    get('/lumi-master/registration/page', ({ headers }) =>
      pageLink('BecomeTalent', { qrcode: `http://${headers.host}/pictures/mine/registration.svg` }),
    ),
  ],
};
