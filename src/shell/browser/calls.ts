import { phoneName } from '#/platform/device.web';

/** What this phone was asked to do, newest last; `phone.calls()` shows it. */
interface RecordedCall {
  method: string;
  params: unknown;
  time: number;
}

export const calls: RecordedCall[] = [];

export function recordCall(method: string, params: unknown) {
  calls.push({ method, params, time: Date.now() });
  if (calls.length > 2000) calls.shift();
}

/** A record with nothing but `error` makes the call fail; everything else is the answer itself. */
type Outcome = { value?: unknown } | { error: string | object };

type FixedAnswer = Outcome & {
  /** In milliseconds. Calls that answer at once have none. */
  delay?: number;
  /** How many calls it holds for; without it, for all. */
  times?: number;
};

const key = `${phoneName}/answers`;
const fixed = new Map<string, FixedAnswer>(
  JSON.parse(globalThis.localStorage?.getItem(key) || '[]'),
);
const keep = () => localStorage.setItem(key, JSON.stringify([...fixed]));

const isFailure = (answer: unknown): answer is { error: string | object } =>
  typeof answer === 'object' && !!answer && Object.keys(answer).join() === 'error';

/**
 * Fixes what a method or a service answers from now on, also after a reload. An undefined answer
 * leaves the usual one and may still delay it; with the name alone everything is as usual again.
 */
export function fixAnswer(
  method: string,
  answer?: unknown,
  options: { delay?: number; times?: number } = {},
) {
  if (answer === undefined && !options.delay) fixed.delete(method);
  else fixed.set(method, { ...options, ...(isFailure(answer) ? answer : { value: answer }) });
  keep();
}

function takeAnswer(method: string): FixedAnswer | undefined {
  const answer = fixed.get(method);
  if (answer?.times) {
    answer.times -= 1;
    if (!answer.times) fixed.delete(method);
    keep();
  }
  return answer;
}

function outcome(answer: FixedAnswer | undefined, usual: () => unknown): unknown {
  if (answer && 'error' in answer) {
    const { error } = answer;
    throw typeof error === 'string' ? new Error(error) : Object.assign(new Error(), error);
  }
  return answer?.value === undefined ? usual() : answer.value;
}

/** Records a call and answers it: as fixed, else as usual. */
export async function answerCall(method: string, params: unknown, usual: () => unknown) {
  recordCall(method, params);
  const answer = takeAnswer(method);
  if (answer?.delay) await new Promise((resolve) => setTimeout(resolve, answer.delay));
  return outcome(answer, usual);
}

/** The same for a call that can't wait. */
export function answerAtOnce(method: string, params: unknown, usual: () => unknown) {
  recordCall(method, params);
  return outcome(takeAnswer(method), usual);
}

/**
 * What an outside service (updates, attribution …) answers in a browser: `usual`, unless
 * `phone.answer(name, …)` fixed something else. Records the call, too.
 */
export const serviceAnswer = async <Value>(name: string, params: unknown, usual: Value) =>
  (await answerCall(name, params, () => usual)) as Value;
