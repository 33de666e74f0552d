import { setsUserAgent } from '#/platform/userAgent';
import { getTokenInfo } from '#/session/tokenInfo';
import { buildInfo, scriptPackage } from '#/shell/buildInfo';
import { BACKEND_SERVER_URL, ENV } from '#/shell/environment';
import { logger } from '#/shell/logger';
import { mdRNEventEmitter } from '#/shell/nativeModule';
import { showToast } from '#/shell/toast';
import { getVersionEnv, getVersionInfoSync } from '#/shell/version';
import { DebugHeadersManager } from './debugHeaders';
import { type HttpCall, type HttpReply, send, transportError } from './http';
import type { ApiEnvelope, RequestConfig, TransportError } from './types';

export interface BackendCall extends Omit<HttpCall, 'headers' | 'timeout'>, RequestConfig {
  /** Whom the call is made for, when that was settled before it leaves. */
  userId?: string;
}

type CallOptions = Omit<BackendCall, 'url' | 'method' | 'data'>;

/** Failures of these are not shown in production: they run by themselves, nobody waits for them. */
const quietPaths = [
  '/lumi-server/caid/get',
  '/lumi-server/api/device/activation',
  '/lumi-server/api/module/show/rn/check',
  '/lumi-server/login/audit/config',
  '/lumi-server/api/user/action/burying/point',
];

const fixedHeaders = {
  Accept: '*/*',
  'Content-Type': 'application/json',
  ...(setsUserAgent && { 'User-Agent': userAgent() }),
  'lumi-platfrom': 'app',
  'lumi-brand': getVersionInfoSync().brand,
  'lumi-version': getVersionEnv(),
  'lumi-rn-version': scriptPackage.version,
};

/**
 * Every call to the backend leaves through here. Features use `request()`, which queues and
 * shares calls; uploads come directly.
 */
export const backend = {
  /** For calls that name no time of their own. */
  timeout: 30_000,

  /** May change the headers of any call just before it leaves. */
  headerHooks: [] as ((headers: Headers) => void)[],

  get: <Content = unknown>(path: string, options?: CallOptions) =>
    backend.call<Content>({ ...options, url: path }),

  post: <Content = unknown>(path: string, data?: BackendCall['data'], options?: CallOptions) =>
    backend.call<Content>({ ...options, url: path, method: 'POST', data }),

  async call<Content = unknown>(call: BackendCall): Promise<HttpReply<ApiEnvelope<Content>>> {
    const headers = headersOf(call);
    try {
      const reply = await send(BACKEND_SERVER_URL, {
        ...call,
        headers,
        timeout: call.timeout ?? backend.timeout,
      });
      if (isEnvelope<Content>(reply)) return reply;
      // A hotel's login page, a proxy's notice, a reply that was cut.
      throw transportError('The reply is not from the backend', {
        config: { url: call.url, method: call.method ?? 'GET' },
      });
    } catch (error) {
      tellFailure(error as TransportError, call);
      throw error;
    }
  },
};

if (buildInfo.env === 'dev') DebugHeadersManager.getInstance().applyToClient(backend);

export const storedUserId = () => String(getTokenInfo().userId ?? '');

function headersOf({ headers: own = {}, data, userId }: BackendCall) {
  const headers = new Headers(fixedHeaders);
  for (const [name, value] of Object.entries(own)) headers.set(name, value);
  if (!headers.get('lumi-userid')) headers.set('lumi-userid', userId ?? storedUserId());
  // The platform writes this one itself, with the boundary between the parts.
  if (data instanceof FormData) headers.delete('Content-Type');
  for (const hook of backend.headerHooks) hook(headers);
  return headers;
}

function isEnvelope<Content>(reply: HttpReply): reply is HttpReply<ApiEnvelope<Content>> {
  return typeof (reply.data as ApiEnvelope | null)?.success === 'boolean';
}

function tellFailure({ response }: TransportError, { url, quiet }: BackendCall) {
  logger.info('request error:', response?.data ?? {}, url);
  if (quiet || (ENV === 'prod' && quietPaths.includes(url))) return;
  const { message } = (response?.data ?? {}) as { message?: unknown };
  showToast(message && typeof message === 'string' ? message : '网络请求失败，请稍后再试。');
}

function userAgent() {
  try {
    const name = String(mdRNEventEmitter.syncNativeMethod('getUa', {})?.result ?? '');
    // Android refuses a call whose header holds another sign, as a model's Chinese name does.
    return name.replace(/[^ -~]/g, '').trim();
  } catch {
    // A request without it is as good.
    return '';
  }
}
