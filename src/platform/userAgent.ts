/** Whether requests carry a "User-Agent" of our own. */
export const setsUserAgent = true;
