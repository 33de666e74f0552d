export const MASK = '***';

const credentials = new Set([
  'yxAppKey',
  'appKey',
  'imToken',
  'userToken',
  'token',
  'cardNo',
  'bidText',
  'bidImg',
  'bidAudio',
  // All that face verification is started with.
  'stsToken',
  'accessKey',
  'secretAccessKey',
  'bytedToken',
  'clientConfig',
  // Its answer holds a picture of the face.
  'jsonData',
  // Names, and times and places of birth, as a question takes them along.
  'questionParam',
  // What a counsellor tells the staff about somebody.
  'reasonDetail',
]);

export const isCredential = (name: string) => credentials.has(name);

const isError = (value: object): value is Error =>
  value instanceof Error || Object.prototype.toString.call(value) === '[object Error]';

/** A record of ours or of the shell, as opposed to an instance with who knows what behind it. */
const isPlain = (value: object) => {
  const prototype = Object.getPrototypeOf(value);
  return prototype === null || Object.getPrototypeOf(prototype) === null;
};

function copy(value: unknown, above: object[]): unknown {
  if (typeof value === 'bigint') return String(value);
  if (typeof value !== 'object' || value === null) return value;
  if (above.includes(value)) return '[circular]';

  const path = [...above, value];
  const fields = () =>
    Object.fromEntries(
      Object.entries(value).map(([name, field]) => [
        name,
        credentials.has(name) ? MASK : copy(field, path),
      ]),
    );

  if (Array.isArray(value)) return value.map((item) => copy(item, path));
  if (isError(value)) {
    return { name: value.name, message: value.message, stack: value.stack, ...fields() };
  }
  if ('toJSON' in value && typeof value.toJSON === 'function') return copy(value.toJSON(), path);
  if ('$$typeof' in value) return '[view]';
  return isPlain(value) ? fields() : `[${value.constructor?.name ?? 'object'}]`;
}

/**
 * A copy for the logs: credentials are masked at any depth, and errors, views and circular
 * values are there in a form that JSON can hold. Never throws.
 */
export function mask(value: unknown): unknown {
  try {
    return copy(value, []);
  } catch {
    return '[unreadable]';
  }
}

/** A value as one log text. */
export const toLogText = (value: unknown) => JSON.stringify(mask(value)) ?? String(value);
