/** The first `length` units of a text. A character of two units, an emoji for example, is never halved. */
export const headOf = (text: string, length: number) =>
  text.slice(0, length).replace(/[\uD800-\uDBFF]$/, '');

/** The first `length` units of a text, with "..." when something was cut. */
export const truncateText = (text: string, length: number) =>
  text.length > length ? `${headOf(text, length)}...` : text;

const has = (value: unknown, field: string): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && field in value;

/** What an error, a refusal or any other value says, for logs. For a person take `sentenceOf`. */
export function getMessage(value: unknown): string {
  if (typeof value === 'string') return value;
  for (const field of ['message', 'errorMsg']) {
    if (has(value, field)) return value[field] ? String(value[field]) : '';
  }
  try {
    return JSON.stringify(value) ?? '';
  } catch {
    return '';
  }
}

/**
 * Why something failed, for a person to read. The server's sentences stay, and our own. A request
 * without a reply, a fault of the script and a missing text all read `otherwise`.
 */
export function sentenceOf(failure: unknown, otherwise = '网络请求失败') {
  const text = getMessage(failure);
  const isSentence =
    !(failure instanceof Error) || (failure.name === 'Error' && /[\u4E00-\u9FFF]/.test(text));
  return isSentence && text ? text : otherwise;
}
