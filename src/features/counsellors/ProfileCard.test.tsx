/*
 * Checks which buttons a counsellor's card offers, where each one leads and what it reports. The
 * modules that would navigate, enter a room, show a toast or send a report are replaced by spies,
 * so a press can be followed without leaving the card. The settings come from one shared object
 * that a test may change before it draws. Before each test the spies, the test server and that
 * object are put back.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { reportBuryingPoint } from '#/analytics';
import { server } from '#/api/testClient';
import { goInstantP2PMessagingPage } from '#/features/contact/sessionPage';
import { liveEnterFrom } from '#/features/room/liveEnterFrom';
import { roomManager } from '#/features/room/roomManager';
import { NavigationService } from '#/navigation/service';
import { showToast } from '#/shell/toast';
import { buttons, press, setUpDrawing, shown } from '#/ui/testing';
import { ProfileCard } from './ProfileCard';

/**
 * Vitest lifts `vi.mock` above the imports, so an object that a mock's factory refers to has to be
 * lifted with it.
 */
const config = vi.hoisted(() => ({ hideIm: false }));

vi.mock('#/api/client', () => import('#/api/testClient'));
vi.mock('expo-image', () => ({ Image: () => null }));
vi.mock('#/ui/Moving', () => ({ Moving: () => null }));
vi.mock('#/analytics', () => ({ reportBuryingPoint: vi.fn() }));
vi.mock('#/features/contact/sessionPage', () => ({
  goInstantP2PMessagingPage: vi.fn(async () => {}),
}));
vi.mock('#/navigation/rememberPage', () => ({ rememberPage: () => () => true }));
vi.mock('#/navigation/service', () => ({ NavigationService: { push: vi.fn() } }));
vi.mock('#/features/room/roomManager', () => ({ roomManager: { goRoom: vi.fn() } }));
// The hook hands out the same object each time and announces no change, so `hideIm` must be set
// before the card is drawn.
vi.mock('#/features/settings/configSettings', () => ({ useConfigSettings: () => config }));
vi.mock('#/shell/toast', () => ({ showToast: vi.fn() }));

const draw = setUpDrawing();
const counselor = {
  userId: 9,
  yxUserId: 'yx9',
  nickname: '青禾',
  adeptFields: ['感情', '复合', '职场'],
  anonymousMicPrice: 1.5,
};
const live = { liveId: '88', title: '', renQiCount: 1, microphoneOpenStatus: 1 };

beforeEach(() => {
  vi.clearAllMocks();
  server.reset();
  config.hideIm = false;
});

it('leads to the page, the chat and the room, and reports each for its host', () => {
  const host = { traceParams: { event: 'home_like_card' }, liveEnterFromValue: 'home' };
  draw(<ProfileCard counselor={counselor} live={live} {...host} />);
  expect(shown()).toContain('连麦中');
  expect(shown()).toContain('1.50/分钟');
  // The order matters: the reports are compared below in the order of these presses.
  for (const name of ['青禾', '私聊', '进入房间']) press(name);

  expect(NavigationService.push).toHaveBeenCalledWith('TalentIndex', { masterUserId: 9 });
  expect(goInstantP2PMessagingPage).toHaveBeenCalledWith(
    { sessionId: 'yx9' },
    expect.any(Function),
  );
  expect(roomManager.goRoom).toHaveBeenCalledWith('88');
  expect(liveEnterFrom.enter_from).toBe('home');
  // Each recorded call is its list of arguments, here the event and its details. Comparing the
  // whole list also shows that no tap was reported twice.
  const reported = vi.mocked(reportBuryingPoint).mock.calls;
  expect(reported).toEqual(
    ['进入直播用户详情', '私聊', '进入房间'].map((function_name) => [
      'home_like_card',
      { function_name, counselor_name: '青禾', counselor_id: 9 },
    ]),
  );
});

it('offers only what is possible', () => {
  // Three fields are as many as the card has room for, so no mark for more is expected. A missing
  // price is drawn as 0.00.
  draw(<ProfileCard counselor={{ ...counselor, yxUserId: '', anonymousMicPrice: undefined }} />);
  expect(buttons()).toEqual(['青禾', '私聊']);
  expect(shown()).toContain('0.00/分钟');
  expect(document.querySelector('[aria-label=更多]')).toBeNull();
  press('私聊');
  expect(showToast).toHaveBeenCalledWith('获取主播信息失败');
  expect(reportBuryingPoint).not.toHaveBeenCalled();

  // Now the other way round: the chat button goes, a room brings its own button, and a fourth
  // field brings the mark.
  config.hideIm = true;
  draw(<ProfileCard counselor={{ ...counselor, adeptFields: ['1', '2', '3', '4'] }} live={live} />);
  expect(buttons()).toEqual(['青禾', '进入房间']);
  expect(document.querySelector('[aria-label=更多]')).not.toBeNull();
});

// Defaults in a destructuring stand in for undefined but not for null, so the card has to cope
// with null at each place of use.
it('draws a counsellor for whom the server sends null', () => {
  const unknown = { adeptFields: null, newSkills: null, levelNamePic: null, score: null };
  draw(<ProfileCard counselor={{ ...counselor, ...unknown }} live={null} />);
  // With null for the skills nothing follows their label, and the next line's "评分" comes directly
  // after it.
  expect(shown()).toContain('擅长技能：评分');
});
