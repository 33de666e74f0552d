import { format } from 'node:util';
import { beforeAll, expect, it, jest } from '@jest/globals';
import { fireEvent, render, screen } from '@testing-library/react-native/pure';
import { type ComponentType, Profiler } from 'react';
import { AppRegistry, Dimensions } from 'react-native';
import { isIos } from '#/platform/device';
import StorageKeys from '#/shell/constants';
import { brokenText, homeOf, loadedText, type Person, people, visitsOf } from '../e2e/visits';
import { outside, traffic } from './network';
import { shell } from './shell';

/** Longer than the 300 ms for which React holds back a page whose code has just come. */
const QUIET = 400;
/** A page that never stops asking or drawing is looked at as it is by then. */
const PATIENCE = 4000;
/** How long a page may stay empty: on a busy machine, pauses in its start can outlast the quiet. */
let longestEmpty = 60_000;

/** What went wrong since the last page was looked at. */
const faults = new Set<string>();
let lastDrawing = 0;
let isNewlyDrawn = false;
let isMounted = false;

const pause = () => new Promise((resolve) => setTimeout(resolve, 25));
const navigation = (): typeof import('#/navigation/service').NavigationService =>
  require('#/navigation/service').NavigationService;

type Drawn = ReturnType<typeof screen.toJSON> | string;

/** A browser shows a text wherever it stands; a phone shows it only in a `Text`. */
function checkTexts(node: Drawn | Drawn[], parent = 'the root') {
  if (Array.isArray(node)) for (const child of node) checkTexts(child, parent);
  else if (typeof node !== 'string') node && checkTexts(node.children, node.type);
  else if (!/Text|TSpan/.test(parent)) faults.add(`"${node}" stands in ${parent}, outside a Text`);
  else for (const text of node.match(brokenText) ?? []) faults.add(`The page shows "${text}"`);
}

/** At every drawing, so that what shows only while a page loads is seen too. */
function onDrawn() {
  lastDrawing = Date.now();
  isNewlyDrawn = true;
  if (isMounted) checkTexts(screen.toJSON());
}

type Seen = ReturnType<typeof screen.getByTestId>;

/** The texts of a view but for its headings, and the word "picture" for what draws one. */
function contentOf({ type, props, children }: Seen): string {
  if (props.role === 'heading') return '';
  const name = typeof type === 'string' ? type : type.name;
  const texts = children.map((child) => (typeof child === 'string' ? child : contentOf(child)));
  return [/Image|WebView|ImHost/.test(name) ? 'picture' : '', ...texts].join(' ');
}

const laidOut = new WeakSet<object>();

/** Nothing measures here, and many views draw their content only once they know their size. */
function layOut() {
  if (!isNewlyDrawn) return;
  isNewlyDrawn = false;
  const { width, height } = Dimensions.get('window');
  const event = { nativeEvent: { layout: { x: 0, y: 0, width, height } }, persist() {} };
  for (const view of screen.UNSAFE_root.findAll(() => true)) {
    if (typeof view.type !== 'string' || !view.props.onLayout || laidOut.has(view)) continue;
    laidOut.add(view);
    view.props.onLayout(event);
  }
}

/** Waits until the page has its code and its answers, and has drawn them. */
async function settle() {
  // Counted in turns, not by the clock: translating a page's code holds everything up.
  for (let turn = 0, quiet = 0; quiet < QUIET / 25 && turn < PATIENCE / 25; turn++) {
    const began = Date.now();
    layOut();
    await pause();
    const isBusy = traffic.waiting || Math.max(traffic.lastAnswer, lastDrawing) >= began;
    quiet = isBusy ? 0 : quiet + 1;
  }
}

const steer = (control: string, body: object) =>
  outside.fetch(`http://127.0.0.1:${outside.port}/_sandbox/${control}`, {
    method: 'POST',
    headers: { 'content-type': 'application/json' },
    body: JSON.stringify(body),
  });

async function storeLogin(phone: string) {
  const reply = await steer('login', { phone });
  const { tokenInfo, identity } = await reply.json();
  shell.writeString(StorageKeys.APP_AGREE_KEY, 'agree');
  shell.writeString(StorageKeys.APP_TOKEN_KEY, JSON.stringify(tokenInfo));
  shell.writeString(`${tokenInfo.userId}${StorageKeys.APP_USER_TYPE}`, String(identity));
}

/** Starts the application as a phone does, from its entry file. */
async function start() {
  const register = jest.spyOn(AppRegistry, 'registerComponent');
  require('../index');
  // The toolkit registers roots of its own before ours.
  const Root = register.mock.lastCall![1]() as ComponentType;
  render(
    <Profiler id="application" onRender={onDrawn}>
      <Root />
    </Profiler>,
  );
  isMounted = true;
  // From here on it runs by itself, on real timers.
  Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: false });
  while (!navigation().getState() && !faults.size) await settle();
  await settle();
}

function expectNoFaults() {
  const found = [...faults];
  faults.clear();
  expect(found).toEqual([]);
}

/** Opens every page of a person, one test a page. */
export function walk(person: Person) {
  beforeAll(async () => {
    console.error = (...words) => void faults.add(format(...words).slice(0, 1500));
    // The application's own log, which would bury the report.
    for (const level of ['debug', 'log', 'info', 'warn'] as const) console[level] = () => {};
    await storeLogin(people[person]);
    await start();
  });

  it(`starts for a ${person}`, () => {
    expectNoFaults();
    expect(navigation().getState()?.routes[0]?.name).toBe(homeOf[person]);
  });

  it.each(visitsOf(person))('opens $title', async ({ route, params = {}, answer, isEmpty }) => {
    if (answer) await steer('answer', answer);
    // After a crash the error page stands in place of all others.
    if (!navigation().getState()) await restart();
    const home = navigation().getState()!.routes[0]!;
    // Straight from page to page: the tabs load anew whenever they come to the front.
    if (route === home.name) navigation().navigate(route, params);
    else navigation().reset([home, { name: route, params }], 1);
    const opened = navigation().getState()?.routes.at(-1)?.name;
    // The shell of iOS has no search.
    const showsNothing = isEmpty || (isIos && route.startsWith('Search'));
    const content = () => contentOf(screen.getAllByTestId('page').at(-1)!);
    const isMissing = () => !showsNothing && !loadedText.test(content());
    const end = Date.now() + longestEmpty;
    do await settle();
    while (!faults.size && isMissing() && Date.now() < end);
    expectNoFaults();
    expect(opened).toBe(route);
    if (!isMissing()) return;
    // The run has failed by now: a minute for each further page could take hours.
    longestEmpty = 2000;
    expect(content()).toMatch(loadedText);
  });
}

async function restart() {
  fireEvent.press(screen.getByText('重试'));
  await settle();
}
