// @vitest-environment node
import { MakeTime } from 'astronomy-engine';
import { expect, it } from 'vitest';
import type { Moment } from '../sky/sky';
import { natalReading } from './natal';
import { pairReading } from './pair';

const birth = (instant: string): Moment => ({
  time: MakeTime(new Date(instant)),
  latitude: 31.19,
  longitude: 121.44,
});

it('reads a chart by where its points stand', () => {
  const { elementalConstitutes, constellation, fallingPalace, phase } = natalReading(
    birth('1998-06-21T00:30:00Z'),
  );
  expect(constellation.map(({ title }) => title)).toEqual([
    '太阳在双子座',
    '月亮在金牛座',
    '上升在狮子座',
    '水星在巨蟹座',
    '金星在金牛座',
    '火星在双子座',
    '木星在双鱼座',
    '土星在金牛座',
  ]);
  // Sun, Mars, Uranus and Neptune stand in air: 8 of 23 parts.
  expect(elementalConstitutes.detail).toContainEqual({
    title: '灵动的连接者',
    type: '风象',
    proportion: 0.35,
  });
  expect(fallingPalace[0]!.title).toBe('太阳在第11宫');
  expect(phase).toContainEqual(
    expect.objectContaining({ leftPlanet: '太阳', rightPlanet: '木星', degree: 90 }),
  );
});

it('has words for every chart, and shares that make a whole', () => {
  for (let month = 0; month < 120; month += 1) {
    const date = new Date(
      Date.UTC(1985 + month / 4, (month * 5) % 12, 1 + (month % 27), month % 24),
    );
    const one = birth(date.toISOString());
    const natal = natalReading(one);
    for (const { detail } of [
      natal.attributeConstitutes,
      natal.elementalConstitutes,
      natal.traitConstitutes,
    ]) {
      const percents = detail!.map(({ proportion }) => Math.round(proportion * 100));
      expect(percents.reduce((sum, each) => sum + each)).toBe(100);
    }
    const pair = pairReading(
      { nickname: '小满', birth: one },
      { nickname: '阿川', birth: birth('1996-11-03T13:15:00Z') },
    );
    expect(JSON.stringify([natal, pair])).not.toMatch(/undefined|null|NaN/);
  }
});
