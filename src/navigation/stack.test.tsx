/*
 * Runs the navigation service, `RoomUtils` and the overlay pages against a real navigation
 * container whose navigators draw plain elements. Before each test a fresh tree is mounted with
 * the tabs at the bottom of the stack, and it is unmounted afterwards. The tests then make moves
 * inside `act` and read the resulting stack back through the service. All of them share the one
 * `rootNavigationRef`, so a test relies on the tree of the one before being gone.
 */
import {
  createNavigatorFactory,
  NavigationContainer,
  StackActions,
  StackRouter,
  TabRouter,
  useNavigationBuilder,
} from '@react-navigation/native';
import { act, type ReactNode } from 'react';
import { Text } from 'react-native';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { getOverlay, getOverlayScreen, openOverlay } from './overlay';
import { RoomUtils } from './roomUtils';
import { NavigationService, rootNavigationRef } from './service';

// Makes the viewer an ordinary user, so that `RoomUtils` takes `TabNavigator` for the tabs. Vitest
// hoists this call above the imports, so it is in force when they load.
vi.mock('#/session/identity', () => ({ identityIsTeacher: () => false }));

interface Root {
  render(node: ReactNode): void;
  unmount(): void;
}
const { createRoot } = await vi.importActual<{ createRoot(element: HTMLElement): Root }>(
  'react-dom/client',
);

interface NavigatorProps {
  children: ReactNode;
}

/** The container and its routers are the real ones; only the cards and their movement are missing. */
function Stack({ children }: NavigatorProps) {
  // All routes are rendered, each under its route key. A covered page thus stays mounted, and one
  // that leaves the stack unmounts and runs its effect cleanups, which the overlay test depends
  // on.
  const { state, descriptors, NavigationContent } = useNavigationBuilder(StackRouter, { children });
  return (
    <NavigationContent>
      {state.routes.map(({ key }) => (
        <div key={key}>{descriptors[key]?.render()}</div>
      ))}
    </NavigationContent>
  );
}

function Tabs({ children }: NavigatorProps) {
  // Unlike the stack, this renders the focused tab alone.
  const { state, descriptors, NavigationContent } = useNavigationBuilder(TabRouter, { children });
  const shown = state.routes[state.index]?.key ?? '';
  return <NavigationContent>{descriptors[shown]?.render()}</NavigationContent>;
}

const stack = createNavigatorFactory(Stack)();
const tabs = createNavigatorFactory(Tabs)();
const Page = () => null;

const TabNavigator = () => (
  <tabs.Navigator>
    <tabs.Screen name="Home" component={Page} />
    <tabs.Screen name="LiveBroadcast" component={Page} />
  </tabs.Navigator>
);

let root: Root;
let element: HTMLElement;

// The asynchronous `act` lets the container finish mounting and attach the ref. Until then the
// service ignores every move.
beforeEach(async () => {
  vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);
  element = document.createElement('div');
  root = createRoot(element);
  await act(async () =>
    root.render(
      <NavigationContainer ref={rootNavigationRef}>
        <stack.Navigator>
          <stack.Screen name="TabNavigator" component={TabNavigator} />
          {getOverlayScreen().map(({ name, component }) => (
            <stack.Screen key={name} name={name} component={component} />
          ))}
          {['A', 'B', 'LiveRoom', 'Web'].map((name) => (
            <stack.Screen key={name} name={name} component={Page} />
          ))}
        </stack.Navigator>
      </NavigationContainer>,
    ),
  );
});

// The last test has unmounted the root already; unmounting it once more does nothing.
afterEach(() => act(async () => root.unmount()));

const routes = () => NavigationService.getState()?.routes ?? [];
const names = () => routes().map(({ name }) => (name === 'TabNavigator' ? 'Tabs' : name));
/**
 * Gives the innermost focused route, hence a tab when the tabs are in front and not `TabNavigator`
 * itself.
 */
const tab = () => rootNavigationRef.getCurrentRoute();

const service = NavigationService;

// Each row holds a title, the pages pushed onto the tabs, the move, and the pages expected above
// the tabs. For "A B A", `RoomUtils.push('A')` drops both copies of A and adds a new one, which
// leaves "B A". Moves are functions because the table is built before any container exists.
it.each<[string, string, () => void, string]>([
  ['navigate opens a new page', 'A', () => service.navigate('B'), 'A B'],
  ['navigate goes back to a page', 'A B', () => service.navigate('A'), 'A'],
  ['push adds a copy', 'A B', () => service.push('A'), 'A B A'],
  ['replace changes the top', 'A B', () => service.replace('LiveRoom'), 'A LiveRoom'],
  ['replace never takes the tabs away', '', () => service.replace('A'), 'A'],
  ['goBack', 'A B', () => service.goBack(), 'A'],
  ['dispatch', 'A B', () => service.dispatch(StackActions.pop(2)), ''],
  ['backTo the top', 'A B', () => RoomUtils.backTo('B'), 'A B'],
  ['backTo the lower copy', 'A B A B', () => RoomUtils.backTo('A'), 'A'],
  ['backTo an absent page', 'A', () => RoomUtils.backTo('B'), 'A B'],
  ['removeRoute, several', 'LiveRoom A LiveRoom', () => RoomUtils.removeRoom(), 'A'],
  ['removeRoute, none', 'A B', () => RoomUtils.removeRoom(), 'A B'],
  ['push of RoomUtils keeps one copy', 'A B A', () => RoomUtils.push('A'), 'B A'],
  ['backTabs', 'A B', () => RoomUtils.backTabs(), ''],
])('%s', async (_, pages, move, expected) => {
  // `push` is used because `navigate` would return to an existing page and never build "A B A B".
  // The filter is for the empty string, which `split` turns into one empty name.
  for (const name of pages.split(' ').filter(Boolean)) await act(async () => service.push(name));
  await act(async () => move());
  expect(names().join(' ')).toBe(`Tabs ${expected}`.trim());
  // The shown route has to be the last one, also after moves that reset the stack.
  expect(service.getState()?.index).toBe(names().length - 1);
});

