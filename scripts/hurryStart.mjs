import { readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

/**
 * A browser compiles a function when it is first called, on the thread that answers taps. With this
 * line it compiles the whole file on another thread, while it arrives: a third of a start's work.
 */
const COMPILE_AHEAD = '//# allFunctionsCalledOnLoad\n';

/**
 * Prepares the scripts that every start runs (`scripts` has the code of all, by address). Once the
 * user has agreed, the page asks for them all at once, where each would wait for the one before.
 */
export function hurryStart(web, scripts) {
  const file = join(web, 'index.html');
  const page = readFileSync(file, 'utf8');
  const [tag, first] = /<script src="([^"]+)" defer><\/script>/.exec(page);
  const main = filesOf('main', scripts.get(first));
  const later = [...new Set([...main, ...filesOf('TabNavigator', scripts.get(main[0]))])];

  for (const address of [first, ...later])
    scripts.set(address, COMPILE_AHEAD + scripts.get(address));
  const ahead = `<script>(${fetchAhead})(${JSON.stringify(later)})</script>`;
  writeFileSync(
    file,
    page.replace(tag, () => tag + ahead),
  );
}

/** The file that `code` imports under this name, and those that come with it: see metro.config.js. */
function filesOf(name, code) {
  const found = new RegExp(`"(/_expo/[^"#]*/${name}-\\w+\\.js[^"]*)"`).exec(code);
  if (!found) throw new Error(`The start no longer imports "${name}": see scripts/hurryStart.mjs`);
  return found[1].split('#');
}

/** Runs in the page. */
function fetchAhead(addresses) {
  const phone = new URLSearchParams(location.search).get('phone') || 'a';
  if (!localStorage.getItem(`${phone}/store/LM_APP_AGREE_KEY_STR`)) return;
  for (const href of addresses) {
    const link = { rel: 'preload', as: 'script', fetchPriority: 'low', href };
    document.head.append(Object.assign(document.createElement('link'), link));
  }
}
