import { getTokenInfo } from '#/session/tokenInfo';
import { nativeSyncMethod } from '#/shell/nativeCalls';
import { getVersionEnv, getVersionInfoSync } from '#/shell/version';

/** One header that cannot be told must not cost the others. */
function attempt(read: () => unknown) {
  try {
    return String(read() ?? '');
  } catch {
    return '';
  }
}

/** Goes with every web page that is loaded, so that it knows the application and the user. */
export function getWebViewHeaders(): Record<string, string> {
  const userAgent = attempt(() => nativeSyncMethod('getUa'));
  const userId = attempt(() => getTokenInfo().userId);
  return {
    Accept: '*/*',
    'Content-Type': 'application/json',
    // Spelt as the backend has always known it.
    'lumi-platfrom': 'app',
    'lumi-brand': getVersionInfoSync().brand || '',
    'lumi-version': getVersionEnv() || '',
    ...(userAgent && { 'User-Agent': userAgent }),
    ...(userId && { 'lumi-userid': userId }),
  };
}

export const getWebViewHeadersWithAuth = (token?: string) => ({
  ...getWebViewHeaders(),
  ...(token && { Authorization: `Bearer ${token}` }),
});
