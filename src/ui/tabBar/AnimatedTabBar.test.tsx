/*
 * Draws the tab bar from a hand-made navigation state and checks its labels, its presses and the
 * tab that is closed to young people. `setUpDrawing` has to be called before the `beforeEach`
 * below is registered: hooks run in that order, and `draw` needs the root that the first one
 * makes.
 */
import type { BottomTabBarProps } from '@react-navigation/bottom-tabs';
import { Provider } from 'react-redux';
import { beforeEach, expect, test, vi } from 'vitest';
import { mdRNEventEmitter as shell } from '#/shell/testShell';
import { store } from '#/store';
import { buttons, press, setUpDrawing, shown } from '../testing';
import { AnimatedTabBar, TabBarProvider } from '.';

// The package as published loads the phone's toolkit here.
vi.mock('react-native-safe-area-context', async () => {
  const { createContext } = await import('react');
  return { SafeAreaInsetsContext: createContext(null), initialWindowMetrics: null };
});

const draw = setUpDrawing();
const navigate = vi.fn();
const emit = vi.fn(() => ({ defaultPrevented: false }));

/**
 * The keys become the route names, in this order. `Mine` has no title, so its label falls back to
 * its name.
 */
const titles: Record<string, string | undefined> = {
  Home: '首页',
  YouthExplore: '探索',
  InstantMessaging: '消息',
  Mine: undefined,
};

beforeEach(() => {
  // Forgets the calls of the test before, but `emit` goes on answering that nothing was prevented.
  vi.clearAllMocks();
  const names = Object.keys(titles);
  const bar = {
    state: { index: 0, routes: names.map((name) => ({ name, key: `${name}-1` })) },
    descriptors: Object.fromEntries(
      names.map((name) => [`${name}-1`, { options: { title: titles[name] } }]),
    ),
    navigation: { emit, navigate },
  } as unknown as BottomTabBarProps;
  draw(
    <Provider store={store}>
      <TabBarProvider>
        <AnimatedTabBar {...bar} getTabIcon={() => () => null} Badge={() => '(3)'} />
      </TabBarProvider>
    </Provider>,
  );
});

test('a tab is labelled with its title, else its name; only 消息 has the badge', () => {
  expect(buttons()).toEqual(['首页', '探索', '消息(3)', 'Mine']);
  expect(shown()).toBe('首页探索消息(3)Mine');
});

test('a press opens another tab unless a listener objects', () => {
  // Home is the tab in front (index 0): the event goes out all the same, but there is nowhere to
  // go.
  press('首页');
  expect(emit).toHaveBeenCalledWith({
    type: 'tabPress',
    target: 'Home-1',
    canPreventDefault: true,
  });
  expect(navigate).not.toHaveBeenCalled();
  // Holds for one call only, so the second press on `Mine` gets through.
  emit.mockReturnValueOnce({ defaultPrevented: true });
  press('Mine');
  expect(navigate).not.toHaveBeenCalled();
  press('Mine');
  expect(navigate).toHaveBeenCalledWith('Mine');
});

test('young people are told that 探索 is not for them', () => {
  press('探索');
  expect(shell.showToast.mock.calls[0]?.[0]).toBe('青少年模式无法使用此功能');
  // The press ends at the toast, before listeners could hear of it.
  expect(emit).not.toHaveBeenCalled();
});
