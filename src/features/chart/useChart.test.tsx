/*
 * Runs the chart hook inside a bare component, with the server, the storage and the drawing
 * replaced by mocks. A request waits in `replies` until the test answers it by its index, so
 * answers can come late or in the wrong order. The mocked drawing returns the name in the reply as
 * its picture, which shows whose answer reached the screen. What the hook returned last is read
 * from `charts`, under the name of its component.
 */
import { act } from 'react';
import { beforeEach, expect, it, vi } from 'vitest';
import { getAstrolabeInfo, getAstrolabeSetting, saveAstrolabeSetting } from '#/api/charts';
import { showToast } from '#/shell/toast';
import { setUpDrawing, wait } from '#/ui/testing';
import { defaultChartSetting } from './setting';
import { useChart } from './useChart';

/**
 * Hoisted because `vi.mock` calls are moved above the imports, where an ordinary constant would
 * not exist yet.
 */
const page = vi.hoisted(() => ({ comeBack() {} }));
vi.mock('@react-navigation/native', () => ({
  useIsFocused: () => true,
  useFocusEffect(effect: () => void) {
    // Kept and not run: a test calls `page.comeBack` when it wants the page to regain focus.
    page.comeBack = effect;
  },
}));
vi.mock('#/shell/storage', () => ({ getDataSync: () => '', setDataSync: vi.fn() }));
vi.mock('#/shell/toast', () => ({ showToast: vi.fn() }));
vi.mock('#/api/charts', () => ({
  getAstrolabeInfo: vi.fn(),
  getAstrolabeSetting: vi.fn(),
  saveAstrolabeSetting: vi.fn(),
}));

const render = setUpDrawing();
const replies: ((name: string, code?: number) => Promise<void>)[] = [];
const draw = vi.fn(async ({ data }) => ({ picture: data.name }));
const handleBaseUri = vi.fn();
const charts: Record<string, ReturnType<typeof useChart>> = {};

beforeEach(() => {
  vi.clearAllMocks();
  // Emptied in step with the mocks, so that index 0 is again the first request of the test.
  replies.length = 0;
  const setting = { success: true, content: defaultChartSetting } as const;
  vi.mocked(getAstrolabeSetting).mockResolvedValue(setting);
  vi.mocked(saveAstrolabeSetting).mockResolvedValue({ ...setting, content: undefined });
  vi.mocked(getAstrolabeInfo).mockImplementation(
    () =>
      new Promise((resolve) => {
        // Answering goes through `act`, so the state that follows from the reply has settled
        // before the next expectation. Any code but 0 stands for a chart that the server could not
        // make.
        replies.push((name, code = 0) =>
          act(async () => resolve({ success: true, content: { code, data: { name } as never } })),
        );
      }),
  );
});

/**
 * An `id` of 0 means that nobody is chosen yet. Each render replaces the entry in `charts`, so
 * read it again after every step; a kept copy would show old state. `inRoom` stops the hook from
 * taking over a stored type of chart.
 */
function Wheel({ name = 'a', id = 1 }) {
  const astrolabeUser = id ? [{ id }] : [];
  charts[name] = useChart({
    astrolabeType: 'single',
    inRoom: true,
    astrolabeUser,
    side: 359,
    draw: draw as never,
    handleBaseUri,
  });
  return null;
}

const choose = (change: Parameters<ReturnType<typeof useChart>['choose']>[0]) =>
  act(async () => charts.a!.choose(change));

it('shows the newest chart, whichever comes last', async () => {
  render(<Wheel />);
  await wait(0);
  await choose({ checkedTab: { name: '行运', type: 'transit' } });
  render(<Wheel id={2} />);
  await wait(0);
  // Request 0 is the natal chart, 1 the transit of the first person, 2 that of the second. They
  // are answered backwards, and the two late answers must neither replace the picture nor reach
  // `handleBaseUri`.
  await replies[2]!('transit of 2');
  await replies[1]!('transit of 1');
  await replies[0]!('natal of 1');
  expect(charts.a!.drawn?.picture).toBe('transit of 2');
  expect(handleBaseUri.mock.calls).toEqual([['transit of 2']]);
});

