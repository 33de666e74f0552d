/*
 * Explains each kind of star chart in a small page: what the chart shows and how to read it. The
 * chart's short name picks a tuple of title, description and reading tip from one table, and
 * `page` wraps the three in HTML. Sentences that several charts need stand once above the table
 * and are joined in, so a change to one reaches every chart that uses it.
 */
import { page } from './frame';

type Guide = [title: string, what: string, use: string];

/**
 * Follow the description of a base chart, as in 组合三限, which reads `composite` and then `month`.
 * They are joined without a separator, so each piece has to end as a full sentence.
 */
const progressed = {
  month: '三限盘用出生后的一天代表一个月，看的是近几个月的心情和小事的起落。',
  year: '次限盘用出生后的一天代表一年，看的是几年里内心慢慢发生的变化。',
};
const tips = {
  wheel: '先看太阳、月亮和上升，再看哪几个宫位里行星最多：那里是最花力气的地方。',
  rings: '内圈是原来的位置，外圈是另一组行星。外圈的行星落进哪一宫，哪一宫的事就被点亮。',
  time: '用下方的时间条往前或往后走，看相位什么时候最紧，那前后最有感觉。',
  pair: '看太阳、月亮和金星：它们落在哪里、彼此怎样相处，就是这段关系的底色。',
};

const composite = '组合盘取两个人每颗行星的中点，画出“这段关系自己”的星盘。';
const meeting = '时空盘取两个人出生时间和地点的正中间，像给这段关系找到了自己的生日。';
/**
 * The same person is named twice, so one letter makes both sentences: 'A' serves 马盘A and its 三限
 * and 次限 forms.
 */
const marks = (who: string) =>
  `马盘取${who}的出生时刻和时空盘之间的中点，看的是${who}在这段关系里的真实感受。`;

/** By the short names of the chart types. */
const guides: Record<string, Guide> = {
  本命: [
    '本命盘',
    '本命盘是你出生那一刻的天空，说的是性格、天赋和一生反复遇到的主题。',
    tips.wheel,
  ],
  天象: [
    '此刻天象',
    '这是此刻的天空，和谁的生日都没有关系。它像天气，说的是大家共同的气氛。',
    tips.time,
  ],
  行运: [
    '此刻行运',
    '行运把此刻的行星放在你的本命盘外面，看现在的天空正碰到你的哪里。',
    tips.rings,
  ],
  三限: ['月亮三限盘', progressed.month, tips.time],
  次限: ['月亮次限盘', progressed.year, tips.time],
  日弧: [
    '太阳弧盘',
    '太阳弧让所有行星都走太阳走过的度数，大约一年一度，常用来找人生大事的年份。',
    tips.rings,
  ],
  日返: ['太阳返照盘', '太阳每年回到你出生时的位置，那一刻的天空就是这一岁的主题。', tips.wheel],
  月返: [
    '月亮返照盘',
    '月亮大约二十七天回到你出生时的位置，那一刻的天空说的是这一个月。',
    tips.wheel,
  ],
  法达: [
    '法达盘',
    '法达把七十五年分给七颗行星和南北交点。大运定下几年的基调，小运说的是其中的一段。',
    '外圈深灰色的一段是你正在走的大运，黑线是此刻。点一下可以看到起止日期。',
  ],
  比较盘A: ['比较盘 A in B', '比较盘把A的行星放进B的星盘，看A给B带来什么。', tips.rings],
  比较盘B: ['比较盘 B in A', '比较盘把B的行星放进A的星盘，看B给A带来什么。', tips.rings],
  组合盘: ['组合中点盘', composite, tips.pair],
  组合三限: ['组合三限盘', `${composite}${progressed.month}`, tips.time],
  组合次限: ['组合次限盘', `${composite}${progressed.year}`, tips.time],
  马盘A: ['马盘 A', marks('A'), tips.pair],
  马盘B: ['马盘 B', marks('B'), tips.pair],
  马盘A三限: ['马盘三限 A', `${marks('A')}${progressed.month}`, tips.time],
  马盘B三限: ['马盘三限 B', `${marks('B')}${progressed.month}`, tips.time],
  马盘A次限: ['马盘次限 A', `${marks('A')}${progressed.year}`, tips.time],
  马盘B次限: ['马盘次限 B', `${marks('B')}${progressed.year}`, tips.time],
  时空盘: ['时空中点盘', meeting, tips.pair],
  时空三限: ['时空三限盘', `${meeting}${progressed.month}`, tips.time],
  时空次限: ['时空次限盘', `${meeting}${progressed.year}`, tips.time],
  本命盘A: ['本命盘 A', '这是A自己的本命盘。先各自看懂，再放在一起看。', tips.wheel],
  本命盘B: ['本命盘 B', '这是B自己的本命盘。先各自看懂，再放在一起看。', tips.wheel],
};

/** What a chart type shows and how to read it. */
export function chartGuide({ name = '' }: { name?: string }) {
  // A missing or unknown name falls back to the 本命 guide. `Object.hasOwn` keeps a name such as
  // 'constructor' from finding something inherited by every object.
  const [title, what, use] = (Object.hasOwn(guides, name) && guides[name]) || guides.本命!;
  return page(title, `<h2>这是什么</h2><p>${what}</p><h2>怎么看</h2><p>${use}</p>`);
}
