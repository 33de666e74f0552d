/*
 * Checks that the daily card's hook acts only on today's card when midnight passes. The clock
 * starts at 23:59, so a wait of two minutes leads into the next day, where the loaded card no
 * longer counts.
 */
import { act } from 'react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { refuse, server } from '#/api/testClient';
import { showToast } from '#/shell/toast';
import { setUpDrawing, wait } from '#/ui/testing';
import { openLuck } from './LuckCardDetailModel';
import { useDailyCard } from './useDailyCard';

vi.mock('#/api/client', () => import('#/api/testClient'));
// An unfocused page keeps the delayed opening after a turn from adding calls to openLuck.
vi.mock('@react-navigation/native', () => ({ useNavigation: () => ({ isFocused: () => false }) }));
vi.mock('#/shell/toast', () => ({ showToast: vi.fn() }));
vi.mock('#/features/rating', () => ({ EvaluateType: {}, useEvaluate: () => ({}) }));
vi.mock('#/features/sharing/Share', () => ({ onSharePlane: vi.fn() }));
vi.mock('./LuckCardDetailModel', () => ({ openLuck: vi.fn() }));

const QUERY = '/lumi-server/mini/dailyCallerQuery';
const draw = setUpDrawing();
/**
 * Replaced on every render, so read it afresh after each act.
 */
let luck: ReturnType<typeof useDailyCard>;
function Card() {
  luck = useDailyCard();
  return null;
}
const press = () => act(() => luck.hasCard());

beforeEach(async () => {
  vi.setSystemTime('2026-01-02T23:59:00');
  server.reset();
  server.on(QUERY, () => ({ cardName: '正位愚者', open: true }));
  draw(<Card />);
  await wait(0);
});
afterEach(() => void vi.useRealTimers());

it('turns no card over but today’s', async () => {
  expect(await press()).toBe(true);
  // The one call is the load on mount; the press needed no other.
  expect(server.calls).toHaveLength(1);

  await wait(120_000);
  server.on(QUERY, () => Promise.reject(new Error('Network Error')));
  expect(await press()).toBe(false);
  server.on(QUERY, () => refuse('牌还没洗好'));
  expect(await press()).toBe(false);
  // The lost request before it added no toast.
  expect(showToast).toHaveBeenCalledExactlyOnceWith('牌还没洗好');
  server.on(QUERY, () => ({ cardName: '逆位正义', open: false }));
  // Yesterday's was read already: today's takes its place, face down.
  expect(await press()).toBe(false);
  expect(luck).toMatchObject({ card: { cardName: '逆位正义' }, isDrawn: false });
  // The new card is unread and today's, so a second press may turn it.
  expect(await press()).toBe(true);
});

it('opens no reading but today’s, and leaves today’s card face down', async () => {
  act(luck.turnOver);
  act(luck.openDetail);
  expect(openLuck).toHaveBeenCalledTimes(1);

  await wait(120_000);
  server.on(QUERY, () => ({ cardName: '逆位正义', open: false }));
  // On a new day a tap only loads the new card, and the load takes back yesterday's turn.
  await act(async () => luck.openDetail());
  expect(openLuck).toHaveBeenCalledTimes(1);
  expect(luck).toMatchObject({ card: { cardName: '逆位正义' }, isTurned: false });
});
