/*
 * Drives `deactivateAccount` through four outcomes of the request and looks at what the user is
 * left with: the stored login, the dialogs and the toasts. The first test keeps the login as it
 * is, the second replaces it while the answer is still on its way. Dialogs are collected in a list
 * instead of being drawn, and both tests start logged in as user 1.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { refuse, server } from '#/api/testClient';
import { clearTokenInfo } from '#/session/logout';
import { getTokenInfo } from '#/session/tokenInfo';
import { mdRNEventEmitter as shell, store } from '#/shell/testShell';
import { type DialogOptions, DialogUtils } from '#/ui/Dialog';
import { deactivateAccount } from './deactivateAccount';

vi.mock('#/api/client', () => import('#/api/testClient'));

const dialogs: DialogOptions[] = [];
vi.spyOn(DialogUtils, 'showDialog').mockImplementation((dialog) => void dialogs.push(dialog));
const logIn = (userId: number) => store.set('LM_APP_TOKEN_INFO_STR', JSON.stringify({ userId }));

/**
 * A refusal carries a message for the toast, a null content has none and falls back to '注销失败', and
 * a throw leaves no reply, so that the outcome stays unknown.
 */
const answers = {
  accepted: () => true,
  refused: () => refuse('24小时内仅可注销一次'),
  'without a content': () => null,
  lost() {
    throw new Error('Network Error');
  },
};

beforeEach(() => {
  vi.clearAllMocks();
  vi.spyOn(console, 'error').mockImplementation(() => {});
  dialogs.length = 0;
  server.reset();
  logIn(1);
});

// Columns: the outcome, the user id left in the store, the dialog title and the toast. Only the
// accepted request clears the login.
it.each([
  ['accepted', undefined, /^您的账号注销申请已提交/, undefined],
  ['refused', 1, undefined, '24小时内仅可注销一次'],
  ['without a content', 1, undefined, '注销失败'],
  ['lost', 1, /可能已提交/, undefined],
] as const)('a request that is %s leaves user %s', async (outcome, userId, notice, toast) => {
  server.on('/lumi-server/user/logout', answers[outcome]);
  await deactivateAccount();
  expect(getTokenInfo().userId).toBe(userId);
  expect(dialogs.map(({ title }) => title)).toEqual(notice ? [expect.stringMatching(notice)] : []);
  expect(shell.showToast.mock.calls.map(([text]) => text)).toEqual(toast ? [toast] : []);
});

it.each(Object.keys(answers) as (keyof typeof answers)[])(
  'whoever logs in before the answer hears nothing of it: %s',
  async (outcome) => {
    // The handler waits for this promise, so the login can change between the request and its
    // answer.
    let answer = () => {};
    const wait = new Promise<void>((resolve) => (answer = resolve));
    server.on('/lumi-server/user/logout', () => wait.then(answers[outcome]));
    const asking = deactivateAccount();
    // `deactivateAccount` has remembered the old login by now, so the same id stored again must
    // still count as another login.
    clearTokenInfo();
    // The same person, too: their login has ended the deletion.
    logIn(1);
    answer();
    await asking;
    expect(getTokenInfo().userId).toBe(1);
    expect([dialogs, shell.showToast.mock.calls]).toEqual([[], []]);
  },
);
