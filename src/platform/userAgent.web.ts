/** Browsers send their own and refuse another. */
export const setsUserAgent = false;
