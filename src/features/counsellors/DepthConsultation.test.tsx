/*
 * Drives the whole strip with a fake server: the real component and its hooks run, while
 * navigation, analytics, toasts, login and the profile judge are mocks. Each test sets the
 * server's answers and the shared `session`, calls `show`, presses a card by its visible name and
 * looks at which mock was called. Answers have to be registered before `show`, because the lists
 * are loaded when the strip is drawn.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { reportBuryingPoint } from '#/analytics';
import { refuse, server } from '#/api/testClient';
import { goInstantP2PMessagingPage } from '#/features/contact/sessionPage';
import { roomManager } from '#/features/room/roomManager';
import { NavigationService } from '#/navigation/service';
import { store } from '#/shell/testShell';
import { showToast } from '#/shell/toast';
import { buttons, press, setUpDrawing, shown, wait } from '#/ui/testing';
import { DepthConsultation } from './DepthConsultation';

/**
 * Hoisted because `vi.mock` factories are moved above the imports and ordinary constants. The
 * mocks read this very object, so tests change its fields and never replace it.
 */
const session = vi.hoisted(() => ({ isLogin: true, profilesCount: 1, singleUser: [{ id: 1 }] }));

vi.mock('#/api/client', () => import('#/api/testClient'));
// Focus is taken to be the same as being mounted. With the callback itself as the dependency, the
// effect runs again when its identity changes, much as the real hook does.
vi.mock('@react-navigation/native', async () => {
  const { useEffect } = await import('react');
  return { useFocusEffect: (effect: () => void) => useEffect(effect, [effect]) };
});
vi.mock('expo-image', () => ({ Image: () => null }));
vi.mock('#/ui/Moving', () => ({ Moving: () => null }));
vi.mock('#/analytics', () => ({ reportBuryingPoint: vi.fn() }));
vi.mock('#/features/contact/sessionPage', () => ({
  goInstantP2PMessagingPage: vi.fn(async () => {}),
}));
vi.mock('#/navigation/rememberPage', () => ({ rememberPage: () => () => true }));
vi.mock('#/navigation/service', () => {
  const moves = { navigate: vi.fn(), push: vi.fn(), replace: vi.fn() };
  return { NavigationService: moves, navigate: moves.navigate };
});
// Stands for the step that makes sure a profile exists. With a count above zero it calls `direct`
// at once; with zero it calls `after`, as if the user had just made or picked one. The count is a
// function, so `session` is read at the tap and not when the mock is built.
vi.mock('#/features/profiles/useAstrolabeJudge', () => {
  type Act = (picked?: object) => void;
  const judge = (count: () => number, picked?: object) => (after: Act, direct: Act) =>
    count() ? direct() : after(picked);
  return {
    useAstrolabeJudge: () => ({
      onSingleJudgeSession: judge(() => session.singleUser.length),
      onCombinJudgeSession: judge(() => session.profilesCount, { type: 'combin' }),
    }),
  };
});
vi.mock('#/features/room/roomManager', () => ({ roomManager: { goRoom: vi.fn() } }));
vi.mock('#/session/isLogin', () => ({ isLogin: () => session.isLogin }));
vi.mock('#/shell/toast', () => ({ showToast: vi.fn() }));

const draw = setUpDrawing();
const masters = '/lumi-master/counselor/ai/list';
const search = '/lumi-live/live/index/search-tab/v2';
const scholar = { masterId: 5, masterType: 5, nickname: '学者' };
/**
 * Has no `masterId`; the tests that need a number add one.
 */
const nameless = { masterType: 27, nickname: '大师' };
const live = { counselor: { userId: 8, nickname: '子墨' }, live: { liveId: '88' } };
const away = {
  counselor: { userId: 9, yxUserId: 'yx9', nickname: '青禾', microphoneCount: 12_345 },
};
/**
 * Lacks the `yxUserId` that `away` has, so there is no chat to open.
 */
const unreachable = { counselor: { userId: 7, nickname: '知夏' } };
const events = () => vi.mocked(reportBuryingPoint).mock.calls;
const { push, replace, navigate } = NavigationService;

beforeEach(() => {
  vi.clearAllMocks();
  vi.spyOn(console, 'error').mockImplementation(() => {});
  // Puts the fields back in place, since the mocks hold on to this same object and a test may have
  // changed it.
  Object.assign(session, { isLogin: true, profilesCount: 1, singleUser: [{ id: 1 }] });
  server.reset();
  server.on(masters, () => ({ list: [scholar] }));
  server.on(search, () => [live, away, unreachable]);
});

/**
 * The key makes a second `show` with another skill mount a new strip, which loads its lists again
 * instead of keeping the old ones. The wait lets the answers arrive.
 */
