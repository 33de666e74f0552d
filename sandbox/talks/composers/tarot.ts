/*
 * Proposes a spread for a question and turns the drawn cards into a reading. A proposal takes the
 * spread from the request, else from the question, the type of the master and the subject. A
 * reading lays the titles on the positions of the spread in the order given, so that order carries
 * meaning. It then goes from the look of the whole hand through each card to a conclusion drawn
 * from one key card. Nothing is stored, and the same input gives the same choices of spread,
 * places and key card.
 */
import { spreadNameIn, spreadOf } from '#/features/tarot/spreads';
import { cardNamed } from '../../data/tarot/cards';
import { juniorSpreads } from '../../data/tarot/spreads';
import type { PersonBase } from '../../server/state';
import type { Composed } from '../frames';
import { type Subject, subjectOf } from '../subjects';
import { type Asked, quoted } from './asked';

type Card = NonNullable<ReturnType<typeof cardNamed>>;
/**
 * Asks for less than `Asked`, so that `firstTalks` can call in with a `PersonBase` and no chart.
 */
type AskedOfCards = Omit<Asked, 'chartType' | 'profiles' | 'person'> & {
  person: PersonBase;
};
type Laid = Card & { place: string };

/** How a spread works, in a sentence. */
export function aboutSpread(name: string) {
  const places = spreadOf(name).positions.map((position) => position.name.trim());
  if (places.length === 1) return '只抽一张牌，直接回应你此刻最关心的那一点。';
  return `${places.length}张牌分别代表${places.map((place) => `「${place}」`).join('')}。`;
}

export const inviteToDraw = (spread: string) =>
  `这次我们用${spread}：${aboutSpread(spread)}在心里把问题默念一遍，准备好了就去抽牌吧。`;

function spreadFor({ question, master }: AskedOfCards) {
  const wished = spreadNameIn(question);
  // Masters of other types lay whatever spread is wished for. Type 1 keeps to `juniorSpreads`; a
  // wish outside them falls through to one card or three.
  if (master.masterType !== 1) return wished ?? subjectOf(question).spread;
  if (wished && juniorSpreads.includes(wished)) return wished;
  return /今天|今日|今晚|明天|一张/.test(question) ? '单牌阵' : '三牌阵';
}

/** The application looks for the spread in the text, so the question is not repeated in it. */
export function proposeSpread(asked: AskedOfCards): Composed {
  const spread = spreadNameIn(asked.spreadName) ?? spreadFor(asked);
  return { paragraphs: [`${subjectOf(asked.question).heard}${inviteToDraw(spread)}`] };
}

/** How a card is to be taken at a place. */
const places: [RegExp, string][] = [
  [/过去|原因|基础|因素/, '这里说的是事情的来处。'],
  [/挑战|障碍|困境|危机|短板|缺点|不可预期|恐惧/, '这是需要你多留心的地方。'],
  [/对策|建议|行动|做法|改变|方向/, '这张牌在说你可以怎么做。'],
  [/未来|结果|发展|即将|达成|成就/, '照现在的样子走下去，会来到这里。'],
  [/^Ta的|对方|在Ta眼中|人物B/, '这张牌替对方说话，读的时候把“你”换成TA。'],
  [/优|资源|机会|机遇/, '这是你可以借力的地方。'],
  [/现|当前|核心/, '这是你此刻站着的地方。'],
];

const suits: [suit: string, meaning: string][] = [
  ['权杖', '关键在于行动和热情'],
  ['圣杯', '真正牵动你的是感受'],
  ['宝剑', '结多半打在想法和沟通上'],
  ['星币', '答案要到现实的条件里去找'],
];

/** What a reader sees before any single card. */
function firstSight(cards: Card[]) {
  if (cards.length === 1) return '一张牌，话不多，意思却很集中。';
  // More than half, so two of four do not count and three do. The checks run from large cards
  // through suits to reversed ones, and the first that holds is the only one told.
  const most = (fits: (card: Card) => boolean) => cards.filter(fits).length > cards.length / 2;
  if (most(({ isMajor }) => isMajor)) return '大牌占了多数，这件事对你的分量比表面上更重。';
  const suit = suits.find(([name]) => most((card) => card.name.startsWith(name)));
  if (suit) return `${suit[0]}出现得最多，${suit[1]}。`;
  if (most(({ isUpright }) => !isUpright)) return '逆位偏多，不是坏兆头，是有些力气还没有使出来。';
  return '几股力量都在场，没有哪一股独占上风。';
}

