import { beforeEach, expect, test, vi } from 'vitest';
import type { ApiEnvelope } from '#/api/types';
import { timeout } from '#/lib/timing';
import { savedField } from './savedField';

const world = vi.hoisted(() => ({ user: 'first', toasts: [] as string[] }));
vi.mock('#/shell/toast', () => ({ showToast: (text: string) => world.toasts.push(text) }));
vi.mock('#/session/user', () => ({
  rememberUser() {
    // The name is copied now, so the returned check turns false once `world.user` is replaced.
    const { user } = world;
    return () => world.user === user;
  },
}));
beforeEach(() => void Object.assign(world, { user: 'first', toasts: [] }));

type Outcome = 'saved' | 'refused' | 'lost';

function field() {
  const seen = { shown: 'a', sent: [] as string[] };
  const waiting: ((outcome: Outcome) => void)[] = [];
  const change = savedField<string>((value) => {
    seen.shown = value;
  });
  const send = (value: string) =>
    new Promise<ApiEnvelope>((resolve, reject) => {
      seen.sent.push(value);
      waiting.push((outcome) =>
        outcome === 'lost'
          ? reject(new Error('Network Error'))
          : resolve({ success: outcome === 'saved', errorMsg: '不行', content: null }),
      );
    });
  return {
    seen,
    choose(to: string) {
      void change({ from: seen.shown, to, send: () => send(to) });
      // The pause lets pending promise steps run, so the next line sees what was sent and shown.
      return timeout(0);
    },
    answer(outcome: Outcome) {
      waiting.shift()?.(outcome);
      return timeout(0);
    },
  };
}

// The last stored value decides the end. With saved and refused, 'b' is stored and 'c' fails, so
// 'b' comes back with one toast. A lost request adds no toast here.
test.each<[Outcome, Outcome, string, number]>([
  ['saved', 'saved', 'c', 0],
  ['refused', 'saved', 'c', 1],
  ['saved', 'refused', 'b', 1],
  ['refused', 'lost', 'a', 1],
])('two quick changes, %s and %s, end on %s', async (first, second, shown, toasts) => {
  const { seen, choose, answer } = field();
  await choose('b');
  await choose('c');
  // 'c' shows at once, but its request waits until 'b' is answered.
  expect(seen).toEqual({ shown: 'c', sent: ['b'] });
  await answer(first);
  expect(seen).toEqual({ shown: 'c', sent: ['b', 'c'] });
  await answer(second);
  expect(seen.shown).toBe(shown);
  expect(world.toasts).toEqual(Array(toasts).fill('不行'));
});

test('nothing of one user is sent, shown or said for the next', async () => {
  const { seen, choose, answer } = field();
  await choose('b');
  await choose('c');
  world.user = 'second';
  seen.shown = 'x';
  await choose('y');
  await answer('refused');
  // The waiting 'c' of the first user was dropped, and the refusal of 'b' neither changed 'y' nor
  // gave a toast.
  expect(seen).toEqual({ shown: 'y', sent: ['b', 'y'] });
  expect(world.toasts).toEqual([]);
  await answer('lost');
  // The second user's run began at 'x', so that value returns, not 'a'.
  expect(seen.shown).toBe('x');
});
