/*
 * Builds what a master shows before anything is asked: a greeting and questions to tap. The type
 * of the master gives the manner, and earlier talks decide between an introduction and a short
 * welcome back. A chosen topic or spread then changes the greeting and the suggestions. For the
 * suggestions a spread goes before a topic, and a topic before the master's own questions.
 */
import type { MasterInfo, TalkConfig } from '#/api/masters';
import { isHealer } from '../data/allMasters';
import { birthTopics } from '../data/birthMasters';
import { masterCard } from '../data/chartMasters';
import { type Spread, spreadById } from '../data/tarot/spreads';
import { topics } from '../data/tarot/topics';
import type { Person } from '../server/state';
import { aboutSpread } from './composers/tarot';
import { hasQuestion, talksWith } from './store';
import { subjectNameOf, subjectOf, subjects } from './subjects';

/**
 * `hello` is said only at a first meeting, `invites` also on later visits. `questions` are offered
 * when neither a topic nor a spread was chosen.
 */
interface Manner {
  hello: string;
  invites: string;
  questions: string[];
}

/** By the type of the master. */
const manners: Record<number, Manner> = {
  1: {
    hello: '很高兴遇见你。',
    invites: '把心里的事慢慢说给我听，我们再一起看看牌怎么回应。',
    questions: ['我最近的感情运势怎么样？', '今天我需要留意什么？', '这份工作适合我吗？'],
  },
  2: {
    hello: '我说话直，但每一句都有牌面作依据。',
    invites: '说说你的处境，越具体越好，我来为你挑牌阵。',
    questions: [
      '留下还是离开，哪条路更适合我？',
      '对方心里是怎么想的？',
      '我的事业下一步该怎么走？',
    ],
  },
  3: {
    hello: '在这里说什么都可以，我不会评判你。',
    invites:
      '此刻的你，心情怎么样？想到哪里就说到哪里，我在听。要是难受到想伤害自己，12356随时有人接。',
    questions: ['最近有点累', '有件事一直放在心里', '想分享一件开心的事'],
  },
  5: {
    hello: '你出生那一刻的天空，藏着很多关于你的线索。',
    invites: '选好档案，告诉我你想了解自己的哪一面。',
    questions: ['我的性格里最大的优势是什么？', '我适合做什么样的工作？', '我在感情里需要什么？'],
  },
  27: {
    hello: '一个人的运势，两个人的缘分，都可以问我。',
    invites: '选好档案，说出你的问题，我来挑一张合适的星图。',
    questions: ['我们两个人合适吗？', '我们该怎样更好地沟通？', '我最近的运势如何？'],
  },
  28: {
    hello: '四柱听着玄，其实说的都是过日子的道理。',
    invites: '想问性格、感情还是事业？我用大白话讲给你听。',
    questions: ['我的性格是什么样的？', '我的天赋适合用在哪里？', '我适合怎样的感情？'],
  },
  40: {
    hello: '坐，不急。',
    invites: '大运流年，进退取舍，想问哪一桩？',
    questions: ['我现在走的是什么大运？', '今年我要留意什么？', '我的事业何时有起色？'],
  },
};

/**
 * A topic arrives as a bare id without its kind, so all kinds are searched together. Were two to
 * share an id, the earlier one would win.
 */
const allTopics = [
  ...topics,
  ...birthTopics,
  ...masterCard('single').hotTopicVOList,
  ...masterCard('pair').hotTopicVOList,
];

const recommendTry = [
  { src: '/pictures/avatar/星座学者.svg', text: '看看我的星图，读懂自己' },
  { src: '/pictures/avatar/星座大师.svg', text: '测测我和TA的缘分' },
  { src: '/pictures/avatar/沐夕.svg', text: '换个问题，再抽一次牌' },
];

/** What people ask with a spread. One that is good for anything is mostly asked what lies ahead. */
export function questionsFor({ name, tags }: Spread) {
  // The last: `people` are laid the spread of `self`.
  const its = Object.values(subjects).findLast(({ spread }) => spread === name);
  // The spread of `study` does not settle the subject by itself; its name and tags are looked at
  // below like those of a spread that no subject has.
  if (its && its !== subjects.study) return its.questions;
  // Name and tags are read as if somebody had asked them, by the same rules as a question.
  const named = subjectNameOf(name + tags.join(''));
  return subjects[named === 'self' ? 'times' : named].questions;
}

export function openingOf(
  person: Person,
  { masterId, masterType, nickname }: MasterInfo,
  { hotTopicId, spreadId }: { hotTopicId?: unknown; spreadId?: unknown },
): TalkConfig {
  // A type that is not listed speaks in the manner of type 1.
  const { hello, invites, questions } = manners[masterType] ?? manners[1]!;
  // Talks that were opened without a question do not count, so the introduction comes again until
  // something has been asked.
  const firstFlag = !talksWith(person, masterId).some(hasQuestion);
  // A missing id becomes `NaN`, which equals no topic, so the greeting then goes without one.
  const topic = allTopics.find(({ topicId }) => topicId === Number(hotTopicId))?.topicName;
  const spread = spreadById(spreadId);
  const welcome = firstFlag
    ? `${person.nickname}，你好，我是${nickname}。${hello}`
    : `${person.nickname}，又见面了。`;
  const greeting = `${welcome}${topic ? `今天想聊「${topic}」，对吗？` : ''}${invites}`;
  const ofTopic = topic ? subjectOf(topic).questions : questions;
  // The greeting for a spread leaves out the topic and `invites` and explains the places instead.
  // Without a spread it is the plain greeting.
  return {
    firstFlag,
    greeting,
    tarotSpreadGreeting: spread
      ? `${welcome}你选了${spread.name}：${aboutSpread(spread.name)}想用它问什么？`
      : greeting,
    cueWordList: spread ? questionsFor(spread) : ofTopic,
    recommendTry,
    greetingNew: isHealer(masterId) ? [welcome, invites] : [],
  };
}