/** The more cards there are, the less is said of each. */
function aboutCard({ place, title, isUpright, reading }: Laid, count: number) {
  // One card alone gets two lines of meaning when upright. Up to four cards are also described as
  // pictures; from five on that is left out.
  const meaning = isUpright ? reading.positive.slice(0, count === 1 ? 2 : 1) : [reading.reverse];
  const picture = count <= 4 ? reading.explanation : '';
  // The first pattern that fits wins, so the order of `places` matters: Ta的未来 is taken as 未来, not
  // as speaking for the other person. A place that fits none, such as 补充, gets no role.
  const role = places.find(([words]) => words.test(place))?.[1] ?? '';
  const turn = picture && !isUpright ? '现在它倒了过来：' : '';
  return `${place && `「${place}」`}${title}\n${role}${picture}${turn}${meaning.join('')}`;
}

/** Upright these tell of something hard; reversed, of its passing. */
const hardCards =
  /^(塔|死神|恶魔|月亮|倒吊人|宝剑[二三五七八九十]|圣杯[四五八]|星币五|权杖[五十])$/;

/**
 * True for a hard card reversed or another one upright: 塔 flows only when reversed, 太阳 only when
 * upright.
 */
const flows = ({ name, isUpright }: Card) => hardCards.test(name) !== isUpright;

function outlookOf(card: Card) {
  if (hardCards.test(card.name)) {
    return card.isUpright ? '眼前有一道绕不开的坎，看清它就过了一半' : '最难的一段正在过去';
  }
  return card.isUpright ? '事情在往开阔的地方走' : '时机还差一点，急不得';
}

/** Of two ways, the one whose cards flow better. */
function compared(cards: Laid[]) {
  // A flowing card counts one, at a place ending in 未来 two. A with one of each has 3 and beats B
  // with two ordinary ones.
  const [a, b] = ['A', 'B'].map((way) =>
    cards
      .filter((card) => card.place.startsWith(way) && flows(card))
      .reduce((sum, { place }) => sum + (place.endsWith('未来') ? 2 : 1), 0),
  ) as [number, number];
  if (a === b) return '两条路的牌不相上下，要看你更愿意为哪一边付出';
  return `${a > b ? 'A，也就是你先想到的那条路' : 'B，也就是你后想到的那条路'}，牌面更顺一些`;
}

function conclusion(cards: Laid[], { onward, patience }: Subject) {
  // The last place named 结果 decides, else the last 未来, else the last card. The hand must not be
  // empty.
  const key =
    cards.findLast(({ place }) => /结果/.test(place)) ??
    cards.findLast(({ place }) => /未来/.test(place)) ??
    cards.at(-1)!;
  // A key card on the B side would speak for that way alone, so both ways are weighed instead.
  const outlook = key.place.startsWith('B')
    ? compared(cards)
    : `${key.title}告诉我们，${outlookOf(key)}`;
  return `回到你的问题：${outlook}。${flows(key) ? onward : patience}牌照见的是此刻的趋势，怎么走，仍然在你手里。`;
}

export function readCards({
  person,
  question,
  cards: titles,
  cardStyle,
  before,
}: Omit<AskedOfCards, 'master' | 'spreadName'>) {
  const spread = spreadNameIn(cardStyle) ?? '三牌阵';
  const { positions } = spreadOf(spread);
  // `index` counts the titles as sent, so an unknown title is dropped without moving the cards
  // after it to other places. Cards beyond the positions become 补充.
  const cards = titles.flatMap((title, index): Laid[] => {
    const card = cardNamed(title);
    return card ? [{ ...card, place: positions[index]?.name.trim() ?? '补充' }] : [];
  });
  // Has to come before the rest, as `conclusion` relies on at least one card.
  if (!cards.length) return ['我这里没有看到你抽的牌。请把问题再问一次，我们重新抽。'];
  const drawn =
    cards.length <= 4 ? cards.map(({ title }) => title).join('、') : `${cards.length}张牌`;
  const about = question && `关于${quoted(question)}，`;
  // One paragraph a card between opening and conclusion: three cards make five.
  return [
    `${person.nickname}，${about}你在${spread}里抽到了${drawn}。${firstSight(cards)}`,
    ...cards.map((card) => aboutCard(card, cards.length)),
    conclusion(cards, subjectOf(question, before)),
  ];
}
