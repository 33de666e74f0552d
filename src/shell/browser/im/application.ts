import type { Params } from '../../contract';
import { emit } from '../events';

// What the kit and its views want of the application: links to follow, requests to answer.

type Values = Record<string, string | number>;

const query = (values: Values) =>
  Object.entries(values)
    .map(([name, value]) => `${name}=${encodeURIComponent(value)}`)
    .join('&');

export const follow = (activityName: string) => emit('imToCustomRoute', { activityName });

export const jump = (routeName: string, params: Values = {}) =>
  follow(`cglumiAction://jump?${query({ url: `index?${query({ routeName, ...params })}` })}`);

export const custom = (method: string, params: Values = {}) =>
  follow(`cglumiAction://custom?${query({ method, ...params })}`);

export const click = (name: string, params: Values = {}) =>
  custom('customer_server', { click: name, ...params });

interface Answer {
  content?: unknown;
  error?: unknown;
  selected?: string;
  readServerIds?: unknown[];
}

/** Some requests are never answered, so only the latest are kept. */
const MOST_OPEN = 200;
const open = new Map<string, (answer: Answer) => void>();
let lastId = 0;

/** Stays unsettled when no answer comes: a cancelled dialog, a hidden feature, a logout. */
export function request(requestMethod: string, requestParams: object = {}) {
  const requestId = String(++lastId);
  open.delete(String(lastId - MOST_OPEN));
  return new Promise<Answer>((resolve) => {
    open.set(requestId, resolve);
    emit('imFetchInfo', { requestId, requestMethod, requestParams });
  });
}

/** The same for what cannot wait for ever: silence counts as an error. */
export const requestWithin = (wait: number, ...asked: Parameters<typeof request>) =>
  new Promise<Answer>((resolve) => {
    const timer = setTimeout(resolve, wait, { error: 'no answer' });
    request(...asked).then((answer) => {
      clearTimeout(timer);
      resolve(answer);
    });
  });

export function takeAnswer({ requestId, ...answer }: Params) {
  open.get(String(requestId))?.(answer);
  open.delete(String(requestId));
}

export const forgetRequests = () => open.clear();
