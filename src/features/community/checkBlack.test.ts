/*
 * Checks that `checkBlack` answers false once the page in front has changed during its request.
 */
import { expect, test, vi } from 'vitest';
import { checkBlack } from './checkBlack';

/**
 * `vi.mock` is moved above the imports, so the state its factory uses has to be hoisted too.
 */
const front = vi.hoisted(() => ({ key: 'post' }));
vi.mock('#/navigation/rememberPage', () => ({
  rememberPage() {
    const { key } = front;
    return () => front.key === key;
  },
}));
vi.mock('#/api/users', () => ({
  userBlacklistBatchStatus: async () => [{ blockStatus: 0, beingBlockStatus: 0 }],
}));

test('who has gone on to another page is not let comment any more', async () => {
  expect(await checkBlack({ userId: 7 })).toBe(true);
  // Not awaited yet: the page changes while the request is under way.
  const late = checkBlack({ userId: 7 });
  front.key = 'topic';
  expect(await late).toBe(false);
});
