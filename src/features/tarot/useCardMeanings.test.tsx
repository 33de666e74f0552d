/*
 * Checks that a late answer for an earlier hand can't replace the meanings of the present one. The
 * fake server makes the answers arrive in the wrong order.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { server } from '#/api/testClient';
import { cardByName, type TarotCard } from '#/features/tarot/deck';
import { setUpDrawing, shown, wait } from '#/ui/testing';
import { useCardMeanings } from './useCardMeanings';

vi.mock('#/api/client', () => import('#/api/testClient'));

const draw = setUpDrawing();
beforeEach(() => server.reset());

const Meanings = ({ hand }: { hand: readonly TarotCard[] }) =>
  useCardMeanings(hand).map(({ name }) => name);

it('follows the hand, which changes when the draw is opened a second time', async () => {
  // The first question takes longer than the second.
  let delay = 500;
  server.on('/lumi-server/mini/queryCardInfo', async ({ nameList }: { nameList: string[] }) => {
    // The first question waits 500 - 200 = 300 ms, the second 100 ms.
    delay -= 200;
    await new Promise((resolve) => setTimeout(resolve, delay));
    return nameList.map((name) => ({ name }));
  });
  draw(<Meanings hand={[cardByName('正位愚者')!]} />);
  draw(<Meanings hand={[cardByName('逆位圣杯二')!]} />);
  // Outlasts both answers, so the stale one has had its chance to show.
  await wait(1000);
  expect(shown()).toBe('圣杯2');
});
