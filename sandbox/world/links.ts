/** A link to a page of the application, as banners, gifts and notices carry it. */
export const pageLink = (routeName: string, params: Record<string, string> = {}) =>
  `cglumiAction://jump?url=${encodeURIComponent(`index?${new URLSearchParams({ routeName, ...params })}`)}`;

/** Our web pages are served on the port after the application's. */
export function webPage(host = '', path: string) {
  const address = new URL(path, `http://${host}`);
  address.port = String(Number(address.port) + 1);
  return address.href;
}
