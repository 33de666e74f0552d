/** A link to a page of the application, as banners, gifts and notices carry it. */
export const pageLink = (routeName: string, params: Record<string, string> = {}) =>
  `cglumiAction://jump?url=${encodeURIComponent(`index?${new URLSearchParams({ routeName, ...params })}`)}`;
