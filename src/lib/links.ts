/**
 * Every `key=value` that follows a "?" or "&", decoded; a later one wins.
 * Throws on text that is not valid percent-encoding.
 */
export function parseUrlParameters(url: string): Record<string, string> {
  const pairs = [...url.matchAll(/[?&]([^=#]+)=([^&#]*)/g)];
  return Object.fromEntries(
    pairs.map(([, key = '', value = '']) => [decodeURIComponent(key), decodeURIComponent(value)]),
  );
}

/**
 * Takes an application link apart: "cglumiAction://jump?url=…" gives `action` "jump" and the
 * decoded `url`. A value ends at a second "=", so whoever writes a link encodes its values whole.
 */
export function extractParamsFromShortlink(link: string): Record<string, string> {
  const action = /^[^?]*?:\/\/([^?]*)\?/.exec(link)?.[1];
  const values: Record<string, string> = {};
  for (const piece of link.slice(link.indexOf('?') + 1).split('&')) {
    const [key, value] = piece.split('=');
    if (key && value) values[key] = decodeURIComponent(value);
  }
  return action === undefined ? values : { ...values, action };
}
