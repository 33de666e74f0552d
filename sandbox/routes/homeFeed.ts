/*
 * Fills the lower home page with banners, sample questions and a card about the community. The
 * questions are fixed and the banners nearly so; the card is counted anew on each call from the
 * posts this visitor is shown.
 */
import type { CommunityCard, HomeBanner } from '#/api/home';
import { type Area, get } from '../server/area';
import { pageLink, webPage } from '../world/links';
import { feedPosts, isTreeHole, likeCount, writerOf } from '../world/posts';

const questions = [
  '他最近为什么忽冷忽热？',
  '今年适合换工作吗？',
  '我们还有机会复合吗？',
  '我的正缘何时出现？',
  '这次考试能顺利吗？',
  '下半年财运怎么样？',
];

const banner = (name: string, jumpUrl: string): HomeBanner => ({
  pic: `/pictures/home/banner/${name}.svg`,
  jumpUrl,
});

export const homeFeed: Area = {
  routes: [
    get('/mini/recommend', ({ headers }) => ({
      recommendTopicList: [
        banner('pair', pageLink('Explore', { activeTab: 'combin' })),
        banner('live', 'cglumiAction://custom?method=jumpLiveRandom'),
        banner('guide', webPage(headers.host, '/astrolabe-guide_v2.html')),
      ],
    })),

    get('/live-question/homepage/question', () => questions),

    get('/lumi-community/community/home-card', ({ state, visitor }): CommunityCard => {
      // Tree-hole posts drop out here, before both the count and the faces. Each remaining post
      // counts one plus its likes, so two posts with 3 and 0 likes give 5. Writers without a
      // picture are skipped, and repeats go before the cut to three, so one busy writer can't fill
      // the card.
      const posts = feedPosts(state, visitor).filter((post) => !isTreeHole(post));
      const avatars = posts.flatMap((post) => writerOf(state, visitor, post).avatar || []);
      return {
        cardName: '同好交流',
        discussNum: posts.reduce((sum, post) => sum + 1 + likeCount(post), 0),
        avatars: [...new Set(avatars)].slice(0, 3),
      };
    }),
  ],
};
