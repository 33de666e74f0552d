import type { Page } from '@playwright/test';
import StorageKeys from '../../src/shell/constants';
import type { Running } from './running';

/** Something that a finger can reach. */
export interface Target {
  label: string;
  x: number;
  y: number;
  /** Of a text field: what it takes, and whether it holds nothing yet. */
  field?: { takesDigits: boolean; isEmpty: boolean };
}

/** All that one step needs to know of the page. */
export interface Sight {
  /** Empty when nobody is logged in. */
  userId: string;
  /** The page or tab in front; the log does not name the first one, which is "Start" here. */
  route: string;
  targets: Target[];
  /** Of all pages, also those behind others, and of all fields. */
  text: string;
  /** What was logged and reported since the last look, and the names of all stored keys. */
  records: string[];
  running: Running[];
}

declare global {
  interface Window {
    lastLook?: { route: string; seen: WeakSet<object> };
  }
}

function lookInPage(loginKey: string): Sight {
  window.lastLook ??= { route: 'Start', seen: new WeakSet() };
  const { lastLook, phone } = window;

  const isRecord = /log$|^crash|^RangersAppLog|^GDTAction/i;
  const records = [undefined, 'writeLog', 'voiceRoomLog']
    .flatMap((method) => phone?.calls(method) ?? [])
    .filter((call) => !lastLook.seen.has(call) && lastLook.seen.add(call))
    .filter(({ method }) => isRecord.test(method))
    .map(({ method, params }) => `${method} ${JSON.stringify(params)}`);
  for (const record of records)
    lastLook.route = /^writeLog.*currentRealRoute ==\W+(\w+)/.exec(record)?.[1] ?? lastLook.route;

  const targets: Target[] = [];
  const roles = ['button', 'tab', 'link', 'radio', 'checkbox', 'switch', 'menuitem'];
  const reachable = `button, a, input, textarea, iframe, [tabindex="0"], ${roles.map((role) => `[role=${role}]`)}`;
  for (const element of document.querySelectorAll<HTMLElement>(reachable)) {
    if (
      element.matches(
        ':disabled, [aria-disabled=true], [role=radio][aria-checked=true], [readonly], [inert] *',
      )
    )
      continue;
    const box = element.getBoundingClientRect();
    const [left, right] = [Math.max(box.left, 0), Math.min(box.right, innerWidth)];
    const [top, bottom] = [Math.max(box.top, 0), Math.min(box.bottom, innerHeight)];
    if (right - left < 4 || bottom - top < 4) continue;
    const [x, y] = [(left + right) / 2, (top + bottom) / 2];
    if (document.elementFromPoint(x, y)?.closest(reachable) !== element) continue;

    const input = element.matches('input:not([type=checkbox]), textarea')
      ? (element as HTMLInputElement)
      : undefined;
    const name = element.ariaLabel || input?.placeholder || element.textContent;
    targets.push({
      label:
        lastLook.route === 'Card' && /^\d+$/.test(name ?? '')
          ? 'a card'
          : (name?.trim().slice(0, 24) ?? ''),
      x,
      y,
      field: input && {
        takesDigits: /numeric|tel|decimal/.test(input.inputMode + input.type),
        isEmpty: !input.value,
      },
    });
  }

  const fields = [...document.querySelectorAll<HTMLInputElement>('input, textarea')];
  return {
    userId: String(JSON.parse(localStorage.getItem(loginKey) ?? '{}').userId ?? ''),
    route: lastLook.route,
    running: window.running(),
    targets,
    text: [document.body?.textContent, ...fields.map(({ value }) => value)].join('\n'),
    records: [...records, ...Object.keys(localStorage).map((name) => `key ${name}`)],
  };
}

/** The application starts again by itself, after it was closed by the back key. */
export function unlessRestart(error: Error) {
  if (!/context was destroyed|navigation/.test(error.message)) throw error;
  return undefined;
}

export const look = async (page: Page): Promise<Sight> =>
  (await page.evaluate(lookInPage, `a/store/${StorageKeys.APP_TOKEN_KEY}`).catch(unlessRestart)) ??
  look(page);
