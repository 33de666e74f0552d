/*
 * Supplies the wording for writing a post: the chooser between kinds, the texts of the editor and
 * questions to start from. The texts are fixed, but topics are kept by name, and `prefillOf` looks
 * them up in the state at each call, so they come out as the state has them then.
 */
import type { PostTopic, ReleasePrefill } from '#/api/community';
import { PostType, VisibilityState } from '#/api/postCodes';
import type { CommunityReleaseConfig } from '#/api/posts';
import { refuse } from '../server/area';
import type { State } from '../server/state';
import { type Topic, topicById } from '../world/posts';
import { type TopicName, topicIdOf } from './topics';

export const chooserWords: CommunityReleaseConfig = {
  title: '在璐米 看见自己',
  subtitle: '每一种心情，都有人懂',
  secretTreeHole: { title: '秘密树洞', content: '打开秘密世界，尽情倾诉心事', url: '' },
  askHelp: { title: '问问大家', content: '免费分析星图卡牌', url: '/pictures/publish/ask.svg' },
  dynamics: { title: '发动态', content: '记录点滴灵感', url: '/pictures/publish/write.svg' },
};

/**
 * Topics are names here in place of the records that the answer needs, hence the Omit. Only the
 * plain post offers a choice of visibility.
 */
const prefills: Record<number, Omit<ReleasePrefill, 'topics'> & { topics: TopicName[] }> = {
  [PostType.ANONYMOUS]: {
    title: '秘密树洞',
    content: '这里只显示化名。别写下真实姓名和联系方式，保护好自己。',
    topics: ['unsaid'],
    userPostCiphertext: {
      titleCiphertext: '给心事起个名字（选填）',
      contentCiphertext: '那些不知道该对谁说的话，就放在这里吧。',
    },
  },
  [PostType.QUESTION]: {
    title: '问问大家',
    content: '附上卡牌、星图或生辰，更容易得到咨询师的解读。',
    topics: ['love', 'work', 'daily', 'chart', 'pillars'],
    userPostCiphertext: {
      titleCiphertext: '用一句话写下你的问题',
      contentCiphertext: '说说事情的经过，和你现在最在意的是什么。写得越具体，回答越贴近你。',
    },
  },
  [PostType.DYNAMIC]: {
    title: '发动态',
    content: '真诚地分享，友善地交流。',
    topics: ['life', 'joy', 'sky', 'daily', 'wish'],
    visibility: [
      { visibilityId: VisibilityState.PUBLIC, visibilityDesc: '公开可见' },
      { visibilityId: VisibilityState.FANS_ONLY, visibilityDesc: '仅粉丝可见' },
      { visibilityId: VisibilityState.PRIVATE, visibilityDesc: '仅自己可见' },
    ],
    userPostCiphertext: {
      titleCiphertext: '加个标题（选填）',
      contentCiphertext: '此刻在想什么？一张牌、一片云、一点小心情，都可以记下来。',
    },
  },
};

/**
 * Picks the three fields that the answer has, so whatever else a Topic holds stays behind.
 */
export const topicOf = ({ topicId, title, desc }: Topic): PostTopic => ({ topicId, title, desc });

export function prefillOf(state: State, type: number): ReleasePrefill {
  // A type without an entry goes to `refuse` instead of being read as undefined.
  const { topics, ...texts } = prefills[type] ?? refuse('没有这种帖子');
  // A topic that the state lacks adds an empty array and so drops out: five names with one unknown
  // give four topics, still in order.
  const known = topics.flatMap((name) => topicById(state, topicIdOf(name)) ?? []);
  return { ...texts, topics: known.map(topicOf) };
}

/** By tool. Each fits into a title. */
export const suggestedQuestions: Record<number, string[]> = {
  1: ['他现在对我是什么想法？', '我该不该换工作？', '这段感情还有机会吗？', '这次考试会顺利吗？'],
  2: ['我适合什么样的工作？', '我在感情里最需要什么？', '我的天赋在哪里？', '我为什么总是想太多？'],
  3: ['我们合适吗？', '我们为什么总是吵架？', '这段关系能走多远？', '我们适合一起做事吗？'],
  4: ['我的正缘什么时候来？', '明年的事业运怎么样？', '我适合创业吗？', '我的五行需要补什么？'],
};
