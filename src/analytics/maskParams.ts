import { isCredential, MASK } from '#/shell/mask';

/** What route parameters and page addresses hold beside the credentials that no log may have. */
const secrets = new Set(['password', 'code', 'sid', 'skuInfo']);
const isSecret = (name: string) => secrets.has(name) || isCredential(name);

/** Addresses come plain, percent-encoded whole, and inside the query of other addresses. */
function maskEncoded(text: string): string {
  if (!/%(?:25)*3d/i.test(text)) return text;
  try {
    const decoded = decodeURIComponent(text);
    const masked = maskAddress(decoded);
    return masked === decoded ? text : encodeURIComponent(masked);
  } catch {
    // Half an escape, so nobody can tell where the secret ends.
    return MASK;
  }
}

const maskAddress = (text: string) =>
  text
    .split(/([?&#])/)
    .map((piece) => {
      const equals = piece.indexOf('=');
      if (equals < 0) return maskEncoded(piece);
      const name = piece.slice(0, equals);
      const value = piece.slice(equals + 1);
      return `${maskEncoded(name)}=${isSecret(name) ? MASK : maskEncoded(value)}`;
    })
    .join('');

export type FlatParams = Record<string, string | number | boolean>;

/**
 * What may leave the phone of a page's parameters: texts, numbers and flags, without the
 * passwords, login codes and sessions among them.
 */
export function maskParams(params: object): FlatParams {
  const flat: FlatParams = {};
  for (const [name, value] of Object.entries(params)) {
    if (!['string', 'number', 'boolean'].includes(typeof value)) continue;
    if (isSecret(name)) flat[name] = MASK;
    else flat[name] = typeof value === 'string' ? maskAddress(value) : value;
  }
  return flat;
}
