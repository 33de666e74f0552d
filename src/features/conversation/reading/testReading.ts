/*
 * Opens a reading without a page and gives tests short ways to take it to a certain point: `ask`
 * sends a question, `propose` adds the AI's proposal, and `draw` goes on through the card page to
 * the reading's request. Default replies are set before each test, and a test overrides them with
 * `on`. Saved records are read back from what was sent.
 */
import { beforeEach, vi } from 'vitest';
import type { TalkContentRecord } from '#/api/masters';
import { RoomUtils } from '#/navigation/roomUtils';
import { NavigationService } from '#/navigation/service';
import { store } from '#/store';
import { fetchProfiles, getUserSelectProfile } from '#/store/profiles';
import { lastSocket } from '../testSockets';
import { closers, on, pass, sent } from '../testTalks';
import type { AiStage } from '../types';
import { createReading } from './reading';
import { type ReadingParams, tarotSetup } from './setup';

// A conversation without a page. Its tests replace the shell, the client, the socket and the navigation.

const records = () => sent<TalkContentRecord>('/mini/addTalkContentReturnString');
/**
 * A first save has no id yet; a record that carries one is being saved again.
 */
export const saves = () => records().filter(({ messageIdStr }) => !messageIdStr);
export const resaves = () => records().filter(({ messageIdStr }) => messageIdStr);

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
  // Both profiles exist whoever is chosen, so calling this without ids means that nobody is
  // chosen, not that there is nobody to choose.
  on('/astrolabe/profilesList', () => ({ profilesList: [1, 2].map((id) => ({ id })) }));
  on('/astrolabe/profile/default', () => ({
    single: chosen[0],
    composite: ids.length > 1 ? chosen : [],
  }));
  await store.dispatch(fetchProfiles());
  await store.dispatch(getUserSelectProfile());
  await pass();
}

export async function openReading(params: ReadingParams = {}, setupOf = tarotSetup) {
  const host = { scrollToEnd: vi.fn(), closeMenu: vi.fn(), askForRating: vi.fn() };
  const reading = createReading(setupOf({ master: masterOf(1), ...params }), host);
  const close = reading.open();
  closers.push(close);
  await pass();

  /** A while after the question before. */
  async function ask(question = '他会回来吗') {
    const result = reading.bubbleActions.handleSend(question);
    // A rejection during the wait would count as unhandled. The original promise is still
    // returned, so the test sees the failure.
    result.catch(() => {});
    await pass(2000);
    return result;
  }
  async function propose() {
    await ask();
    lastSocket().frames(ping, last('read-tarot', '用单牌阵'));
    await pass();
  }
  // Stands in for the card page by calling back what the latest `push` handed over, so that push
  // must be the one to `Card`.
  const resolveCard = () =>
    (vi.mocked(RoomUtils.push).mock.lastCall![1] as { resolveCard(): void }).resolveCard();

  return {
    ...reading,
    ...reading.bubbleActions,
    host,
    close,
    ask,
    propose,
    resolveCard,
    // Only a missing content gives way to the name; an empty picture still shows as "".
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
  vi.spyOn(NavigationService, 'goBack').mockReturnValue(true);
  vi.spyOn(RoomUtils, 'push').mockReturnValue();
  on('/mini/getTalkConfig', () => ({ greeting: '你好', cueWordList: ['问一'] }));
  on('/mini/queryUserRight', () => [9, 117].map((masterInfoId) => ({ masterInfoId, rightNum: 3 })));
  // Ids count first saves only, so a re-save does not shift the numbers that follow.
  on('/mini/addTalkContentReturnString', () => ({ messageIdStr: `m${saves().length}` }));
  on('/mini/drawMiniCard', () => 'hand.svg');
});
