import { afterEach, beforeEach, vi } from 'vitest';
import type { TalkContentRecord } from '#/api/masters';
import { server } from '#/api/testClient';
import { NavigationService, navigate } from '#/navigation/service';
import StorageKeys from '#/shell/constants';
import { mdRNEventEmitter as shell, store as storage } from '#/shell/testShell';
import { store } from '#/store';
import { fetchProfiles, getUserSelectProfile } from '#/store/profiles';
import { type DialogOptions, DialogUtils } from '#/ui/Dialog';
import { lastSocket, sockets } from '../testSockets';
import type { AiStage } from '../types';
import { createReading } from './reading';
import { type ReadingParams, tarotSetup } from './setup';

// A conversation without a page. Its tests replace the shell, the client, the socket and the navigation.

export const pass = (ms = 0) => vi.advanceTimersByTimeAsync(ms);
export const on = (path: string, answer: (sent: never) => unknown) =>
  server.on(`/lumi-server${path}`, answer);
export const sent = <Body = Record<string, unknown>>(path: string) =>
  server.calls
    .filter((call) => call.path === `/lumi-server${path}`)
    .map((call) => call.sent as Body);
export const late = (ms: number, content: unknown) => () =>
  new Promise((resolve) => setTimeout(resolve, ms, content));

const records = () => sent<TalkContentRecord>('/mini/addTalkContentReturnString');
export const saves = () => records().filter(({ messageIdStr }) => !messageIdStr);
export const resaves = () => records().filter(({ messageIdStr }) => messageIdStr);
export const toasts = () => shell.showToast.mock.calls.map(([text]) => text);
export const login = (userId: string) =>
  storage.set(StorageKeys.APP_TOKEN_KEY, JSON.stringify({ userId }));

export const ping = { type: 'ping' };
export const last = (newStage: AiStage, message = '') => ({
  message,
  newStage,
  finish_reason: 'stop',
});
export const masterOf = (masterType: number) => ({
  masterId: 9,
  masterType,
  nickname: '师',
  avatar: '',
});

/** The first is chosen alone, and two are a pair. */
export async function chooseProfiles(...ids: number[]) {
  const chosen = ids.map((profileId) => ({ profileId }));
  on('/astrolabe/profilesList', () => ({ profilesList: [1, 2].map((id) => ({ id })) }));
  on('/astrolabe/profile/default', () => ({
    single: chosen[0],
    composite: ids.length > 1 ? chosen : [],
  }));
  await store.dispatch(fetchProfiles());
  await store.dispatch(getUserSelectProfile());
  await pass();
}

export const shown: { dialog?: DialogOptions } = {};
const closers: (() => void)[] = [];

export async function openReading(params: ReadingParams = {}, setupOf = tarotSetup) {
  const host = { scrollToEnd: vi.fn(), closeMenu: vi.fn(), askForRating: vi.fn() };
  const reading = createReading(setupOf({ master: masterOf(1), ...params }), host);
  const close = reading.open();
  closers.push(close);
  await pass();

  /** A while after the question before. */
  async function ask(question = '他会回来吗') {
    const result = reading.bubbleActions.handleSend(question);
    result.catch(() => {});
    await pass(2000);
    return result;
  }
  async function propose() {
    await ask();
    lastSocket().frames(ping, last('read-tarot', '用单牌阵'));
    await pass();
  }
  const resolveCard = () =>
    (vi.mocked(navigate).mock.lastCall![1] as { resolveCard(): void }).resolveCard();

  return {
    ...reading,
    ...reading.bubbleActions,
    host,
    close,
    ask,
    propose,
    resolveCard,
    texts: () => reading.view().items.map(({ content, name }) => content ?? name),
    /** Up to the reading's request. */
    async draw() {
      await propose();
      reading.enterTarotHouse();
      await pass();
      resolveCard();
      await pass();
    },
  };
}

beforeEach(() => {
  vi.useFakeTimers();
  vi.clearAllMocks();
  vi.spyOn(NavigationService, 'goBack').mockReturnValue(true);
  vi.spyOn(DialogUtils, 'showDialog').mockImplementation((options) => {
    shown.dialog = options;
  });
  vi.stubGlobal('fetch', async () => Response.json({}));
  shown.dialog = undefined;
  sockets.length = 0;
  storage.clear();
  server.reset();
  login('u1');

  let talks = 1;
  on('/mini/judgeBeforeStartTalk', () => ({ sessionId: 't1' }));
  on('/mini/startNewTalk', () => ({ sessionId: `t${++talks}` }));
  on('/mini/getTalkConfig', () => ({ greeting: '你好', cueWordList: ['问一'] }));
  on('/mini/queryUserRight', () => [9, 117].map((masterInfoId) => ({ masterInfoId, rightNum: 3 })));
  on('/mini/addTalkContentReturnString', () => ({ messageIdStr: `m${saves().length}` }));
  on('/mini/drawMiniCard', () => 'hand.svg');
});

afterEach(async () => {
  for (const close of closers.splice(0)) close();
  await vi.runAllTimersAsync();
  vi.useRealTimers();
  vi.unstubAllGlobals();
});
