/*
 * Draws the controls and presses them by their visible names, then checks what reaches the
 * handlers, the navigation and the store. The first tests put three controls behind one gate; the
 * last turns the wheels of the date picker by keyboard and confirms.
 */
import { act } from 'react';
import { beforeEach, expect, it, vi } from 'vitest';
import { store } from '#/shell/testShell';
import { press, setUpDrawing, shown, wait } from '#/ui/testing';
import { AstrolabeCheckMode } from './AstrolabeCheckMode';
import { AstrolabeSetting } from './AstrolabeSetting';
import { AstrolabeStyle } from './AstrolabeStyle';
import { DateTimePicker } from './DateTimePicker';

// `vi.mock` is lifted above the imports, so the factory fetches React itself.
vi.mock('react-native-safe-area-context', async () => {
  const { createContext } = await import('react');
  return { SafeAreaInsetsContext: createContext(null), initialWindowMetrics: null };
});
/**
 * Made with `vi.hoisted` because the mock below runs before ordinary constants of this file are
 * set.
 */
const navigate = vi.hoisted(() => vi.fn());
vi.mock('#/navigation/service', () => ({ navigate }));

const draw = setUpDrawing();
// This spy serves the whole file, so its calls are dropped before each test; the handlers are made
// anew.
beforeEach(() => navigate.mockClear());

const composite = { name: '组合盘', type: 'composite' };
const handlers = () => ({
  fileManage: vi.fn(),
  onCheck: vi.fn(),
  onModelChange: vi.fn(),
  updateSetting: vi.fn(),
  onChangePifu: vi.fn(),
  onChangeFontType: vi.fn(),
});

const bars = (calls: ReturnType<typeof handlers>, hasProfiles: boolean, format = 1) => {
  const chart = { astrolabeType: 'combin', checkedTab: composite } as const;
  const gate = { ...calls, fileManageState: () => hasProfiles };
  return (
    <>
      <AstrolabeCheckMode {...chart} {...gate} />
      <AstrolabeSetting {...chart} {...gate} format={format} />
      <AstrolabeStyle {...gate} pifu="经典深色" iconType={false} />
    </>
  );
};

it.each(['马盘A', '组合盘', '现代', '设置', '样式'])(
  'without the profiles "%s" only leads to them',
  (name) => {
    // `fileManage` is taken out so that one loop can check that the others stayed silent.
    const { fileManage, ...others } = handlers();
    draw(bars({ fileManage, ...others }, false));
    press(name);
    expect(fileManage).toHaveBeenCalledTimes(1);
    for (const call of [...Object.values(others), navigate]) expect(call).not.toHaveBeenCalled();
    // "颜色" is a heading in the sheet of looks, so its absence shows that the sheet stayed shut.
    expect(shown()).not.toContain('颜色');
  },
);

it('reports another type of chart, and nothing for the one that shows', () => {
  const calls = handlers();
  draw(bars(calls, true));
  press('展开');
  expect(shown()).toContain('所有缘分');
  press('组合盘');
  // Pressing the chart that already shows leaves the list open; only another one closes it.
  expect(shown()).toContain('所有缘分');
  expect(calls.onCheck).not.toHaveBeenCalled();
  press('马盘B次限');
  expect(shown()).not.toContain('所有缘分');
  expect(calls.onCheck).toHaveBeenCalledExactlyOnceWith({
    checkMode: { name: '马盘B次限', type: 'draconicSecProgB' },
  });
});

it('changes the format, and opens the editor for the chart as it is at that moment', () => {
  const calls = handlers();
  draw(bars(calls, true));
  press('现代');
  expect(calls.onModelChange).toHaveBeenCalledExactlyOnceWith(0);
  // The number 0 is kept as text.
  expect(store.get('LS_ASTROLABE_FORMAT_combin')).toBe('0');

  // The spy changes no prop, so the test draws again with format 0, as a parent would.
  draw(bars(calls, true, 0));
  press('设置');
  const [route, params] = navigate.mock.lastCall!;
  expect([route, params]).toMatchObject([
    'AstrolabeSetting',
    { astroType: 'combin', checkedTabType: 'composite', checkedTabName: '组合盘', format: 0 },
  ]);
  // Called with the setting alone, as the editor does; the owner in the next line comes from the
  // closure.
  params.updateSetting('edited');
  expect(calls.updateSetting).toHaveBeenCalledWith('edited', { type: 'composite', format: 0 });
});

// `Date` counts months from 0, so 3 is April and 4 is May. The first row passes through 31 April:
// a picker that made a date after each wheel would be at 1 May by then and end on 15 May.
it.each([
  ['31 January, then April, then the 15th', { 月: '4', 日: '15' }, new Date(2026, 3, 15, 10, 5)],
  ['the 31st of a short month', { 月: '4' }, new Date(2026, 4, 1, 10, 5)],
  ['another year', { 年: '2024' }, new Date(2024, 0, 31, 10, 5)],
])('makes a date of what the wheels show: %s', async (_, turns, expected) => {
  const onConfirm = vi.fn();
  const start = new Date(2026, 0, 31, 10, 5);
  draw(<DateTimePicker isVisible initialDate={start} onConfirm={onConfirm} onCancel={() => {}} />);
  for (const [label, digits] of Object.entries(turns)) {
    const wheel = document.querySelector(`[aria-label=${label}]`)!;
    // The digits of one wheel go in without a pause, so "15" arrives as 1 and 5 in a row.
    for (const key of digits)
      act(() => void wheel.dispatchEvent(new KeyboardEvent('keydown', { key, bubbles: true })));
    await wait(3000);
  }
  press('确定');
  expect(onConfirm).toHaveBeenCalledExactlyOnceWith(expected);
});
