/*
 * Checks that `openAuthor` drops its result when the user has moved to another page before the
 * block status arrives.
 */
import { expect, test, vi } from 'vitest';
import { goToIndex } from '#/shell/userPages';
import { openAuthor } from './openAuthor';

/**
 * The mocked route is a copy, so a route taken earlier keeps its key when this one changes.
 */
const front = vi.hoisted(() => ({ key: 'square' }));
vi.mock('#/navigation/service', () => ({
  rootNavigationRef: { isReady: () => true, getCurrentRoute: () => ({ ...front }) },
}));
vi.mock('#/api/users', () => ({ userBlacklistBatchStatus: async () => [{ beingBlockStatus: 0 }] }));
vi.mock('#/shell/userPages', () => ({ goToIndex: vi.fn() }));

test('an author’s page opens only over the page of the tap', async () => {
  const author = { userId: 7 };
  await openAuthor(author);
  // The page is remembered before the first await, so the key changes while the request is under
  // way.
  const late = openAuthor({ userId: 8 });
  front.key = 'post';
  await late;
  expect(vi.mocked(goToIndex).mock.calls).toEqual([[author]]);
});
