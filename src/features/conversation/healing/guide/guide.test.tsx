/*
 * Walks through the guide by its drawn buttons, with a scripted server and with spies for
 * navigation and the store. Before each test the guide is drawn and taken past the welcome, so the
 * test starts on question page 1. From there tap lets the reply to each step arrive, and wait lets
 * the guide's timers run.
 */
import { act } from 'react';
import { beforeEach, expect, it, vi } from 'vitest';
import { refuse, server } from '#/api/testClient';
import { navigate } from '#/navigation/service';
import { setUserInfo } from '#/store/userInfo';
import { buttons, press, setUpDrawing, shown, wait } from '#/ui/testing';
import { ChatNewUserGuide } from './ChatNewUserGuide';

/**
 * Mock factories are lifted above the imports, so what they use must be hoisted too. beforeEach
 * does not reset isFocused: a test that turns it off has to turn it on again.
 */
const { dispatch, page } = vi.hoisted(() => ({ dispatch: vi.fn(), page: { isFocused: true } }));

vi.mock('#/api/client', () => import('#/api/testClient'));
vi.mock('expo-image', () => ({ Image: () => null }));
vi.mock('#/ui/Moving', () => ({ Moving: ({ children }: { children?: unknown }) => children }));
vi.mock('#/ui/Screen', () => ({ useInsets: () => ({ top: 0, bottom: 0 }) }));
vi.mock('./Dusk', () => ({ Dusk: () => null, Moon: () => null }));
vi.mock('@react-navigation/native', () => ({ useIsFocused: () => page.isFocused }));
vi.mock('#/navigation/service', () => ({ navigate: vi.fn() }));
vi.mock('#/store', () => ({ useAppDispatch: () => dispatch }));

const draw = setUpDrawing();
const path = '/lumi-server/emotion/emotionQuestionQuery';
const healer = { masterId: 13, nickname: '安澜' };

/** Option "2b" is the second of list 2 and has the id 22; only "1a" leads to a healer. */
const listOf = ({ type }: { type: number }) => [
  { id: type * 10 + 1, guideText: `${type}a`, masterInfo: type === 1 ? healer : null },
  { id: type * 10 + 2, guideText: `${type}b` },
];

const signs = () => [...document.querySelectorAll<HTMLElement>('[role=checkbox]')];
const marks = () => signs().map((sign) => sign.getAttribute('aria-checked') === 'true');

async function tap(...names: string[]) {
  for (const name of names) {
    // Signs have the role checkbox and are clicked by position: '2a' is 0, any other name starting
    // with 2 is 1. A sign that is not there is passed over without an error.
    if (name.startsWith('2')) act(() => signs()[name === '2a' ? 0 : 1]?.click());
    else press(name);
    // The arrow takes a quick second tap for a double tap.
    await wait(name === '返回' ? 300 : 0);
  }
}

beforeEach(async () => {
  vi.clearAllMocks();
  server.reset();
  server.on(path, listOf);
  draw(<ChatNewUserGuide />);
  // Lets the reply to the request made on mounting arrive before the first tap.
  await wait(0);
  await tap('放松心情，开始聊愈');
  // As long as FADE, after which the questions replace the welcome.
  await wait(500);
});

it('asks page by page, counts down to 0 and opens the chat with the first answer’s healer', async () => {
  // Nothing is marked yet, so this tap on the button sends no request and page 2 stays.
  await tap('1a', '选好了');
  expect(shown()).toContain('具体会有哪些表现？');
  await tap('2b', '选好了', '3b', '4a');
  // Each entry is a type and a last id. List 1 is asked for on mounting and again from the
  // welcome; 11 and 32 are the ids of '1a' and '3b'. List 3 is asked for with 0, as the marks are
  // not sent, and '4a' sends nothing.
  expect(server.calls.map(({ sent }) => Object.values(sent as object).join())).toEqual([
    '1,0',
    '1,0',
    '2,11',
    '3,0',
    '4,32',
  ]);
  expect(shown()).toBe('正在匹配聊愈师...');

  await wait(2000);
  // Each count is read before its second passes, so 0 stands for a full second and the sixth tick
  // opens the chat.
  for (const count of [5, 4, 3, 2, 1, 0]) {
    expect(buttons()).toEqual([`开始 (${count})`]);
    expect(navigate).not.toHaveBeenCalled();
    await wait(1000);
  }
  // Further seconds add no second call, because going on clears the interval.
  await wait(5000);
  expect(vi.mocked(navigate).mock.calls).toEqual([
    ['ChatSession', { masterId: 13, master: healer }],
  ]);
  expect(dispatch.mock.calls).toEqual([[setUserInfo({ emotionNewUser: false })]]);
});

it('counts only while its page is in front', async () => {
  await tap('1a', '2b', '选好了', '3b', '4a');
  await wait(2000);
  // One second in front takes the count from 5 to 4.
  await wait(1000);
  const show = (isFocused: boolean) => {
    page.isFocused = isFocused;
    draw(<ChatNewUserGuide />);
  };
  show(false);
  await wait(20_000);
  show(true);
  expect(buttons()).toEqual(['开始 (4)']);
  // Four ticks take 4 to 0, and the fifth opens the chat.
  for (let second = 0; second < 5; second += 1) await wait(1000);
  expect(navigate).toHaveBeenCalledOnce();
});

it('keeps the marks for a new list, forgets the old healer, and stops counting at a tap', async () => {
  await tap('1a', '2b', '返回', '1b');
  // The second list was loaded anew after '1b', but the mark at position 1 has stayed.
  expect(marks()).toEqual([false, true]);
  await tap('选好了', '3a', '4a');
  await wait(2000);
  await tap('开始 (5)');
  await wait(10_000);
  // '1b' carries no healer, so the one from '1a' is dropped and the chat opens without parameters.
  expect(vi.mocked(navigate).mock.calls).toEqual([['ChatSession', undefined]]);
});

it('does not go on with a mark that a shorter list has no place for', async () => {
  await tap('1a', '2b', '返回');
  // List 2 now ends after '2a', so the kept mark at position 1 finds no option and the button does
  // not turn the page.
  server.on(path, (query: { type: number }) => listOf(query).slice(0, 1));
  await tap('1b', '选好了');
  expect(marks()).toEqual([false]);
});

it('turns one page for two quick taps', async () => {
  // Both taps ask before a reply has come. Each reply sets page 2 outright instead of adding one,
  // so the second cannot lead on to page 3.
  press('1a');
  press('1b');
  await wait(0);
  expect(shown()).toContain('具体会有哪些表现？');
});

it('stays where it is without a reply, and can go back from an empty page to the welcome', async () => {
  server.on(path, () => Promise.reject(new Error('Network Error')));
  await tap('1a');
  expect(buttons()).toContain('1b');

  // A refusal counts as a reply, unlike the network error above: the page turns, with an empty
  // list.
  server.on(path, () => refuse('没有这个问题'));
  await tap('1a');
  expect(shown()).toBe('具体会有哪些表现？选好了');
  // The first tap goes from page 2 to 1; the second starts the fade to the welcome, which waits
  // for no reply.
  await tap('返回', '返回');
  await wait(500);
  expect(buttons()).toEqual(['放松心情，开始聊愈']);
});

it('opens no chat once it has closed', async () => {
  await tap('1a', '2a', '选好了', '3a', '4a');
  await wait(2000);
  // Removes the guide with the count at 5; its cleanup clears the interval, so the ten seconds
  // below bring no tick.
  draw(null);
  await wait(10_000);
  expect(navigate).not.toHaveBeenCalled();
});
