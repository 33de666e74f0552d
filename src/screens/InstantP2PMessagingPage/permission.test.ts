/*
 * Checks what reaches the shell about a counsellor's right to write, with the requests, the
 * identity and the native call replaced by mocks. Each case runs tellPermission and then reads the
 * recorded native calls.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { userConvertYx } from '#/api/live';
import { checkCounselorPrivateChat } from '#/api/messaging';
import { identityIsTeacher } from '#/session/identity';
import { nativeSyncMethod } from '#/shell/nativeCalls';
import { tellPermission } from './permission';

vi.mock('#/api/live', () => ({ userConvertYx: vi.fn() }));
vi.mock('#/api/messaging', () => ({ checkCounselorPrivateChat: vi.fn() }));
vi.mock('#/session/identity', () => ({ identityIsTeacher: vi.fn() }));
// Answers that the user is still the same, so no case here covers a change of user during the
// check.
vi.mock('#/session/user', () => ({ rememberUser: () => () => true }));
vi.mock('#/shell/nativeCalls', () => ({ nativeSyncMethod: vi.fn() }));

beforeEach(() => {
  // Drops calls and replies set by an earlier case, so the defaults below have to follow it.
  vi.resetAllMocks();
  vi.mocked(identityIsTeacher).mockReturnValue(true);
  vi.mocked(userConvertYx).mockResolvedValue({ yxUserId: 'yx9', userId: 9 });
});

const allowed = { flag: true, message: '' };
const forbidden = { flag: false, message: '请等对方先开口' };

// Only a reply whose flag is false forbids: null content and a rejection both end as true with an
// empty message.
it.each([
  ['forbids', async () => ({ success: true, content: forbidden }), forbidden],
  ['is refused', async () => ({ success: false, content: null }), allowed],
  ['fails', () => Promise.reject(new Error('no line')), allowed],
])('tells the shell of a check that %s', async (_, check, told) => {
  vi.mocked(checkCounselorPrivateChat).mockImplementation(check as never);
  await tellPermission('yx9');
  expect(vi.mocked(nativeSyncMethod).mock.calls).toEqual([
    ['setPrivateChatPermission', { sessionId: 'yx9', ...told }],
  ]);
});

it('tells nothing about an account without a user, nor for a customer', async () => {
  // Holds for one call only. The second call stops at the identity, before any request.
  vi.mocked(userConvertYx).mockResolvedValueOnce({ yxUserId: 'yx9' } as never);
  await tellPermission('yx9');
  vi.mocked(identityIsTeacher).mockReturnValue(false);
  await tellPermission('yx9');
  expect(nativeSyncMethod).not.toHaveBeenCalled();
});
