import { expect, it, vi } from 'vitest';
import { setUpDrawing, shown } from '#/ui/testing';
import { CompositeChartInterpretation } from './CompositeChartInterpretation';

const server = vi.hoisted(() => ({
  reply: { composite: null, avgScore: null, score: null, overall: null, interpretList: null },
}));

vi.mock('expo-image', () => ({ Image: () => null }));
vi.mock('./ReportBar', () => ({ ReportBar: () => null }));
vi.mock('#/store', () => ({
  useAppSelector: (select: (state: object) => unknown) =>
    select({ profiles: { combinAstrolabeInterpreting: server.reply } }),
}));

const draw = setUpDrawing();

it('shows samples when the server knows nothing about the pair', () => {
  draw(<CompositeChartInterpretation />);
  expect(shown()).toContain('整体关系评价示例');
});
