// @vitest-environment node
import { expect, it } from 'vitest';
import { cardList, spreadNameIn } from '#/features/tarot/spreads';
import { cardAt } from '../../data/tarot/cards';
import { areas } from '../../routes';
import { State } from '../../server/state';
import { chartTypes, isForOne } from '../../sky/chartTypes';
import { framesOf } from '../frames';
import { beginTalk } from '../store';
import { subjects } from '../subjects';
import { asking, textOf } from '../testService';
import { answerTo } from '.';

const state = new State(areas);
const person = state.byId('100001')!;

function answer(masterId: number, ...request: Parameters<typeof asking>) {
  const composed = answerTo(asking(...request), person, beginTalk(state, person, masterId))!;
  const frames = framesOf(composed);
  const text = textOf(frames);
  expect(text).toBe(composed.paragraphs.join('\n\n'));
  expect(text).not.toMatch(/undefined|NaN|null|\[object/);
  const lengths = frames.slice(0, -1).map(({ message }) => [...message!].length);
  expect(lengths.filter((length) => length < 2 || length > 6)).toEqual([]);
  return { ...composed, frames, text };
}

it('proposes every spread so that the application finds it, and reads each card at its place', () => {
  for (const [turn, [spread, places]] of Object.entries(cardList).entries()) {
    const proposal = answer(2, '看看我的将来', 'pre-tarot', { spreadName: spread });
    expect(spreadNameIn(proposal.text)).toBe(spread);
    const cards = places.map((_, place) => cardAt(1 + ((turn * 5 + place * 37) % 156)));
    const hand = { cardStyle: spread, cardList: cards.map(({ title }) => title) };
    const { paragraphs } = answer(2, '看看我的将来', 'read-tarot', hand);
    for (const [place, { title, isUpright, reading }] of cards.entries()) {
      const said = [
        places[place]!.name.trim(),
        title,
        isUpright ? reading.positive[0]! : reading.reverse,
      ];
      for (const words of said) expect(paragraphs[place + 1]).toContain(words);
    }
  }
});

it('lays some breaks inside a frame and some across two', () => {
  const hand = { cardStyle: '三牌阵', cardList: ['正位愚者', '逆位权杖四', '正位塔'] };
  const { frames, paragraphs } = answer(117, '看看我的将来', 'read-tarot', hand);
  expect(paragraphs).toHaveLength(5);
  expect(frames.filter(({ message }) => message!.includes('\n\n'))).toHaveLength(2);
});

it.each(chartTypes)('reads the chart %s of the people who were named', (chart_type) => {
  for (const { questions } of Object.values(subjects)) {
    const profileId = isForOne(chart_type) ? [{ profileId: 2 }] : [1, { id: 2 }];
    const { text } = answer(27, questions[0], 'read-astro', { chart_type, profileId });
    expect(text).toContain('阿川');
    expect(text.includes('小满')).toBe(!isForOne(chart_type));
  }
});

it('names the real planets and pillars', () => {
  const own = { chart_type: 'natal', profileId: [{ profileId: 2 }] };
  expect(answer(5, '我是怎样的人', 'read-astro', own).text).toContain('太阳在天蝎座');
  const { text } = answer(40, '我的大运如何', 'read-birth', { profileId: [{ profileId: 1 }] });
  expect(text).toContain('戊寅年、戊午月、己亥日、戊辰时');
  expect(text).toMatch(/你走..大运/);
});
