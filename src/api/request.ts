import { getMessage } from '#/lib/messages';
import { defaultConfig } from '#/session/defaultConfig';
import { sentryError } from '#/shell/crashReports';
import { logger } from '#/shell/logger';
import LogUtils from '#/shell/logUtils';
import { backend, storedUserId } from './client';
import type { ApiEnvelope, ApiError, RequestOptions, TransportError } from './types';

type Task<Result> = () => Promise<Result>;

/** Lets so many tasks run at once; the others wait in the order they came. */
export class RequestQueue {
  queue: Task<void>[] = [];
  activeCount = 0;

  constructor(readonly concurrency: number) {}

  addToQueue<Result>(task: Task<Result>) {
    return new Promise<Result>((resolve, reject) => {
      this.queue.push(this.createTask(task, resolve, reject));
      this.runTask();
    });
  }

  createTask<Result>(
    task: Task<Result>,
    resolve: (result: Result) => void,
    reject: (error: unknown) => void,
  ): Task<void> {
    return async () => {
      this.activeCount += 1;
      try {
        resolve(await task());
      } catch (error) {
        reject(error);
      } finally {
        this.activeCount -= 1;
        this.runTask();
      }
    };
  }

  runTask() {
    if (this.activeCount < this.concurrency) this.queue.shift()?.();
  }
}

const queue = new RequestQueue(10);

/** Calls that wait or run, by what makes two of them equal. */
const pending = new Map<string, Promise<ApiEnvelope>>();

/** Polled all day: it would drown the logs. */
const UNLOGGED = '/lumi-community/message/quantity';

/**
 * The road to the backend. Equal calls of one user share a reply while it is under way. A refusal
 * (`success` false) is a reply like any other; only a call that got none rejects, after the user
 * was told.
 */
export async function request<Content = unknown>(
  options: RequestOptions,
): Promise<ApiEnvelope<Content>> {
  const { path, config } = options;
  // The shell and web pages ask through here too, and send null for what they leave out.
  const method = options.method ?? 'GET';
  const params = options.params ?? {};
  if (defaultConfig.hideTarot && path.endsWith('/lumi-master/live-question/checkQuestionSkill')) {
    return { success: true, content: { question: false } as Content };
  }

  // A login can change the stored user while the call waits; it stays the call of this one.
  const userId = config?.headers?.['lumi-userid'] || storedUserId();
  const body = JSON.stringify(options.data ?? {});
  const key = [method.toLowerCase(), path, body, JSON.stringify(params), userId].join(':');

  let reply = pending.get(key);
  if (!reply) {
    const call = { path, method, params: { ...params }, config, userId };
    reply = queue.addToQueue(() => send(call, body).finally(() => pending.delete(key)));
    pending.set(key, reply);
  }
  return reply as Promise<ApiEnvelope<Content>>;
}

export default request;

async function send(
  { path, method = 'GET', params, config, userId }: RequestOptions & { userId: string },
  body: string,
) {
  const url = /^\/(lumi-|live\/)/.test(path) ? path : `/lumi-server${path}`;
  const data = method.toLowerCase() === 'get' ? undefined : body;
  try {
    const { data: reply } = await backend.call({ url, method, params, data, userId, ...config });
    if (!reply.success && url !== UNLOGGED) logger.info('request error', url, reply);
    if (!reply.success) printError(url, reply.errorMsg);
    return reply;
  } catch (error) {
    printError(url, getMessage(error));
    sentryError(error);
    throw error;
  }
}

function printError(url: string, reason?: string) {
  if (url === UNLOGGED) return;
  try {
    LogUtils.printError('request error', url, reason);
  } catch {
    // The shell could not write the line. The reply counts all the same.
  }
}

/** The content alone. A refusal and a missing network reject as an `ApiError` that can be shown. */
export async function handleRequestWithMsg<Content = unknown>(
  options: RequestOptions,
): Promise<Content> {
  const reply = await request<Content>(options).catch((error: TransportError) => {
    throw error.message === 'Network Error' ? apiError('网络请求失败', -1) : error;
  });
  if (reply.success) return reply.content;
  throw apiError(reply.errorMsg ?? '', reply.code);
}

const apiError = (message: string, code?: number): ApiError => ({
  code,
  errorMsg: message,
  message,
});

/** The content alone. A refusal rejects with its bare reason code. */
export async function handleRequest<Content = unknown>(options: RequestOptions): Promise<Content> {
  const reply = await request<Content>(options);
  if (reply.success) return reply.content;
  throw reply.code;
}
