/*
 * Checks that loading, failure and an empty reading look different, and that sample texts appear
 * for the last only.
 */
import { expect, it, vi } from 'vitest';
import { setUpDrawing, shown } from '#/ui/testing';
import { CompositeChartInterpretation } from './CompositeChartInterpretation';

const profiles = vi.hoisted(() => ({
  combinAstrolabeInterpreting: undefined as object | undefined,
  isPairReadingLost: false,
}));
/**
 * An object full of nulls is still an answer, unlike undefined, so the component goes on to draw
 * the card.
 */
const nothing = {
  composite: null,
  avgScore: null,
  score: null,
  overall: null,
  interpretList: null,
};

vi.mock('expo-image', () => ({ Image: () => null }));
vi.mock('./ReportBar', () => ({ ReportBar: () => null }));
vi.mock('#/store', () => ({
  useAppDispatch() {},
  useAppSelector: (select: (state: object) => unknown) => select({ profiles }),
}));
vi.mock('#/store/profiles', () => ({}));

const draw = setUpDrawing();

it.each([
  ['while the reading is on its way', undefined, false, '加载'],
  ['when it was lost', undefined, true, '重试'],
  ['when the server knows nothing about the pair', nothing, false, '整体关系评价示例'],
])('shows samples only for texts that the server lacks: %s', (_, reading, isLost, text) => {
  profiles.combinAstrolabeInterpreting = reading;
  profiles.isPairReadingLost = isLost;
  draw(<CompositeChartInterpretation />);
  expect(shown()).toContain(text);
  // Compares by identity, so the first two cases also prove that no sample is shown while the
  // reading is absent.
  expect(shown().includes('示例')).toBe(reading === nothing);
});
