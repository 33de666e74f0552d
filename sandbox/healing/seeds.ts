/*
 * Gives the customer's account a past with one healer, made of memory cards and two talks; other
 * accounts start with nothing. The talks quote the two newest sentences, so cards and talks tell
 * the same story.
 */
import { healers } from '../data/healers';
import type { Person, PersonBase } from '../server/state';
import { pastTalk } from '../talks/seeds';
import { who } from '../world/people';
import { emotionOf } from './emotions';

const hour = 3_600_000;

/** Newest first: a few weeks in which things slowly got better. */
const sentences = [
  '把心里话说出来以后，好多了',
  '今天准时下班，看到晚霞的时候很开心',
  '我好像总怕让别人失望',
  '第一次拒绝了不属于我的活，有点紧张',
  '和妈妈通了很久的电话，心里很踏实',
  '方案改了五遍还是被否，真的很委屈',
  '周末什么都没做，还是觉得累',
  '不知道这份工作是不是我想要的',
  '阿川记得我随口说过的话，很幸福',
  '一到周日晚上就开始心慌',
  '明明不是我的错，却被误会了',
  '试了你说的慢慢呼吸，身体放松了一点',
  '朋友们都有了自己的生活，我有点孤单',
  '为一件小事和阿川吵架了，其实我只是想被抱一下',
  '连着加班一个星期，连话都不想说',
  '想换个城市生活，又一直在犹豫',
  '开会的时候不敢说出自己的想法',
  '楼下的猫今天肯让我摸了，好高兴',
  '看到外婆的旧照片，忍不住哭了',
  '凌晨两点还睡不着，脑子停不下来',
  '生日那天是一个人过的',
  '努力了很久却没有结果，很失落',
  '最近压力很大，想找个人说说话',
];

export function firstMemories({ account }: PersonBase): Person['memories'] {
  if (account !== who.customer) return {};
  // The cards lie 29 hours apart, the newest 30 hours back and the next 59, which are the
  // `hoursAgo` of the two talks. Ids fall from 23 to 1, as newer cards have higher ones. Each
  // sentence must contain a word that `emotionOf` knows, or its card would have no emotion.
  const cards = sentences.map((sentence, place) => ({
    id: sentences.length - place,
    sentence,
    emotion: emotionOf(sentence)!,
    time: Date.now() - (30 + place * 29) * hour,
  }));
  // More messages than cards, since those without a feeling count too. At 29 the third stage is
  // one message short of its end.
  return { [healers.warm.masterId]: { talkMoment: 29, cards } };
}

/** The talks in which the two newest cards were said; the person speaks first, then by turns. */
const talks = [
  {
    hoursAgo: 59,
    said: [
      sentences[1]!,
      '真好，听你这么说，我好像也看到了那片晚霞。那一刻，你心里在想什么？',
      '在想原来天黑之前，还有这么多时间是自己的',
      '是啊，那段时间本来就属于你。这个星期，还想再留一个这样的傍晚给自己吗？',
    ],
  },
  {
    hoursAgo: 30,
    said: [
      '今天终于和主管说了，手上的事情太多',
      '这句话你放在心里很久了吧，说出口需要不少勇气。说完以后，感觉怎么样？',
      sentences[0]!,
      '替你高兴。记住这份轻松，下次再犹豫的时候，它会提醒你：你的感受值得被听见。',
    ],
  },
];

export const firstHealingTalks = ({ account }: PersonBase) =>
  (account === who.customer ? talks : []).map(({ hoursAgo, said }, place) =>
    pastTalk(
      40 + place,
      healers.warm.masterId,
      hoursAgo,
      said.map((content, turn) => ({ content, byUser: turn % 2 === 0 })),
    ),
  );
