/*
 * Holds the answers to the guide's four questions and picks the list for a question's number. Ids
 * are worked out from positions, and the id chosen in the first question leads back to its trouble
 * in the second. Reordering the troubles therefore changes what an id means.
 */
import type { EmotionOption } from '#/api/healing';
import { healers } from '../data/healers';

/** What people come with, who is best at it, and how it shows. */
const troubles = [
  {
    text: '情绪低落，提不起劲',
    sign: 'cloud',
    healer: healers.warm,
    shows: ['常常想哭', '对什么都没兴趣', '不想见人', '总觉得很累', '容易自责', '胃口变了'],
  },
  {
    text: '工作学业，压力很大',
    sign: 'hills',
    healer: healers.calm,
    shows: ['总在拖延', '很难专心', '害怕出错', '下班也放不下', '容易烦躁', '想要逃开'],
  },
  {
    text: '感情里有些难过',
    sign: 'heart',
    healer: healers.clear,
    shows: ['反复争吵', '没有安全感', '放不下过去', '不敢说需要', '患得患失', '感到被冷落'],
  },
  {
    text: '夜里总是睡不好',
    sign: 'moon',
    healer: healers.calm,
    shows: ['很难入睡', '半夜醒来', '脑子停不下来', '梦很多', '白天没精神', '舍不得睡'],
  },
  {
    text: '和家人朋友相处很累',
    sign: 'umbrella',
    healer: healers.clear,
    shows: ['不会拒绝', '总在讨好', '不被理解', '害怕冲突', '被期待压着', '融不进去'],
  },
  {
    text: '只是想找人说说话',
    sign: 'thought',
    healer: healers.warm,
    shows: ['有点孤单', '心里空空的', '有些迷茫', '想分享小事'],
  },
];

const reaches = [
  '偶尔想起，不太影响生活',
  '会影响一阵子的心情',
  '已经影响到睡眠或工作',
  '几乎占满了我的生活',
];
const wishes = ['安静地听我说', '给我理解和安慰', '帮我理清思路', '陪我找到可行的办法'];

/**
 * Ids follow the order of the texts: the four reaches, starting at 301, get 301 to 304.
 */
const options = (texts: string[], firstId: number) =>
  texts.map((guideText, place) => ({ id: firstId + place, guideText }));

/** The answers to the guide's question of this number; only the second depends on the one before. */
export function optionsFor(type: number, lastId: number): EmotionOption[] | undefined {
  if (type === 1) {
    return troubles.map(({ text, sign, healer }, place) => ({
      id: place + 1,
      guideText: text,
      icon: `/pictures/healing/topic/${sign}.svg`,
      masterInfo: healer,
    }));
  }
  if (type === 2) {
    // Ids of the first question start at 1, positions at 0. An id outside the list finds no
    // trouble, and the result is undefined.
    const trouble = troubles[lastId - 1];
    // Each trouble has ten ids of its own: the third gets 130 to 135. More than ten texts would
    // run into the ids of the next trouble.
    return trouble && options(trouble.shows, 100 + lastId * 10);
  }
  if (type === 3) return options(reaches, 301);
  return type === 4 ? options(wishes, 401) : undefined;
}
