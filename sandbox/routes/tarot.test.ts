// @vitest-environment node
import { expect, it, onTestFinished, vi } from 'vitest';
import { startSandbox } from '../server/sandbox';

/**
 * Starts a server of its own for the calling test and returns a function that asks it. Port 0 lets
 * the system pick a free port, so tests do not collide. A request with a body is sent as POST, one
 * without as GET, and only the `content` of the reply is returned.
 */
async function sandbox() {
  const { addresses, close } = await startSandbox({ port: 0 });
  // Registers with the running test, so `sandbox` has to be called inside one.
  onTestFinished(close);
  const [origin] = addresses;
  return async (path: string, body?: object, user = '100001') => {
    const reply = await fetch(`${origin}/lumi-server${path}`, {
      method: body ? 'POST' : 'GET',
      headers: { 'lumi-userid': user },
      body: body && JSON.stringify(body),
    });
    return ((await reply.json()) as { content: never }).content as never;
  };
}

it('gives the same card all day, turned over once and for good', async () => {
  // Only `Date` is faked; real timers keep running, which the network requests may need.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date('2026-12-26T00:01:00+08:00') });
  onTestFinished(() => void vi.useRealTimers());
  const ask = await sandbox();
  const query = () => ask('/mini/dailyCallerQuery') as Promise<{ cardName: string; open: boolean }>;

  // Kept whole, so that the evening's answer can be compared with it field by field.
  const morning = await query();
  expect(morning).toMatchObject({ open: false, cardName: expect.stringMatching(/^[正逆]位./) });
  await ask('/mini/dailyCallerDraw');
  expect(await ask('/mini/drawDailyCallerCard', {})).toMatch(
    /\/pictures\/tarot\/poster\/2026-12-26_/,
  );

  // One minute before midnight on the same day: the card must be the same, with only `open`
  // changed by the draw.
  vi.setSystemTime(new Date('2026-12-26T23:59:00+08:00'));
  expect(await query()).toEqual({ ...morning, open: true });

  // Moves through fourteen days and expects a closed card on each. Repeats are allowed, but at
  // least eight different names must turn up.
  const names = new Set<string>();
  for (let day = 1; day <= 14; day += 1) {
    vi.setSystemTime(new Date(2027, 0, day));
    const { cardName, open } = await query();
    expect(open).toBe(false);
    names.add(cardName);
  }
  expect(names.size).toBeGreaterThan(7);
});

it('explains cards in the order in which they are asked for', async () => {
  const ask = await sandbox();
  const nameList = ['愚者', '权杖10', '圣杯2', '星币侍从'];
  const cards = (await ask('/mini/queryCardInfo', { nameList })) as { name: string }[];
  // Comparing arrays checks the order as well as the names.
  expect(cards.map(({ name }) => name)).toEqual(nameList);
  expect(cards[1]).toMatchObject({ explanation: expect.stringContaining('十根木杖') });
});

it('remembers the card back for each user', async () => {
  const ask = await sandbox();
  await ask('/card/back/select', { cardId: 7 });
  expect(await ask('/card/back/selected')).toMatchObject({ cardId: 7 });
  // The second user still has card back 1, the starting value, so the choice above did not leak.
  expect(await ask('/card/back/selected', undefined, '100002')).toMatchObject({ cardId: 1 });
});
