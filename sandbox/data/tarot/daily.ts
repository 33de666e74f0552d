/**
 * Gives the advice and the suggested questions for a card of the day. Both lookups go through
 * fieldOf, which picks the texts by suit, so cards of one suit share them; orientation matters to
 * the advice alone.
 */
interface Field {
  upright: string;
  reversed: string;
  questions: string[];
}

/** What a day under a card of this suit is about. */
const suits: Record<string, Field> = {
  权杖: {
    upright: '挑一件让你心里发热的小事，在今天之内迈出第一步，不必等准备齐全。',
    reversed: '先停下手边的三件事，只留下一件，把它做完再谈别的。',
    questions: [
      '我现在的冲劲能坚持下去吗？',
      '接下来的工作会有转机吗？',
      '我该主动争取这个机会吗？',
    ],
  },
  圣杯: {
    upright: '给一个你常想起的人发条消息，说一句平时不好意思说的话。',
    reversed: '把今天的情绪写下来，写完再决定要不要告诉别人。',
    questions: ['他对我是什么感觉？', '这段关系会往哪里走？', '我该不该把心里话说出来？'],
  },
  宝剑: {
    upright: '把一直悬着的问题写成一句话，再写下你其实早就知道的答案。',
    reversed: '睡前一小时不再讨论那件事，让脑子先安静下来。',
    questions: ['这件事的真相是什么？', '我该怎么和对方谈清楚？', '怎样才能不再反复纠结？'],
  },
  星币: {
    upright: '花二十分钟理一理账目或桌面，踏实的感觉会从手边开始。',
    reversed: '今天不做大额决定，先看看钱和时间都去了哪里。',
    questions: ['最近的财运怎么样？', '这份工作值得长期投入吗？', '我该怎么让生活更稳定？'],
  },
};

const major: Field = {
  upright: '留意今天重复出现的词或画面，它多半在提醒你一件重要的事。',
  reversed: '允许自己慢半拍，同一件事晚一天回应，看法会不一样。',
  questions: ['我目前最需要看清的是什么？', '这段时间的课题是什么？', '接下来三个月会有什么变化？'],
};

/**
 * The first two characters name the suit: 权杖四 finds 权杖, and a name that matches none falls to
 * major. Pass the bare name, since 逆位权杖四 would be cut to 逆位 and read as major.
 */
const fieldOf = (name: string) => suits[name.slice(0, 2)] ?? major;

export const advice = (name: string, isUpright: boolean) =>
  isUpright ? fieldOf(name).upright : fieldOf(name).reversed;

export const questions = (name: string) => fieldOf(name).questions;
