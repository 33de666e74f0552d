import { getMessage } from '#/lib/messages';
import { rememberUser } from '#/session/user';
import StorageKeys from '#/shell/constants';
import { getDataSync, setDataSync } from '#/shell/storage';
import { get, type Id, post } from './calls';
import { request } from './request';
import type { ApiEnvelope, RequestOptions } from './types';

/** The user's session in the service of psychology tests, which has accounts of its own. */
export interface PsychologySession {
  sessionId: string;
  userId: Id;
  name: string;
}

const SESSION_KEY = StorageKeys.PSYCHOLOGY_SESSION;
const SESSION_EXPIRED = 16;
const MAX_RENEWALS = 3;

/** Whether the tests are offered to this user. */
export const getTestPermission = () =>
  get<{ showEvaluation?: boolean | null } | null>('/lumi-server/evaluation/getUserPermission');

/** Logs in to the tests and keeps the session. */
export async function tokenUpdate() {
  const isSameUser = rememberUser();
  try {
    const permission = await getTestPermission();
    if (!permission.content || permission.content.showEvaluation === false) {
      throw new Error('用户没有心理测试入口权限');
    }
    const { content: session } = await post<PsychologySession | null>(
      '/lumi-user/evaluation/login',
    );
    if (!session) throw new Error('Failed to get psychology token');
    // Whoever logged in meanwhile must not get the session of the user before.
    if (isSameUser()) setDataSync(SESSION_KEY, JSON.stringify(session));
    return session;
  } catch (error) {
    console.error('Token update failed:', error);
    throw error;
  }
}

/** The stored session; an empty record when there is none. */
export function getPsychologyTokenInfo(): Partial<PsychologySession> {
  const stored = getDataSync(SESSION_KEY);
  if (!stored) return {};
  try {
    return JSON.parse(stored) ?? {};
  } catch {
    return { sessionId: '', userId: '', name: '' };
  }
}

/** A request to the tests. A session that has expired is renewed, up to three times. */
export const psychologyRequest = <Content = unknown>(options: Partial<RequestOptions> = {}) =>
  attempt<Content>({ path: '', ...options }, 0);

export interface PsychologyTestSummary {
  packageId: Id;
  examPictureUrl?: string | null;
  examName?: string | null;
  examSynoptic?: string | null;
  /** In yuan; 0 is free. */
  price?: number | null;
  /** 30: this user has taken it. */
  lasStatus?: number | null;
  testCount?: number | null;
}

export interface PsychologyExamRecord {
  packageId: Id;
  versionId: Id;
  examName?: string | null;
  lastTestTime?: string | null;
}

/** Our tests among those of the service. */
export const TEST_CATEGORY = 198;

export interface TestHistory {
  /** The tests that this user has taken. */
  exams?: PsychologyExamRecord[] | null;
  /** The tests on offer. */
  hotList?: PsychologyTestSummary[] | null;
}

export const queryTestHistory = (pageSize: number) =>
  psychologyRequest<TestHistory | null>({
    path: '/lumi-server/evaluation/historyList',
    method: 'POST',
    data: { firstCategoryId: TEST_CATEGORY, page: 1, pageSize },
  });

/** `payStatus` 0: the result has a price that is not paid yet. */
export const getSkuByPackageId = (data: { packageId: Id; versionId: Id }) =>
  psychologyRequest<{ payStatus?: number | null } | null>({
    path: '/lumi-server/evaluation/getSkuByPackageId',
    method: 'POST',
    data,
  });

async function attempt<Content>(
  options: RequestOptions,
  retryCount: number,
): Promise<ApiEnvelope<Content>> {
  const isSameUser = rememberUser();
  try {
    const { sessionId, userId } = getPsychologyTokenInfo();
    const headers = { sid: sessionId ?? '', 'evaluation-userid': String(userId ?? '') };
    const reply = await request<Content>({ ...options, config: { headers, ...options.config } });
    // Asked again, it would go out in the session of whoever has logged in since.
    if (reply.code !== SESSION_EXPIRED || !isSameUser()) return reply;

    if (retryCount === MAX_RENEWALS) {
      throw new Error(`Token refresh failed after ${MAX_RENEWALS} attempts`);
    }
    await tokenUpdate().catch((error) => {
      throw new Error(`Failed to update token: ${getMessage(error) || 'Unknown error'}`);
    });
    return isSameUser() ? await attempt<Content>(options, retryCount + 1) : reply;
  } catch (error) {
    const { path, method } = options;
    const message = getMessage(error) || 'Unknown error occurred';
    console.error(`Psychology request failed: ${message}`, { path, method, retryCount });
    throw error;
  }
}
