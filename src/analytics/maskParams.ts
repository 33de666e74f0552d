import { isTelling, MASK } from '#/shell/mask';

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
      return `${maskEncoded(name)}=${isTelling(name) ? maskEncoded(value) : MASK}`;
    })
    .join('');

export type FlatParams = Record<string, string | number | boolean>;

const addresses = new Set(['uri', 'activityName']);

function maskText(name: string, text: string) {
  if (addresses.has(name)) return maskAddress(text);
  return isTelling(name) || !text ? text : MASK;
}

/**
 * What may leave the phone of a page's parameters: numbers, flags, and the texts that name a thing
 * of the system, also those within addresses.
 */
export function maskParams(params: object): FlatParams {
  const flat: FlatParams = {};
  for (const [name, value] of Object.entries(params)) {
    if (typeof value === 'string') flat[name] = maskText(name, value);
    else if (typeof value === 'number' || typeof value === 'boolean') flat[name] = value;
  }
  return flat;
}
