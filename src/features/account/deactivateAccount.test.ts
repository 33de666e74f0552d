import { expect, it, vi } from 'vitest';
import { logoutApi } from '#/api/login';
import { getTokenInfo } from '#/session/tokenInfo';
import StorageKeys from '#/shell/constants';
import { store } from '#/shell/testShell';
import { DialogUtils } from '#/ui/Dialog';
import { deactivateAccount } from './deactivateAccount';

vi.mock('#/api/login', () => ({ logoutApi: vi.fn() }));
vi.mock('#/navigation/service', () => ({}));
vi.mock('#/ui/Dialog', () => ({ DialogUtils: { showDialog: vi.fn() } }));

const logIn = (userId: number) => store.set(StorageKeys.APP_TOKEN_KEY, JSON.stringify({ userId }));

it.each([
  { atReply: 1, afterwards: undefined, notices: 1 },
  { atReply: 2, afterwards: 2, notices: 0 },
])('logs out only the user who asked: %o', async ({ atReply, afterwards, notices }) => {
  vi.clearAllMocks();
  vi.mocked(logoutApi).mockResolvedValue({ success: true, content: true });
  logIn(1);
  const asking = deactivateAccount();
  logIn(atReply);
  await asking;
  expect(getTokenInfo().userId).toBe(afterwards);
  expect(DialogUtils.showDialog).toHaveBeenCalledTimes(notices);
});
