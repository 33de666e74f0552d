/*
 * Composes what a played counsellor says, as pieces tagged with a step from 0 to 5. A full answer
 * goes from danger check to subject and manner, then to a reading of the cards, chart or pillars,
 * whose last paragraph decides between moving onward and patience. A follow-up searches the
 * earlier answer for that direction and keeps to it, unless a drawn card decides anew. Both paths
 * check for danger before composing any reading.
 */
import type { AnswerItem } from '#/api/questionRecords';
import { isInDanger, whereHelpIs } from '#/lib/danger';
import { birthMasters } from '../data/birthMasters';
import { cardNamed } from '../data/tarot/cards';
import { recordIn } from '../server/line';
import type { Person } from '../server/state';
import { ownProfiles, quoted } from '../talks/composers/asked';
import { readChart } from '../talks/composers/astro';
import { readPillars } from '../talks/composers/birth';
import { readCards } from '../talks/composers/tarot';
import { subjectOf } from '../talks/subjects';
import { ConsultType, type Question } from '../world/questions';

/** Counsellors who read the same cards still don't sound alike. */
const manners = [
  {
    greeting: '你的问题我读了两遍，我们慢慢说。',
    caveat: '所以不用太悬着心，一步一步来就好。',
    habit: '不用一次做完，先挑最容易的那一步。',
  },
  {
    greeting: '我说话比较直，但每一句都是为你想的。',
    caveat: '我的判断就是这样，你可以拿这几天的事对照着看。',
    habit: '给自己两周时间，到那天再回头看有没有变化。',
  },
  {
    greeting: '谢谢你愿意把这件事交给我。',
    caveat: '听完之后，也留意一下自己心里的第一反应。',
    habit: '可以把每天的感受记上一两句，过些日子你会看得更清楚。',
  },
  {
    greeting: '先深呼吸一下，我陪你把这件事理一理。',
    caveat: '事情还在变化，你做的每个小决定都算数。',
    habit: '拿不准的时候，想想你会怎样劝最好的朋友。',
  },
  {
    greeting: '这样的问题我常听到，可每个人的答案都不一样。',
    caveat: '别只记住结论，前面的来龙去脉更要紧。',
    habit: '也别一个人扛着，找个信得过的人说一说。',
  },
];

/**
 * The same id gives the same manner in answers and replies: 200010 becomes 300015, remainder 0,
 * the first; 200004 becomes 300006, remainder 1, the second. The id must be numeric.
 */
const mannerOf = ({ userId }: Person) =>
  manners[Math.floor(Number(userId) * 1.5) % manners.length]!;

export function cardsOf({ toolParam }: Question) {
  const { cardList } = recordIn(toolParam);
  return Array.isArray(cardList) ? cardList.map((card) => String(card?.name)) : [];
}

/**
 * A tool without a reader yields an empty list, which sends composeAnswer to listenTo.
 */
function readMaterial(asked: Question, person: Person) {
  const { content: question, consultType, toolParam } = asked;
  const profiles = ownProfiles(person, recordIn(toolParam).profiles);
  switch (consultType) {
    case ConsultType.TAROT:
      return readCards({ person, question, cards: cardsOf(asked), cardStyle: '三牌阵' });
    case ConsultType.ASTRO:
      return readChart({ question, profiles, chartType: 'natal' });
    case ConsultType.COMBIN:
      return readChart({ question, profiles, chartType: 'synastryA' });
    case ConsultType.BIRTHDAY:
      return readPillars({ question, profiles, master: birthMasters.senior });
    default:
      return [];
  }
}

/** Without cards or a chart there are only the asker's own words to go by. */
const listenTo = ({ content }: Question) => [
  `你写下${quoted(content)}的时候，我猜这件事已经在心里放了一阵子。能把它说出来，就不再是一个人在扛。`,
  '我们先把它分成两半：一半是已经发生的事，一半是你担心会发生的事。让人睡不着的常常是后一半，而它还没有成真。',
  '再看看情绪在替你说什么。委屈多半在说“我很在意”，烦躁多半在说“我太累了”。它们不是毛病，是提醒。',
  '回到你的问题：你不必马上有答案，先把自己照顾好，判断力会跟着回来。',
];

