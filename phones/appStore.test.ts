/*
 * Checks that unfinished purchases get the stored receipt where there is one, and that a refresh
 * is asked for only when it is empty or cannot be read. Both pending transactions share that one
 * refresh, and if it fails they come back with an empty receipt instead of a rejection.
 */
import { expect, it, jest } from '@jest/globals';
import { getReceiptDataIOS, requestReceiptRefreshIOS } from 'expo-iap';
import { appStore } from '#/shell/appStore';

jest.mock('expo-iap', () => ({
  getPendingTransactionsIOS: async () => [{ id: 't1' }, { id: 't2' }],
  getReceiptDataIOS: jest.fn(),
  requestReceiptRefreshIOS: jest.fn(),
}));

/**
 * An empty text passes `??` and resolves; only undefined turns into a rejection.
 */
const answer = (text?: string) => async () => text ?? Promise.reject(new Error('no receipt'));

it.each([
  { stored: 'old', fresh: 'new', receipt: 'old', refreshes: 0 },
  { stored: '', fresh: 'new', receipt: 'new', refreshes: 1 },
  { stored: undefined, fresh: 'new', receipt: 'new', refreshes: 1 },
  { stored: '', fresh: undefined, receipt: '', refreshes: 1 },
])('refreshes only a missing receipt: %j', async ({ stored, fresh, receipt, refreshes }) => {
  jest.mocked(getReceiptDataIOS).mockImplementation(answer(stored));
  // The reset also clears the count of the row before.
  jest.mocked(requestReceiptRefreshIOS).mockReset().mockImplementation(answer(fresh));
  expect(await appStore.unfinished()).toMatchObject([{ receipt }, { receipt }]);
  expect(requestReceiptRefreshIOS).toHaveBeenCalledTimes(refreshes);
});
