/*
 * Checks what checkBlack answers, which dialogs it shows and which toasts it leaves, with a test
 * server in place of the real one. A test sets the statuses to come and the button to press before
 * it calls; dialogs are then answered as soon as they are shown, and their titles are collected in
 * order.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { USER_BLACKLIST_DELETE, USER_BLACKLIST_STATUS, USER_CONVERT_YX } from '#/api/paths';
import { refuse, server } from '#/api/testClient';
import StorageKeys from '#/shell/constants';
import { mdRNEventEmitter as shell, store } from '#/shell/testShell';
import { type DialogOptions, DialogUtils } from '#/ui/Dialog';
import { checkBlack } from './checkBlack';

vi.mock('#/api/client', () => import('#/api/testClient'));

const dialogs: string[] = [];
const toasts = () => shell.showToast.mock.calls.map(([text]) => text);

/** Presses the button with that text on every dialog that comes up. */
const press = (text: string) =>
  vi.spyOn(DialogUtils, 'showDialog').mockImplementation((dialog: DialogOptions) => {
    dialogs.push(dialog.title!);
    // Only the two buttons settle the offer to unblock; a dialog closed in another way would leave
    // checkBlack waiting.
    expect(dialog.closeOnBackdropPress).toBeFalsy();
    if (dialog.confirmText === text) dialog.onConfirm?.();
    else if (dialog.cancelText === text) dialog.onCancel?.();
  });

/** One status after another, the last one for good. */
const statuses = (...list: number[]) =>
  server.on(USER_BLACKLIST_STATUS, () => ({
    status: list.length > 1 ? list.shift() : list[0],
    blockedNickName: '小雨',
  }));

beforeEach(() => {
  vi.clearAllMocks();
  vi.spyOn(console, 'error').mockImplementation(() => {});
  dialogs.length = 0;
  server.reset();
  // Lifting a block succeeds unless a test sets another reply.
  server.on(USER_BLACKLIST_DELETE, () => true);
});

const own = '您已将小雨拉黑，是否取消拉黑？';
const theirs = '抱歉，您已被小雨拉黑，无法进行相关操作';

// Columns: statuses in order, button, answer, dialogs, toasts. With 1 and then 0, the first brings
// the offer, and the check after lifting finds 0 and allows.
test.each([
  ['nobody blocked anybody', [0], '', true, [], []],
  ['the user keeps the block', [1], '否', false, [own], []],
  ['the user lifts the block', [1, 0], '是', true, [own], ['已取消拉黑']],
  ['the other one blocked them', [2], '我知道了', false, [theirs], []],
])('%s', async (_name, list, button, allowed, shown, told) => {
  statuses(...list);
  press(button);
  expect(await checkBlack({ userId: 8 })).toBe(allowed);
  expect([dialogs, toasts()]).toEqual([shown, told]);
});

test('the caller may word the refusal, and know the other one by their IM account only', async () => {
  server.on(USER_CONVERT_YX, () => ({ yxUserId: 'im8', userId: 8 }));
  statuses(2);
  press('我知道了');
  expect(await checkBlack({ yxUserId: 'im8', laheiText: '对方不方便' })).toBe(false);
  expect(dialogs).toEqual(['对方不方便']);
  // The last call carries the user id 8 that the IM account was converted to.
  expect(server.calls.at(-1)).toEqual({ path: USER_BLACKLIST_STATUS, sent: { blockedUserId: 8 } });
});

test('a block that was not lifted stands, and without a reply there is no answer', async () => {
  statuses(1);
  server.on(USER_BLACKLIST_DELETE, () => refuse('稍后再试'));
  press('是');
  // The refused deletion ends it with false, and the status is not asked for again.
  expect(await checkBlack({ userId: 8 })).toBe(false);
  server.on(USER_BLACKLIST_STATUS, () => {
    throw new Error('Network Error');
  });
  // Undefined and not false: no reply is different from a block.
  expect(await checkBlack({ userId: 8 })).toBeUndefined();
  expect(toasts()).toEqual(['网络异常', '网络请求失败']);
});

test('a block is not told on another page, nor to the next user', async () => {
  statuses(1);
  press('否');
  let isWanted = true;
  const left = checkBlack({ userId: 8, isWanted: () => isWanted });
  // Changed after the call has started but before its reply is handled, which is when isWanted is
  // asked.
  isWanted = false;
  expect([await left, dialogs]).toEqual([false, []]);

  const before = checkBlack({ userId: 8 });
  // The user was remembered at the start of the call, so this change makes the reply one for
  // somebody else.
  store.set(StorageKeys.APP_TOKEN_KEY, '{"userId":9}');
  expect([await before, dialogs]).toEqual([false, []]);
});