it('shows nothing of an earlier chart under another title', async () => {
  render(<Wheel />);
  await wait(0);
  await replies[0]!('natal of 1');
  await act(async () => charts.a!.retry());
  // A retry is a new question, so the finished wheel goes, but people and type are the same and
  // its picture may stay as the old one. With other people, below, that goes as well.
  expect(charts.a).toMatchObject({ drawn: undefined, data: undefined, oldPicture: 'natal of 1' });

  render(<Wheel id={2} />);
  expect(charts.a).toMatchObject({ drawn: undefined, data: undefined, oldPicture: undefined });
  await replies.at(-1)!('', 1);
  expect(charts.a!.problem).toContain('出生日期');
  await act(async () => charts.a!.retry());
  expect(charts.a!.problem).toBeUndefined();
  await replies.at(-1)!('natal of 2');
  expect(charts.a!.drawn?.picture).toBe('natal of 2');
});

it('takes the moment anew with the day, until somebody chooses one', async () => {
  const asked = () =>
    vi
      .mocked(getAstrolabeInfo)
      .mock.calls.map(([{ starChartName, transitday }]) => `${starChartName} ${transitday}`);
  // Moves the clock before the effect runs, so that the effect already finds the new time.
  const comeBackAt = (time: string) => {
    vi.setSystemTime(new Date(time));
    return act(async () => page.comeBack());
  };
  vi.setSystemTime(new Date('2027-01-01T22:00'));
  render(<Wheel />);
  await wait(0);
  await comeBackAt('2027-01-02T08:00');
  // A natal chart does not depend on the moment, so the new day brings no second request.
  expect(asked()).toEqual(['natal 2027-01-01 22:00']);

  await choose({ checkedTab: { name: '天象', type: 'current' } });
  await comeBackAt('2027-01-02T09:00');
  await comeBackAt('2027-01-03T08:00');
  await act(async () => charts.a!.setMoment('2030-05-05 12:00'));
  await comeBackAt('2027-01-04T08:00');
  // The moment is the one at which the day was first seen: 09:00 on the same day changes nothing,
  // and 08:00 on the next day asks again. After `setMoment` a new day has no effect.
  expect(asked().slice(1)).toEqual([
    'current 2027-01-02 08:00',
    'current 2027-01-03 08:00',
    'current 2030-05-05 12:00',
  ]);
  expect(charts.a!.moment).toBe('2030-05-05 12:00');
});

it('draws other glyphs from the chart it has, and asks for other colours', async () => {
  render(<Wheel />);
  await wait(0);
  await replies[0]!('natal');
  await choose({ iconType: true });
  // Glyphs are a matter of drawing, so the same data is drawn a second time without a request. A
  // new `pifu` counts as a new question and goes to the server.
  expect(draw).toHaveBeenCalledTimes(2);
  expect(replies).toHaveLength(1);
  await choose({ pifu: '度数' });
  expect(replies).toHaveLength(2);
});

it('tells nobody of a picture once its page has gone', async () => {
  let finish = () => {};
  const drawing = new Promise<{ picture: string }>((resolve) => {
    finish = () => resolve({ picture: 'natal' });
  });
  // Holds the first drawing open, so that the page can go between the reply and the picture.
  draw.mockReturnValueOnce(drawing);
  render(<Wheel />);
  await wait(0);
  await replies[0]!('natal');
  expect(draw).toHaveBeenCalledOnce();
  render(null);
  await act(async () => finish());
  expect(handleBaseUri).not.toHaveBeenCalled();
});

it('saves an edited setting for its own chart and uses it in every chart of that type', async () => {
  const pages = (
    <>
      <Wheel />
      <Wheel name="b" />
    </>
  );
  render(pages);
  await wait(0);
  await choose({ checkedTab: { name: '行运', type: 'transit' } });
  const edited = { ...defaultChartSetting, h_sys: 'K' };
  // The first wheel now shows a transit but hands back the natal setting its editor was opened
  // for. It must keep its own `P`, while the second wheel, still natal, takes `K`.
  await act(async () => charts.a!.updateSetting(edited, { type: 'natal', format: 1 }));
  expect(saveAstrolabeSetting).toHaveBeenCalledWith(
    expect.objectContaining({ starChartName: 'natal', format: 1, h_sys: 'K' }),
  );
  expect(charts.a!.setting?.h_sys).toBe('P');
  expect(charts.b!.setting?.h_sys).toBe('K');
});

