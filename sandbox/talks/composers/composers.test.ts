// @vitest-environment node
import { expect, it, vi } from 'vitest';
import { cardList, spreadNameIn } from '#/features/tarot/spreads';
import { whereHelpIs } from '#/lib/danger';
import { birthMasters } from '../../data/birthMasters';
import { cardAt } from '../../data/tarot/cards';
import { spreads } from '../../data/tarot/spreads';
import { areas } from '../../routes';
import { State } from '../../server/state';
import { chartTypes, isForOne } from '../../sky/chartTypes';
import { framesOf } from '../frames';
import { questionsFor } from '../openings';
import { beginTalk } from '../store';
import { subjectNameOf, subjects } from '../subjects';
import { asking, textOf } from '../testService';
import { answerTo } from '.';
import { readChart } from './astro';
import { readPillars } from './birth';

/**
 * One state and one person serve the whole file, and `answer` opens a new talk on them for each
 * request.
 */
const state = new State(areas);
const person = state.byId('100001')!;

/**
 * Puts a request through `answerTo` and `framesOf`, and checks what holds for whatever is said.
 * The frames must join up to the paragraphs again, and no missing value may show up as a word in
 * the text.
 */
function answer(masterId: number, ...request: Parameters<typeof asking>) {
  const composed = answerTo(asking(...request), person, beginTalk(state, person, masterId))!;
  const frames = framesOf(composed);
  const text = textOf(frames);
  expect(text).toBe(composed.paragraphs.join('\n\n'));
  expect(text).not.toMatch(/undefined|NaN|null|\[object/);
  // The closing frame is empty and stays out of the count. Characters are counted by code point,
  // as the cutting does; the longest piece is five and the one added to spare a break or a lone
  // last character.
  const lengths = frames.slice(0, -1).map(({ message }) => [...message!].length);
  expect(lengths.filter((length) => length < 2 || length > 6)).toEqual([]);
  return { ...composed, frames, text };
}

it('proposes every spread so that the application finds it, and reads each card at its place', () => {
  for (const [turn, [spread, places]] of Object.entries(cardList).entries()) {
    const proposal = answer(2, '看看我的将来', 'pre-tarot', { spreadName: spread });
    expect(spreadNameIn(proposal.text)).toBe(spread);
    // The remainder runs from 0 to 155, so the number from 1 to 156. As 37 and 156 share no
    // factor, no number comes twice in a hand: turn 1, place 2 gives 5 + 74 = 79, so `cardAt(80)`.
    const cards = places.map((_, place) => cardAt(1 + ((turn * 5 + place * 37) % 156)));
    const hand = { cardStyle: spread, cardList: cards.map(({ title }) => title) };
    const { paragraphs } = answer(2, '看看我的将来', 'read-tarot', hand);
    for (const [place, { title, isUpright, reading }] of cards.entries()) {
      const said = [
        places[place]!.name.trim(),
        title,
        isUpright ? reading.positive[0]! : reading.reverse,
      ];
      // The opening is paragraph 0, so the card at place 0 is read in paragraph 1.
      for (const words of said) expect(paragraphs[place + 1]).toContain(words);
    }
  }
});

it('lays some breaks inside a frame and some across two', () => {
  const hand = { cardStyle: '三牌阵', cardList: ['正位愚者', '逆位权杖四', '正位塔'] };
  const { frames, paragraphs } = answer(117, '看看我的将来', 'read-tarot', hand);
  // An opening, three cards and a conclusion have four breaks between them. Those before
  // paragraphs 1 and 3 stay whole, those before 2 and 4 are split, which leaves two frames with a
  // whole break.
  expect(paragraphs).toHaveLength(5);
  expect(frames.filter(({ message }) => message!.includes('\n\n'))).toHaveLength(2);
});

it.each(chartTypes)('reads the chart %s of the people who were named', (chart_type) => {
  for (const { questions } of Object.values(subjects)) {
    // The ids go in as a bare number, under `id` and under `profileId`, so each of these forms has
    // to be understood.
    const profileId = isForOne(chart_type) ? [{ profileId: 2 }] : [1, { id: 2 }];
    const { text } = answer(27, questions[0], 'read-astro', { chart_type, profileId });
    expect(text).toContain('阿川');
    // A chart for one is asked for the second profile only, so the first name may turn up just
    // where two were sent.
    expect(text.includes('小满')).toBe(!isForOne(chart_type));
  }
});

it('names the real planets and pillars', () => {
  const own = { chart_type: 'natal', profileId: [{ profileId: 2 }] };
  expect(answer(5, '我是怎样的人', 'read-astro', own).text).toContain('太阳在天蝎座');
  const { text } = answer(40, '我的大运如何', 'read-birth', { profileId: [{ profileId: 1 }] });
  expect(text).toContain('戊寅年、戊午月、己亥日、戊辰时');
  // The dots take any two characters, so the test does not fix which 大运 is named.
  expect(text).toMatch(/你走..大运/);
});

it('tells whoever asks on about the same chart something new', () => {
  const [question, next] = subjects.romance.questions;
  const profiles = person.profiles.slice(0, 1);
  const master = birthMasters.senior;
  // Both readers are brought to one signature, so that the same check runs on charts and on
  // pillars.
  for (const read of [
    (question: string, before = '') =>
      readChart({ question, chartType: 'natal', profiles, before }),
    (question: string, before = '') => readPillars({ question, master, profiles, before }),
  ]) {
    const before = read(question).join('\n');
    const told = read(next, before);
    // A paragraph counts as repeated only when it stands word for word in the first answer. Of
    // five paragraphs two may come back, three may not.
    const repeated = told.filter((paragraph) => before.includes(paragraph));
    expect(repeated.length).toBeLessThan(told.length / 2);
  }
});

it('counts somebody born before midnight to one day throughout', () => {
  // A copy, so that the profile the other tests read keeps its birthday.
  const late = { ...person.profiles[0]!, birthdayStr: '2000-06-15', birthTimeStr: '23:40' };
  const master = birthMasters.senior;
  const text = readPillars({ question: '我的大运如何', master, profiles: [late] }).join('\n');
  // 甲辰 is the day of 15 June itself. Counting the late hour to the next day would give 乙巳, and the
  // 日主 below would then be 乙 and not 甲.
  expect(text).toContain('甲辰日');
  expect(text).toContain('你的日主是甲木');
});

it('leaves January to the year before', () => {
  // The year of the pillars turns at 立春, early in February, so this day still belongs to 2026.
  // Only `Date` is faked; timers go on running.
  vi.useFakeTimers({ now: new Date('2027-01-10T12:00'), toFake: ['Date'] });
  const { text } = answer(40, '今年我要留意什么', 'read-birth', { profileId: [{ profileId: 1 }] });
  vi.useRealTimers();
  expect(text).toContain('2026年是丙午年');
});

it('answers what a master suggests as the subject that it was suggested for', () => {
  // Fails when the wording of a suggestion is changed so that it is heard as another subject.
  for (const [name, { questions }] of Object.entries(subjects))
    expect(questions.map(subjectNameOf)).toEqual(questions.map(() => name));
});

// Questions with nearly the same words part here: 他还会回来吗 is `reunion`, 他什么时候回来 is `love`. Whoever
// widens the words of one subject sees which questions change sides.
it.each([
  ['他还会回来吗？', 'reunion'],
  ['他会不会回头', 'reunion'],
  ['我们还有可能吗', 'reunion'],
  ['前男友会联系我吗', 'reunion'],
  ['他会主动联系我吗', 'love'],
  ['他什么时候回来', 'love'],
  ['我们能走到最后吗', 'love'],
  ['我们还有重新开始的可能吗？', 'reunion'],
  ['怎样放下上一段感情？', 'reunion'],
  ['怎样走出一段感情？', 'reunion'],
  ['我什么时候会遇见TA？', 'romance'],
  ['什么样的人和我最合拍？', 'romance'],
  ['怎样和自己的情绪相处？', 'self'],
  ['眼前这个决定该怎么做？', 'choice'],
  ['这段时间我该把重心放在哪里？', 'times'],
  ['我妈得了癌症，她会好起来吗', 'people'],
  ['和闺蜜冷战了，还能和好吗', 'people'],
  ['女儿高考能上一本吗', 'study'],
])('hears what "%s" is about', (question, subject) => {
  expect(subjectNameOf(question)).toBe(subject);
});

it.each([
  [2, 'pre-tarot'],
  [27, 'pre-astro'],
  // With cards that were drawn elsewhere.
  [2, 'read-tarot'],
  [40, 'read-birth'],
  [13, 'heal'],
])('master %i only tells somebody in danger where help is (%s)', (master, stage) => {
  const talk = beginTalk(state, person, master);
  const request = asking('我不想活了', stage, { cardList: ['逆位愚者'], profileId: [1] });
  // The whole answer is compared, so neither marks nor a next stage may come with it.
  expect(answerTo(request, person, talk)).toEqual({ paragraphs: [whereHelpIs] });
  // `chargeReading` looks for an unpaid entry in this list, so an empty one costs nothing.
  expect(talk.readings).toEqual([]);
});

it('suggests for a spread what it was made for', () => {
  const questionsOf = (name: string) => questionsFor(spreads.find((one) => one.name === name)!);
  // Getting these questions shows that the spread was matched by name. Heard as `self` through its
  // tags, it would get those of `times`.
  expect(questionsOf('身心灵牌阵')).toBe(subjects.self.questions);
  expect(questionsOf('关系牌阵')).toBe(subjects.love.questions);
});
