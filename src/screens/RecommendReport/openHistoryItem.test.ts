/*
 * Checks where `openHistoryItem` leads: to a route, to a toast, or, where undefined is expected,
 * to neither.
 */
import { expect, it, onTestFinished, vi } from 'vitest';
import { openHistoryItem } from './openHistoryItem';

/**
 * Hoisted because `vi.mock` is moved above the imports. One mock serves both toast and navigation,
 * so its first call shows which came first.
 */
const { outcome } = vi.hoisted(() => ({ outcome: vi.fn() }));
vi.mock('#/shell/toast', () => ({ showToast: outcome }));
vi.mock('#/navigation/service', () => ({ navigate: outcome }));

/**
 * Months count from 0, so this is 1 March, the same local time as `endTime` below.
 */
const ten = new Date(2027, 2, 1, 10).getTime();

it.each([
  [{}, 0, 'WebViewContainer'],
  [{}, 1, '该报告已过期，不支持查看'],
  [{ reportState: 2 }, 1, '报告生成中，请稍后查看~'],
  [{ reportState: 2, endTime: null }, 0, '报告生成中，请稍后查看~'],
  [{ reportType: 5 }, 1, 'FateReport'],
  [{ reportType: 5, endTime: '' }, 0, undefined],
  [{ endTime: '2027-03-01 10:00' }, 0, undefined],
])('%j, %i ms after its end: %s', (fields, late, expected) => {
  vi.useFakeTimers({ now: ten + late });
  onTestFinished(() => void vi.useRealTimers());
  vi.spyOn(console, 'log').mockImplementation(() => {});
  // The rows share the mock, so calls from an earlier row must go.
  outcome.mockClear();
  openHistoryItem({ title: '', time: '', reportType: 1, endTime: '2027/03/01 10:00', ...fields });
  expect(outcome.mock.calls[0]?.[0]).toBe(expected);
});
