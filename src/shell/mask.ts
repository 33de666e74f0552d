export const MASK = '***';

/** Fields whose texts name a thing of the system. No other text is known to hold nobody's words. */
const telling =
  /(?:Id|ID|Ids|Uuid|Uuids|[Tt]ype|[Ss]tatus|[Ss]tate|[Mm]ethod|[Mm]ode|[Rr]eason)$|^(?:id|ids|account|user|role|from|to|enter_from|outTradeNo|errCode|errorCode|errMsg|errorMsg|message|stack|logTime|crashTimestamp)$/;
export const isTelling = (name: string) => telling.test(name);

const isError = (value: object): value is Error =>
  value instanceof Error || Object.prototype.toString.call(value) === '[object Error]';

/** A record of ours or of the shell, as opposed to an instance with who knows what behind it. */
const isPlain = (value: object) => {
  const prototype = Object.getPrototypeOf(value);
  return prototype === null || Object.getPrototypeOf(prototype) === null;
};

/** The shell refuses with a code and a message. A code alone may be one to log in with. */
const isRefusal = (record: object) => 'message' in record && typeof record.message === 'string';

function copy(value: unknown, above: object[] = [], isShown = true): unknown {
  if (typeof value === 'string') return isShown || !value ? value : MASK;
  if (typeof value === 'bigint') return String(value);
  if (typeof value !== 'object' || value === null) return value;
  if (above.includes(value)) return '[circular]';

  const path = [...above, value];
  const isShownField = (name: string) => isTelling(name) || (name === 'code' && isRefusal(value));
  const fields = () =>
    Object.fromEntries(
      Object.entries(value).map(([name, field]) => [name, copy(field, path, isShownField(name))]),
    );

  if (Array.isArray(value)) return value.map((item) => copy(item, path, isShown));
  if (isError(value)) {
    return { ...fields(), name: value.name, message: value.message, stack: value.stack };
  }
  if ('toJSON' in value && typeof value.toJSON === 'function') {
    return copy(value.toJSON(), path, isShown);
  }
  if ('$$typeof' in value) return '[view]';
  return isPlain(value) ? fields() : `[${value.constructor?.name ?? 'object'}]`;
}

/**
 * A copy for the logs: texts are masked at any depth but in telling fields, and errors, views and
 * circular values are there in a form that JSON can hold. A text by itself stays. Never throws.
 */
export function mask(value: unknown): unknown {
  try {
    return copy(value);
  } catch {
    return '[unreadable]';
  }
}

/** A value as one log text. */
export const toLogText = (value: unknown) => JSON.stringify(mask(value)) ?? String(value);
