/*
 * Picks the ready-made sentences that played readers and authors say. The kind of post or comment
 * selects a list, and an id selects the sentence, so the same input gives the same words.
 */
import { PostType } from '#/api/postCodes';
import { isInDanger, whereHelpIs } from '#/lib/danger';
import { type Comment, isTreeHole, type Post } from '../world/posts';

/**
 * Needs a non-empty list. Seed 10001 with three choices leaves 2, the third.
 */
export const oneOf = <Choice>(choices: Choice[], seed: number) => choices[seed % choices.length]!;

function remarksFor(post: Post) {
  // Comes first and as the sole choice, so no seed can put small talk under such a post.
  if (isInDanger(`${post.title}\n${post.content}`)) return [whereHelpIs];
  if (isTreeHole(post))
    return [
      '说出来就已经很勇敢了，抱抱你。',
      '我在这里听着呢，慢慢来。',
      '你不是一个人，今晚早点休息。',
    ];
  if (post.type === PostType.QUESTION)
    return ['我也想过同样的问题，陪你等老师来解。', '不管答案是什么，先照顾好自己。'];
  if (post.vote) return ['投了一票，好奇大家都怎么选。', '犹豫了半天才选好，等结果。'];
  if (post.imageUrls.length) return ['图很好看，心情都跟着好起来了。', '喜欢第一张，谢谢分享。'];
  return ['读完心里静了一会儿，谢谢你写下来。', '很有同感，期待你的下一条。'];
}

/** What a played reader says under a new post. */
export const remarkOn = (post: Post) => oneOf(remarksFor(post), post.postId);

function thanks(post: Post, { content }: Comment) {
  if (isInDanger(content)) return [whereHelpIs];
  if (isTreeHole(post)) return ['谢谢你，陌生人。', '被人听见的感觉真好，谢谢。'];
  // Matches anywhere in the comment, not just at its end.
  if (/[?？吗]/.test(content)) return ['问得好，我想一想，下一篇认真写给你。'];
  return ['谢谢你认真读完，也祝你今天顺心。', '看到你的留言很开心，常来聊聊。'];
}

/** What a played author answers. */
export const thanksFor = (post: Post, comment: Comment) => oneOf(thanks(post, comment), comment.id);