async function show(skills: 1 | 2 | 3 | 10 = 2) {
  draw(<DepthConsultation key={skills} skills={skills} />);
  await wait(0);
}

it('treats everybody as what they are, however many masters there are', async () => {
  await show();
  expect(buttons()).toEqual(['学者', '子墨', '青禾', '知夏', '更多咨询师']);
  // Four people but one such line: it belongs to the only master, 学者. The other three have a
  // `counselor` and show a microphone count instead, 12345 being shortened to 1.2w.
  expect(shown().match(/24h在线/g)).toHaveLength(1);
  expect(shown()).toContain('近期连麦 1.2w');

  press('子墨');
  expect(roomManager.goRoom).toHaveBeenCalledWith('88');
  press('青禾');
  expect(goInstantP2PMessagingPage).toHaveBeenCalledWith(
    { sessionId: 'yx9' },
    expect.any(Function),
  );
  press('知夏');
  expect(showToast).toHaveBeenCalledWith('获取主播信息失败');
  await wait(0);
  // Only the two counsellors who are not live are greeted. Number 7 is greeted although no chat
  // could be opened, and number 8, whose room was entered, is not.
  const greeted = server.calls.filter(({ path }) => path === '/lumi-im/msg/send-greet');
  expect(greeted.map(({ sent }) => sent)).toEqual([{ counselorUserId: 9 }, { counselorUserId: 7 }]);
});

it('shows whom it got when one of the two lists fails', async () => {
  server.on(search, () => refuse('忙'));
  await show();
  expect(buttons()).toEqual(['学者', '更多咨询师']);

  server.on(search, () => [away]);
  // A thrown error plays a broken network, where `refuse` above plays a server that answers with a
  // refusal; either way the other list must still show.
  server.on(masters, () => {
    throw new Error('Network Error');
  });
  await show(3);
  expect(buttons()).toEqual(['青禾', '更多咨询师']);
});

it('opens one conversation for two quick taps', async () => {
  await show();
  press('学者');
  // Short enough for the second press to fall within the time in which repeated taps are ignored.
  await wait(90);
  press('学者');
  await wait(300);
  expect(push).toHaveBeenCalledTimes(1);
  expect(push).toHaveBeenCalledWith('TarotSession', {
    masterId: 5,
    master: scholar,
    routeName: 'Explore',
    tab: 'astrolabe',
    theme: 'black',
  });
  // The full list of reports, so the second tap must not be counted either.
  expect(events()).toEqual([
    ['junior_tarot_reader_click'],
    ['select_master_click', { name: '学者', type: 2 }],
  ]);
});

it('takes the place of the page where a profile was made first', async () => {
  // An empty list sends the judge through `after`, the way on which `replace` is expected instead
  // of `push`.
  session.singleUser = [];
  await show(10);
  press('学者');
  await wait(100);
  expect(push).not.toHaveBeenCalled();
  const talk = expect.objectContaining({ tab: 'birthday', theme: 'yellow' });
  expect(replace).toHaveBeenCalledWith('TarotSession', talk);
  expect(events()).toHaveLength(1);
});

it.each([
  { profilesCount: 0, mode: 'combin' },
  { profilesCount: 2, mode: 'single' },
])('under the chart of one, with $profilesCount profiles, reads $mode', async (example) => {
  // Zero makes the judge hand over `{ type: 'combin' }`, and that mode is stored; two makes it go
  // on directly with nothing picked, and the mode is `single`.
  session.profilesCount = example.profilesCount;
  server.on(masters, () => ({ list: [{ ...nameless, masterId: 27 }] }));
  await show();
  press('大师');
  expect(store.get('LS_ASTROLABEMODE')).toBe(JSON.stringify(example.mode));
});

it('opens nothing for a visitor, or for a master without a number', async () => {
  server.on(masters, () => ({ list: [nameless] }));
  session.isLogin = false;
  await show(1);
  press('大师');
  expect(events()).toEqual([]);
  // Nothing is drawn again here, so the next press shows that login is asked at the tap.
  session.isLogin = true;
  press('大师');
  expect(showToast).toHaveBeenCalledWith('操作太快了，请重试');
  expect(navigate).not.toHaveBeenCalled();
});

it('searches charts of two by one name and leads on by another', async () => {
  await show(3);
  expect(server.calls.find(({ path }) => path === search)?.sent).toEqual({ skills: ['缘分'] });
  press('更多咨询师');
  expect(navigate).toHaveBeenCalledWith('TabNavigator', {
    screen: 'LiveBroadcast',
    params: { tab: 'consultation', labels: ['星图'] },
  });
});