it('asks for the edited chart once the setting is saved, and not when saving fails', async () => {
  const edit = (h_sys: string) =>
    act(async () =>
      charts.a!.updateSetting({ ...defaultChartSetting, h_sys }, { type: 'natal', format: 1 }),
    );
  const asked = () => vi.mocked(getAstrolabeInfo).mock.calls.map(([{ hSys }]) => hSys);
  render(<Wheel />);
  await wait(0);
  await replies[0]!('natal');

  let answerSave = () => {};
  vi.mocked(saveAstrolabeSetting).mockReturnValueOnce(
    new Promise((resolve) => {
      answerSave = () => resolve({ success: true } as never);
    }),
  );
  await edit('K');
  // The edit is in the state but not yet saved, and a request now could be answered from the old
  // setting. The question depends on whether there is a setting, not on what it says.
  expect(asked()).toEqual(['P']);
  await act(async () => answerSave());
  expect(asked()).toEqual(['P', 'K']);

  vi.mocked(saveAstrolabeSetting).mockRejectedValueOnce(new Error('offline'));
  await edit('W');
  expect(asked()).toEqual(['P', 'K']);
  // A failed save keeps the edit on the page, so the next request made by hand carries `W`.
  await act(async () => charts.a!.retry());
  expect(asked()).toEqual(['P', 'K', 'W']);
});

it('shows what the server holds when it refuses a setting, and says why', async () => {
  render(<Wheel />);
  await wait(0);
  const refusal = { success: false, errorMsg: '今天不能再改了' } as const;
  vi.mocked(saveAstrolabeSetting).mockResolvedValueOnce(refusal);
  const edited = { ...defaultChartSetting, h_sys: 'K' };
  await act(async () => charts.a!.updateSetting(edited, { type: 'natal', format: 1 }));
  expect(showToast).toHaveBeenCalledExactlyOnceWith('今天不能再改了');
  // The refusal drops the edited setting and loads it again; the mocked server still holds `P`.
  // The chart is then asked for with that.
  expect(charts.a!.setting?.h_sys).toBe('P');
  await replies.at(-1)!('natal');
  expect(vi.mocked(getAstrolabeInfo).mock.lastCall).toMatchObject([{ hSys: 'P' }]);
  expect(charts.a!.drawn?.picture).toBe('natal');
});

it('keeps an edited setting through a look at another type while it is being saved', async () => {
  let answerSave = () => {};
  vi.mocked(saveAstrolabeSetting).mockReturnValueOnce(
    new Promise((resolve) => {
      answerSave = () => resolve({ success: true } as never);
    }),
  );
  render(<Wheel />);
  await wait(0);
  const edited = { ...defaultChartSetting, h_sys: 'K' };
  await act(async () => charts.a!.updateSetting(edited, { type: 'natal', format: 1 }));
  await choose({ checkedTab: { name: '行运', type: 'transit' } });
  expect(charts.a!.setting?.h_sys).toBe('P');
  await choose({ checkedTab: { name: '本命', type: 'natal' } });
  // The hook holds one setting at a time, and the transit's has replaced the edited one. The
  // mocked server would answer `P`, so `K` must come from the copy kept when the edit was adopted.
  expect(charts.a!.setting?.h_sys).toBe('K');
  await act(async () => answerSave());
  expect(charts.a!.setting?.h_sys).toBe('K');
});

it('has the setting ready before the people come', async () => {
  render(<Wheel id={0} />);
  await wait(0);
  expect(getAstrolabeInfo).not.toHaveBeenCalled();
  render(<Wheel />);
  // There is no wait before this line: with the setting loaded, the request leaves in the same
  // render that brings the people.
  expect(getAstrolabeInfo).toHaveBeenCalledOnce();
});

it('stops waiting when a reply says that all is well but brings no chart', async () => {
  // A code of 0 alone is not enough: without data the hook has to report a problem, or the page
  // would wait for a picture that cannot come.
  vi.mocked(getAstrolabeInfo).mockResolvedValue({
    success: true,
    content: { code: 0, data: null as never },
  });
  render(<Wheel />);
  await wait(0);
  expect(charts.a!.problem).toContain('稍后重试');
});
