/*
 * Checks two parts of a report: how tags are laid out, saved and restored, and how
 * `useReportDetail` polls until the picture is settled. The poll tests keep every request open in
 * `calls` and answer by number, in whatever order they like, while `wait` moves the time on.
 * Statuses seen here: 2 is still waiting, 3 has the texts, 4 has the picture, 5 has failed.
 */
import { act } from 'react';
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { getLovePortrait, type LovePortraitReport, updateTagStyle } from '#/api/lovePortrait';
import { showToast } from '#/shell/toast';
import { setUpDrawing, wait } from '#/ui/testing';
import { formatPortraitTagData, settleTags } from './tags';
import { type ReportDetail, useReportDetail } from './useReportDetail';

vi.mock('#/api/lovePortrait', () => ({
  getLovePortrait: vi.fn(),
  updateTagStyle: vi.fn(async () => ({})),
}));
vi.mock('#/shell/toast', () => ({ showToast: vi.fn() }));
vi.mock('#/shell/logger', () => ({ logger: { error() {} } }));
// Clears the recorded calls between tests, as several of them count toasts or saves exactly.
beforeEach(() => void vi.clearAllMocks());

describe('the tags', () => {
  it('get four different frames and scales, and two lines in the square one', () => {
    // Six tags go in and four come out. All have the same text, so any difference between the
    // results comes from the frames.
    const tags = formatPortraitTagData(Array(6).fill('温柔又坚定'));
    // Sorted because the order of the frames is not fixed. The default sort compares text, which
    // is why 108 comes before 88.
    expect(tags.map(({ text, style }) => [style.width, text]).sort()).toEqual([
      [100, '温柔又坚定'],
      [100, '温柔又坚定'],
      [108, '温柔又坚定'],
      [88, '温柔\n又坚定'],
    ]);
    expect(new Set(tags.map(({ uri }) => uri)).size).toBe(4);
    // Matches the serialised form, so the order of the keys counts as well; only size and scale
    // may vary at this place.
    expect(JSON.stringify(tags[1])).toMatch(
      /^{"text":.*"uri":.*"style":{"width":\d+,"height":\d+,"right":0,"top":12,"transform":\[{"scale":[\d.]+},{"rotate":"8deg"}]}}$/,
    );
  });

  // Its text differs from the new tag's, so the result shows which of the two was used.
  const kept = JSON.stringify([{ text: '旧', uri: 'a.png', style: { left: 1 } }]);
  // Each row gives the saved text, the tags, the expected texts and the number of saves. Fewer
  // than four tags are filled up with empty ones. A layout is made and saved only if there are
  // tags and the saved text is empty or cannot be parsed; text that parses but holds no usable
  // tags gives an empty list and is not overwritten.
  it.each([
    ['nothing saved', '', ['踏实', '长情'], ['踏实', '长情', '', ''], 1],
    ['no tags', '', [], [], 0],
    ['a saved layout', kept, ['新'], ['旧'], 0],
    ['one that is no JSON', '[{', ['新'], ['新', '', '', ''], 1],
    ['JSON that is no list', '{"a":1}', ['新'], [], 0],
    ['a list of something else', '[null,3]', ['新'], [], 0],
  ])('with %s', (_, tagStyle, tagList, texts, saves) => {
    expect(settleTags(7, { tagStyle, tagList }).map(({ text }) => text)).toEqual(texts);
    expect(updateTagStyle).toHaveBeenCalledTimes(saves);
  });
});

describe('the poll', () => {
  const draw = setUpDrawing();
  let report: ReportDetail;
  // One entry per request, in the order sent; a request nobody answers stays open.
  let calls: { resolve(reply: object): void; reject(): void }[];
  // Draws nothing and only hands the hook's latest result to the tests.
  function Page() {
    report = useReportDetail({ reportId: 7 });
    return null;
  }
  beforeEach(() => {
    calls = [];
    vi.mocked(getLovePortrait).mockImplementation(
      () => new Promise((resolve, reject) => calls.push({ resolve, reject })),
    );
    // Drawing the page sends the first request, so `calls[0]` is there when a test begins.
    draw(<Page />);
  });
  const answer = (call: number, content: LovePortraitReport) =>
    act(async () => calls[call]?.resolve({ success: true, content }));

  it('takes the texts once, the score every time, and ends with the picture', async () => {
    await answer(0, { reportStatus: 2 });
    expect(report.loading).toBe(true);
    await wait(3000);
    await answer(1, { reportStatus: 3, nickname: '小满', tacitUnderstanding: 90, image: 'early' });
    // The address that came with status 3 is not taken over: a picture counts only from status 4.
    expect(report).toMatchObject({ loading: false, userImageState: 'load', userImage: '' });
    await wait(3000);
    await answer(2, { reportStatus: 4, nickname: '阿川', tacitUnderstanding: 95, image: 'a.png' });
    expect(report).toMatchObject({ userImageState: 'unload', userImage: 'a.png', score: 95 });
    // The second nickname is ignored, as the texts were settled by the answer before; the score
    // did move from 90 to 95.
    expect(report.archiveInfo.nickname).toBe('小满');
    // Time for three more rounds, none of which may be sent.
    await wait(9000);
    expect(calls).toHaveLength(3);
  });

  it('ticks without waiting, drops what was overtaken, and outlasts a refusal', async () => {
    // Requests have gone out at 0, 3000 and 6000 by now, all unanswered. The newest is `calls[2]`,
    // so the answer to 0 and the rejection of 1 have no effect, not even a toast.
    await wait(6000);
    await answer(0, { reportStatus: 4 });
    await act(async () => calls[1]?.reject());
    // A refusal of the newest request is told to the person, but the poll goes on and sends
    // `calls[3]`.
    await act(async () => calls[2]?.resolve({ success: false, errorMsg: '忙' }));
    expect(report.loading).toBe(true);
    expect(vi.mocked(showToast).mock.calls).toEqual([['忙']]);
    await wait(3000);
    await answer(3, { reportStatus: 5 });
    expect(report).toMatchObject({ loading: false, userImageState: 'failed' });
    await wait(9000);
    expect(calls).toHaveLength(4);
    // Retrying asks again at once, without waiting for a tick, and shows the picture as loading
    // meanwhile.
    act(() => report.retry?.());
    expect(report.userImageState).toBe('load');
    // Status 4 without an address counts as a failure and can be retried again.
    await answer(4, { reportStatus: 4, image: null });
    expect(report.userImageState).toBe('failed');
    act(() => report.retry?.());
    await answer(5, { reportStatus: 4, image: 'a.png' });
    expect(report).toMatchObject({ userImageState: 'unload', retry: undefined });
  });

  it('ends with a failure, which is told once', async () => {
    // Unlike the refusal above, a rejection of the newest request stops the poll.
    await act(async () => calls[0]?.reject());
    await wait(9000);
    expect(calls).toHaveLength(1);
    expect(vi.mocked(showToast).mock.calls).toEqual([['报告详情获取失败，请稍后重试']]);
  });

  it('leaves nothing behind', async () => {
    draw(null);
    // The tags would be laid out and saved if the page were still there; after unmounting, the
    // late answer must change nothing and no timer may remain.
    await answer(0, { reportStatus: 3, tagList: ['踏实'] });
    expect(updateTagStyle).not.toHaveBeenCalled();
    expect(vi.getTimerCount()).toBe(0);
  });
});
