// It sets up the loader that is wrapped below.
import 'expo';

type LoadBundle = (path: string) => Promise<unknown>;

const bundler = globalThis as unknown as { __loadBundleAsync: LoadBundle };
const load = bundler.__loadBundleAsync;

/**
 * The address of a page's code also names the files that it shares with others: see
 * metro.config.js. Those run first. A page whose code ran without them would stay broken.
 */
bundler.__loadBundleAsync = async (path) => {
  const [own = '', ...shared] = path.split('#');
  if (shared.length) {
    fetchAhead(own);
    await Promise.all(shared.map(load));
  }
  return load(own);
};

function fetchAhead(href: string) {
  const link = Object.assign(document.createElement('link'), {
    rel: 'preload',
    as: 'script',
    href,
  });
  document.head.append(link);
}
