/** What this phone was asked to do, newest last; `phone.calls()` shows it. */
export interface RecordedCall {
  method: string;
  params: unknown;
  time: number;
}

export const calls: RecordedCall[] = [];

export function recordCall(method: string, params: unknown) {
  calls.push({ method, params, time: Date.now() });
  if (calls.length > 2000) calls.shift();
}
