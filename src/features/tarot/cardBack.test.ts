import { beforeEach, expect, test, vi } from 'vitest';
import { server } from '#/api/testClient';
import { store } from '#/store';
import { chooseCardBack, loadCardBack } from './cardBack';

vi.mock('#/api/client', () => import('#/api/testClient'));

const back = (cardId: number) => ({ cardId, cardBackUrl: `${cardId}.svg` });
const shown = () => store.getState().userInfo.cardId;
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

  await later();
  await loadCardBack();
  expect(shown()).toBe(1);
});
