/*
 * Adds a long discussion to one seeded post, changing the given comments array in place. First
 * come the top-level comments, then the replies, which all hang from the first of them. Both go
 * through `write`, whose counter sets the id and the time alike, so the order of the calls is the
 * order of the thread.
 */
import type { Comment, Post } from '../world/posts';
import { view } from './drafts';
import { idOf } from './seeds';

const FIRST_LEVELS = 25;

/** Who wrote, what, and how many liked it. The first has the replies below. */
const said: [by: string, text: string, likes: number, picture?: string][] = [
  ['晚风', '去年抽到高塔的第二周就分手了。当时觉得天塌了，现在回头看，那座塔早就该倒。', 326],
  [
    '林间',
    '想认真说说我的经历。那份工作我做了六年，每天都在告诉自己再忍一忍就好了。抽到高塔那天我还松了口气，觉得不过是一张牌。一个月后部门解散，我在楼下坐了一下午，奇怪的是一滴眼泪也没有，只觉得肩膀很轻。后来我才明白，我怕的从来不是它倒下，而是要一直撑着它。',
    208,
  ],
  ['云朵', '那天抽完牌出门散步，正好看到这样的天。', 154, '雨后'],
  ['木棉', '“终于不用再费力撑着了”，这句话我要抄下来。', 97],
  ['夜航', '道理都懂，真抽到的时候还是睡不着。', 61],
  ['望舒', '补充一句：高塔的下一张就是星星。牌的顺序本身就是一种安慰。', 58],
  ['栗子', '连着三天抽到它，是不是该认真想想了。', 44],
  ['鹿鸣', '逆位的高塔呢？是不是说明还在硬撑？', 37],
  ['初七', '第一次听到有人把这张牌讲得这么温柔。', 33],
  ['苏叶', '我抽到之后只是家里的水管爆了，也算应验吧。', 29],
  ['一禾', '转给了正在难过的朋友，她说好受多了。', 24],
  ['半糖', '我是松了口气的那一派，好像终于有人替我说出来了。', 21],
  ['清和', '倒下的是塔，不是住在里面的人。', 19],
  ['橘子海', '想听老师讲讲宝剑十，那张我更怕。', 16],
  ['栗子', '收藏了，下次抽到再回来看一遍。', 12],
  ['鹿鸣', '问学业抽到高塔，后来换了专业，现在很喜欢。', 11],
  ['初七', '原来害怕也是因为心里早有答案。', 9],
  ['苏叶', '牌面上的闪电，现在看倒像是一盏灯。', 7],
  ['一禾', '投完票才发现，和我一样的人这么多。', 6],
  ['半糖', '深夜看到这条，刚刚好。', 4],
  ['云朵', '搬家前抽到过，果然是连根拔起的一年。', 3],
  ['木棉', '给自己一点时间，废墟上也会长草的。', 2],
  ['晚风', '期待这个系列的下一篇。', 1],
  ['林间', '今天的日签也是它，先深呼吸。', 0],
  ['橘子海', '谢谢老师，安心了一些。', 0],
];

/** Who wrote, what, and whom of the others it answers. */
const replies: [by: string, text: string, to?: string][] = [
  ['青禾', '能这样回头看，说明你已经走出很远了。'],
  ['栗子', '想问问你用了多久才缓过来？'],
  ['晚风', '差不多半年，前两个月最难。', '栗子'],
  ['栗子', '我才第三周，谢谢你告诉我。', '晚风'],
  ['云朵', '抱抱，第三周真的很难熬。', '栗子'],
  ['鹿鸣', '我也是分开以后才睡得着觉。'],
  ['木棉', '那段时间是怎么过来的？'],
  ['晚风', '按时吃饭，每天出门走一走，别的都不强求。', '木棉'],
  ['初七', '按时吃饭这一条太重要了。', '晚风'],
  ['苏叶', '看哭了，像在说我。'],
  ['望舒', '难过有它自己的节奏，不用催它。', '苏叶'],
  ['一禾', '现在的你一定轻松多了。'],
  ['晚风', '是的，还养了一只猫。', '一禾'],
  ['半糖', '这是最好的结局。', '晚风'],
];

/** Fills up the comments under 青禾's post about the tower. They have the ids from 701. */
export function seedDiscussion(posts: Post[], comments: Comment[]) {
  // The post must be seeded before this runs, with a title that still starts this way; otherwise
  // the next line fails on undefined.
  const post = posts.find(({ title }) => title.startsWith('抽到“高塔”'))!;
  // Counts towards FIRST_LEVELS: with 2 comments present, 23 are written as 701 to 723, and the 14
  // replies take 724 to 737.
  const present = comments.filter(({ postId }) => postId === post.postId).length;
  let written = 0;
  function write(by: string, content: string, more: Partial<Comment>) {
    // The ids must stay below 901, where the comments of `seedMessages` begin.
    written += 1;
    const comment: Comment = {
      id: 700 + written,
      postId: post.postId,
      parentId: 0,
      authorId: idOf(by),
      content,
      picture: '',
      // Before those that the post has already: its card shows the newest.
      createdAt: post.createdAt + written * 13_000,
      likedBy: [],
      isDelete: false,
      ...more,
    };
    comments.push(comment);
    return comment;
  }

  // The fourth is picked out to be liked by the post's author.
  const [first, , , quoted] = said
    .slice(0, FIRST_LEVELS - present)
    .map(([by, text, otherLikes, picture]) =>
      write(by, text, { otherLikes, picture: picture ? view(picture) : '' }),
    );
  quoted!.likedBy.push(post.authorId);
  // The shift halves the likes from reply to reply: 42, 21, 10, 5, 2, 1, then 0.
  for (const [place, [by, text, to]] of replies.entries())
    write(by, text, { parentId: first!.id, toUserId: to && idOf(to), otherLikes: 42 >> place });
  comments.sort((one, other) => one.createdAt - other.createdAt);
}
