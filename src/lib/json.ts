/** Nothing when it is no JSON text. */
export function parseJson(text: unknown): unknown {
  try {
    // The cast only quiets the compiler: undefined is turned into the text "undefined", which
    // fails to parse.
    return JSON.parse(text as string);
  } catch {
    return undefined;
  }
}

/**
 * A list is an object to typeof too, hence the extra check.
 */
export const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

export const textOf = (value: unknown) => (typeof value === 'string' ? value : undefined);