const written = (content: string, type: number, order = 1): AnswerItem => ({
  contentType: 'text',
  data: { content, type, order },
});

const spoken = (content: string, type: number, clip: string, totalSeconds: number): AnswerItem => ({
  contentType: 'audio',
  data: { type, url: `/sounds/answers/${clip}.wav`, content, order: 1, totalSeconds },
});

/** To a cry for help, in place of a reading: one for each step. */
const withoutReading = [
  whereHelpIs,
  '这一次我不看牌，也不看盘。你现在需要的是能陪在你身边的人，这比任何解读都要紧。',
  '太难受的时候，人会觉得只剩下一条路。那种感觉很真，可它会变，哪怕今晚看起来不像。要是有人让你害怕，那也不是你的错。',
  '打电话不用先想好怎么说。一句“我很难受”就够了，那边的人知道怎么陪你说下去。',
  '先离可能伤到你的人和东西远一些，再给一个信得过的人打电话，请TA过来陪你。',
  '12356随时可以打。觉得控制不住自己的时候，打120；有人在伤害你，打110。',
];

/** All six steps, the first and the last of them spoken. */
export function composeAnswer(question: Question, asker: Person, counsellor: Person) {
  if (isInDanger(question.content)) return withoutReading.map((text, step) => written(text, step));
  const { greeting, caveat, habit } = mannerOf(counsellor);
  const { heard, onward, patience, blessing } = subjectOf(question.content);
  const read = readMaterial(question, asker);
  // A reading needs three paragraphs: one for step 1, at least one for step 2 and a conclusion.
  // With two, step 2 would stay empty.
  const [sight = '', ...details] = read.length > 2 ? read : listenTo(question);
  const conclusion = details.pop()!;
  // The advice is cut out of the conclusion and moved to step 4, so it isn't said twice. A
  // conclusion without the onward line counts as patience.
  const advice = conclusion.includes(onward) ? onward : patience;
  return [
    spoken(
      `${asker.nickname}你好，我是${counsellor.nickname}。${greeting}${heard}`,
      0,
      'greeting',
      6,
    ),
    written(sight, 1),
    ...details.map((detail, place) => written(detail, 2, place + 1)),
    written(conclusion.replace(advice, '') + caveat, 3),
    written(advice + habit, 4),
    spoken(
      `最后送你两句话：${blessing.join('，')}。还有不清楚的地方，可以再追问我。`,
      5,
      'farewell',
      8,
    ),
  ];
}

/** A drawn card comes as its picture's address, "--" and a caption like "隐者 · 正位". */
function cardIn(followUp: string) {
  // A caption ending in "太阳 · 逆位" is looked up as "逆位太阳". Ordinary text doesn't match, leaves both
  // parts undefined and so names no card.
  const [, name, orientation] = /--(.+) · ([正逆]位)$/.exec(followUp) ?? [];
  return cardNamed(`${orientation}${name}`);
}

/** `answer`: what is followed up, perhaps another counsellor's. */
export function composeReply(
  question: Question,
  followUp: string,
  counsellor: Person,
  answer = question.answer,
) {
  const { content, followUps } = question;
  const card = cardIn(followUp);
  // A card's address says nothing about the subject, so the original question stands in; typed
  // words come first, with the question behind them.
  const asked = card ? content : `${followUp}\n${content}`;
  if (isInDanger(asked)) return [written(whereHelpIs, 5)];
  const told = JSON.stringify(answer);
  // Passing on all that was said so far lets the subject choose lines not yet used.
  const { onward, patience } = subjectOf(asked, told + JSON.stringify(followUps));
  const paragraphs = card
    ? [
        `你抽到的建议牌是${card.title}。${card.reading.explanation}`,
        card.isUpright ? card.reading.positive[0]! : card.reading.reverse,
      ]
    : [`你追问的${quoted(followUp)}，我对照前面的解读又看了一遍，大的方向没有变。`];
  // Here subjectOf gets the question alone, as in composeAnswer, to find the very line that the
  // answer would have used.
  const isHopeful = card ? card.isUpright : told.includes(subjectOf(content).onward);
  const advice = (isHopeful ? onward : patience) + mannerOf(counsellor).habit;
  return [...paragraphs, advice].map((paragraph, place) => written(paragraph, 5, place + 1));
}
