/*
 * Builds the reader's message list and, on the way, adds the likes, favourites and comments it
 * speaks of to the given posts and comments. `mark`, `write` and `likeComment` each change that
 * data and then report through `tell`; follows are only told. The posts have to be seeded first,
 * as some are looked up by title.
 */
import { type Comment, isTreeHole, newPost, type Post } from '../world/posts';
import { addressed, type Deed, type Message } from './messages';
import { idOf } from './seeds';

const minute = 60_000;
const day = 24 * 60 * minute;

const admirers = '晚风 橘子海 鹿鸣 青禾 苏叶 云朵 木棉 一禾 望舒 栗子 初七'.split(' ');

/**
 * What 小满 has heard of, oldest first. The likes and comments behind it are added to the seeded
 * ones, with a post and a comment that she has deleted since.
 */
export function seedMessages(posts: Post[], comments: Comment[]): Message[] {
  const me = idOf('小满');
  const messages: Omit<Message, 'id'>[] = [];
  const tell = (actorId: string, at: number, deed: Deed) =>
    messages.push({ ...addressed(deed), actorId, at });
  const postOf = (id: number) => posts.find(({ postId }) => postId === id)!;

  // Must run before `write` adds its comments: those are told as they are written and would be
  // told twice.
  for (const comment of comments) {
    const post = postOf(comment.postId);
    if (post.authorId === me && comment.authorId !== me && !comment.parentId)
      tell(comment.authorId, comment.createdAt, { kind: 'comment', post, comment });
  }

  function mark(name: string, kind: 'like' | 'favorite', post: Post, after: number) {
    const [userId, at] = [idOf(name), post.createdAt + after * minute];
    const [marks, others] =
      kind === 'like'
        ? (['likedBy', 'otherLikes'] as const)
        : (['savedBy', 'otherFavorites'] as const);
    post[marks].push({ userId, at });
    // A named mark takes the place of an unnamed one, so the total stays: 23 others become 22 and
    // one name. At 0 it stays 0.
    post[others] = Math.max(0, post[others] - 1);
    tell(userId, at, { kind, post });
  }

  // Between the ids of the other seeded comments and those that the state gives out.
  let lastId = 900;
  // Threads have two levels. `again` answers comment 903, whose parent is 902, so it gets 902 as
  // parent too and names the writer of 903 in `toUserId`. An answer to 902 itself names nobody.
  function write(name: string, post: Post, after: number, content: string, answered?: Comment) {
    lastId += 1;
    const comment: Comment = {
      id: lastId,
      postId: post.postId,
      parentId: answered ? answered.parentId || answered.id : 0,
      toUserId: answered?.parentId ? answered.authorId : undefined,
      authorId: idOf(name),
      content,
      picture: '',
      createdAt: post.createdAt + after * minute,
      likedBy: [],
      isDelete: false,
    };
    comments.push(comment);
    if ((answered ?? post).authorId === me && comment.authorId !== me)
      tell(comment.authorId, comment.createdAt, { kind: 'comment', post, comment, answered });
    return comment;
  }

  // Tells without asking whose comment it is, so it is called only for those by 小满.
  function likeComment(name: string, comment: Comment) {
    comment.likedBy.push(idOf(name));
    tell(idOf(name), comment.createdAt + 6 * minute, { kind: 'likeComment', comment });
  }

  const liked = posts.filter((post) => post.authorId === me && post.otherLikes > 20);
  for (const [place, post] of liked.slice(0, 7).entries()) {
    // Three neighbours for each post, going round the 11 names: place 3 takes 9, 10 and 0.
    const name = (nth: number) => admirers[(place * 3 + nth) % admirers.length]!;
    mark(name(0), 'like', post, 12);
    mark(name(1), isTreeHole(post) ? 'like' : 'favorite', post, 47);
    mark(name(2), 'like', post, 95);
  }

  const gone = newPost({
    postId: 10_201,
    authorId: me,
    content: '有点想换个发型。',
    createdAt: Date.now() - day,
    isDelete: true,
  });
  posts.push(gone);
  mark('半糖', 'favorite', gone, 20);
  write('半糖', gone, 22, '短发！一定很适合你。');

  const moon = posts.find(({ title }) => title.startsWith('月亮落在十二宫'))!;
  const mine = write('小满', moon, 3, '我也是，热闹完总要一个人走一段路才缓得过来。');
  likeComment('林间', mine);
  const answer = write('林间', moon, 14, '对，就是这种感觉，像在给自己充电。', mine);
  const again = write('小满', moon, 21, '那就理直气壮地独处吧。', answer);
  likeComment('清和', again);
  write('望舒', moon, 38, '十二宫的月亮需要一间自己的屋子，这不是孤僻。', again);

  const habits = posts.find(({ title }) => title === '睡前的小仪式')!;
  const withdrawn = write('小满', habits, 30, '刷手机算吗？');
  withdrawn.isDelete = true;
  likeComment('橘子海', withdrawn);

  // The follows lie 8.1, 4.5 and 0.9 days back.
  for (const [place, fanId] of ['100031', '100043', idOf('子墨')].entries())
    tell(fanId, Date.now() - (9 - place * 4) * day * 0.9, { kind: 'follow', followedId: me });

  comments.sort((one, other) => one.createdAt - other.createdAt);
  // Ids are given after sorting, so that they rise with time.
  return messages
    .sort((one, other) => one.at - other.at)
    .map((message, place) => ({ id: 1 + place, ...message }));
}
