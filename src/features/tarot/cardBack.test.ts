/*
 * Checks which card back the shared store ends up with when loads and a choice overlap. The test
 * server goes on naming back 1 as the selected one, so a shown 2 can only come from the user's
 * choice.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { refuse, server } from '#/api/testClient';
import { mdRNEventEmitter } from '#/shell/testShell';
import { store } from '#/store';
import { chooseCardBack, loadCardBack } from './cardBack';

vi.mock('#/api/client', () => import('#/api/testClient'));

const back = (cardId: number) => ({ cardId, cardBackUrl: `${cardId}.svg` });
const shown = () => store.getState().userInfo.cardId;
/**
 * Replies take 20 ms, which leaves room for a load, a choice and a second load to overlap.
 */
const later = (content?: unknown) => new Promise((resolve) => setTimeout(resolve, 20, content));

beforeEach(() => {
  server.reset();
  server.on('/lumi-server/card/back/selected', () => later(back(1)));
  server.on('/lumi-server/card/back/select', () => later());
});

test('a back that is chosen outlives an older reply of the server', async () => {
  await loadCardBack();
  const before = loadCardBack();
  chooseCardBack(back(2));
  const whileSaving = loadCardBack();
  await Promise.all([before, whileSaving, later()]);
  expect(shown()).toBe(2);

  // Once the save has ended a load counts again, and brings back the server's 1.
  await later();
  await loadCardBack();
  expect(shown()).toBe(1);
});

test('a back that the server does not take gives way to the one before', async () => {
  await loadCardBack();
  server.on('/lumi-server/card/back/select', () => refuse('不行'));
  chooseCardBack(back(2));
  expect(shown()).toBe(2);
  await later();
  expect(shown()).toBe(1);
  expect(mdRNEventEmitter.showToast).toHaveBeenCalledExactlyOnceWith('不行', 0, 1);
});