it('replaces the params of a page it goes back to, and leaves the pages below alone', async () => {
  await act(async () => service.navigate('A', { id: 1, old: true }));
  const { key } = routes()[1]!;
  await act(async () => service.push('B'));
  await act(async () => service.navigate('A', { id: 2 }));
  // The same key proves that the page was kept and not opened anew.
  expect(routes()[1]).toMatchObject({ key, params: { id: 2 } });
  expect(routes()[1]?.params).not.toHaveProperty('old');
});

it('opens a page for each key and returns to the one with the same key', async () => {
  const open = (key: string, name = 'Web') =>
    act(async () => service.navigate({ name, key, params: { uri: key } }));
  await open('one');
  const { key } = routes()[1]!;
  await open('two');
  // The name is part of the route key, so "A/two" does not match "Web/two" and a new page opens.
  await open('two', 'A');
  expect(routes().map(({ params }) => params)).toEqual([
    undefined,
    { uri: 'one' },
    { uri: 'two' },
    { uri: 'two' },
  ]);
  // "Web/one" is found at index 1, so only the tabs below it are kept and the two pages above it
  // fall away.
  await open('one');
  expect(names()).toEqual(['Tabs', 'Web']);
  expect(routes()[1]?.key).toBe(key);
});

it('chooses a tab, from above the tabs and from within them', async () => {
  const live = { screen: 'LiveBroadcast', params: { tab: 'live' } };
  await act(async () => service.push('A'));
  await act(async () => RoomUtils.backTabs(live));
  expect(tab()).toMatchObject({ name: 'LiveBroadcast', params: { tab: 'live' } });

  await act(async () => RoomUtils.backTabs({ screen: 'Home' }));
  expect(tab()?.name).toBe('Home');
  // `live` is the same object as before. The service hands on a copy, without which the tabs would
  // not choose again.
  await act(async () => RoomUtils.backTabs(live));
  expect(tab()?.name).toBe('LiveBroadcast');

  // The tabs are at index 0, so `goBack` dispatches nothing and the tab before, Home, does not
  // return.
  await act(async () => service.goBack());
  expect(tab()?.name).toBe('LiveBroadcast');
  await act(async () => service.push('A'));
  // The stack is reset here, yet the tab survives because the kept route carries its nested state.
  await act(async () => RoomUtils.removeRoute('A'));
  expect(tab()?.name).toBe('LiveBroadcast');
});

it('never leaves an empty stack', async () => {
  await act(async () => service.reset([{ name: 'LiveRoom' }]));
  // No route is left after filtering, so `removeRoute` falls back to the user's tabs.
  await act(async () => RoomUtils.removeRoom());
  expect(names()).toEqual(['Tabs']);
});

it('shows the route at the index of a reset', async () => {
  // The index defaults to 0, so B is cut off.
  await act(async () => service.reset([{ name: 'A' }, { name: 'B' }]));
  expect(names()).toEqual(['A']);
  await act(async () => service.reset([{ name: 'A' }, { name: 'B' }], 1));
  expect(names()).toEqual(['A', 'B']);
});

it('shows the newest view in an overlay page and forgets the others', async () => {
  const key = () => (routes()[1]!.params as { childrenKey: string }).childrenKey;
  await act(async () => openOverlay({ children: <Text>first</Text>, name: 'Share' }));
  const first = key();
  // Share is already in front, so its page stays and gets a new `childrenKey`. The effect cleanup
  // for the old key then removes the first view.
  await act(async () => openOverlay({ children: <Text>second</Text>, name: 'Share' }));
  const second = key();
  expect(names()).toEqual(['Tabs', 'Share']);
  expect(element.textContent).toBe('second');
  expect(getOverlay(first)).toBeUndefined();
  expect(getOverlay(second)).toBeDefined();

  await act(async () => service.goBack());
  expect(getOverlay(second)).toBeUndefined();
});

it('does nothing while there is no container', async () => {
  await act(async () => root.unmount());
  // The container ref logs through `console.error` when it is used without a container, so a
  // silent spy shows that the service stopped each move beforehand.
  const error = vi.spyOn(console, 'error');
  service.navigate('A');
  service.push('A');
  service.goBack();
  service.reset([{ name: 'A' }]);
  RoomUtils.backTo('A');
  RoomUtils.push('A');
  RoomUtils.backTabs({ screen: 'Home' });
  expect(service.getState()).toBeUndefined();
  expect(RoomUtils.isExistRoute('TabNavigator')).toBe(false);
  expect(error).not.toHaveBeenCalled();
});
