import { accounts } from '../world/people';
import type { Review } from '../world/reviews';

/** Reviews of every kind: with words, with tags, with both and with neither. */
const said: [score: number, tags: string[], content: string][] = [
  [
    5,
    ['很有耐心', '分析透彻'],
    '本来只想问他还会不会回来，聊完才发现我更在意的是自己有没有被好好对待。心里踏实多了。',
  ],
  [5, ['温柔亲切'], '半夜情绪很差，老师一直没有催我，等我哭完才慢慢讲。'],
  [4.5, [], '给的建议很具体，第二天就照着和领导谈了一次，比想象中顺利。'],
  [5, ['思路清晰', '很有帮助'], ''],
  [4, [], ''],
  [5, ['分析透彻'], '第三次来了。不会只拣好听的说，这一点最难得。'],
  [3.5, [], '内容不错，就是排队等了挺久，时间有点不够用。'],
  [5, [], '把一团乱麻理成了三件事，我知道先做哪一件了。'],
  [4.5, ['很有耐心'], '问了很多细碎的问题，每一个都认真回答了。'],
  [5, ['很有帮助'], '和妈妈冷战了两个月，今天终于打了那通电话。谢谢你。'],
  [5, ['温柔亲切', '思路清晰'], '声音很让人安心，讲得也明白，完全不懂的人也听得懂。'],
  [4, ['思路清晰'], '有些地方还要自己再想想，不过方向清楚了。'],
  [5, [], '没有替我做决定，但我挂断的时候已经有答案了。'],
  [4.5, ['分析透彻'], '说中了我一直不肯承认的那部分。'],
  [5, [], '朋友推荐来的，值得。'],
  [5, ['很有帮助'], '回来还愿：那份犹豫了很久的工作，我去了，目前很喜欢。'],
  [4.5, [], '第一次连麦有点紧张，聊了两句就放松了。'],
];

/** Evaluations of answers come on top of these. 知夏老师 still waits for her first. */
const counts: Record<string, number> = {
  200004: 42,
  200010: 16,
  200021: 17,
  200022: 12,
  200023: 8,
  200024: 14,
  200025: 17,
  200026: 9,
  200027: 5,
  200028: 3,
  200029: 11,
};

const authors = accounts.filter(({ userId }) => /^1000[3-6]\d$/.test(userId));
const hour = 3_600_000;

/** What was said of each counsellor before the sandbox began; the oldest first. */
export const earlierReviews = (): Review[] =>
  Object.entries(counts)
    .flatMap(([counsellorId, length], turn) =>
      Array.from({ length }, (_, place): Review => {
        const [score, tags, content] = said[(place + 3 * turn) % said.length]!;
        return {
          counsellorId,
          authorId: authors[(7 * place + turn) % authors.length]!.userId,
          isAnonymous: place % 5 === 2,
          score,
          tags,
          content,
          createdAt: Date.now() - Math.round((30 + turn + place * 49.37) * hour),
        };
      }),
    )
    .sort((one, other) => one.createdAt - other.createdAt);
