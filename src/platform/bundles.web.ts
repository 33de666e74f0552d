type LoadBundle = (path: string) => Promise<unknown>;

const bundler = globalThis as unknown as { __loadBundleAsync: LoadBundle };
const load = bundler.__loadBundleAsync;

/** The address of a page's code also names the files that it shares with others: see metro.config.js. */
bundler.__loadBundleAsync = (path) => Promise.all(path.split('#').map(load));
