/*
 * Draws the poster, the list of rooms and the floating ball directly from prepared data, without
 * the page around them.
 */
import { expect, it, jest } from '@jest/globals';
import { render, screen } from '@testing-library/react-native';
import { Portrait_Type } from '#/features/reports/lovePortrait/codes';
import { LiveFloatBall, LiveRecommendationList } from '#/screens/LovePortraitReportDetail/lives';
import { Poster } from '#/screens/LovePortraitReportDetail/Poster';
import { formatPortraitTagData } from '#/screens/LovePortraitReportDetail/tags';

jest.mock('#/features/room/roomManager', () => ({}));

// The walk has no bought portrait, and never gets past the waiting view.
it('draws a finished portrait and its rooms', () => {
  // The score lies above 100 on purpose: it must appear as 120%, not cut to 100%.
  const report = {
    loading: false,
    userImageState: Portrait_Type.Unload,
    userImage: 'https://example.com/partner.png',
    tags: formatPortraitTagData(['踏实']),
    constellations: [{ name: '双子', type: '金星星座', enName: 'unknown' }],
    contentList: [],
    score: 120,
    retry: undefined,
    archiveInfo: { nickname: '小满', profileAvatar: '' },
  };
  const lives = [90, 30, 0].map((freeMicroSeconds) => ({ liveId: '1', freeMicroSeconds }));
  render(
    <>
      <Poster report={report} />
      <LiveRecommendationList list={lives} />
      <LiveFloatBall liveId="1" visible />
    </>,
  );
  // The first query includes hidden elements and the second leaves them out by default, so
  // together they show that the text is drawn but hidden.
  for (const text of ['小满 的', '踏实', '120%']) {
    expect(screen.getByText(text, { includeHiddenElements: true })).toBeTruthy();
    // A screen reader hears the page, not its poster.
    expect(screen.queryByText(text)).toBeNull();
  }
  // The pattern takes a single digit, 1 or 0, so 90 seconds shown as 1.5 minutes would not count.
  expect(screen.getAllByText(/^免费[10]分钟$/)).toHaveLength(2);
});
