import { act } from 'react';
import { expect, it, vi } from 'vitest';
import { pressBackKey } from '#/platform/backKey.web';
import type { WebViewProps } from '#/platform/webView';
import { Touch } from '#/ui/Touch';
import { buttons, press, setUpDrawing, shown, wait } from '#/ui/testing';
import { CustomWebView } from './CustomWebView';

// Under "test" the toolkit's movements jump to their end.
vi.hoisted(() => vi.stubEnv('NODE_ENV', 'development'));

// The package as published loads the phone's toolkit here.
vi.mock('react-native-safe-area-context', async () => {
  const { createContext } = await import('react');
  return { SafeAreaInsetsContext: createContext(null), initialWindowMetrics: null };
});

vi.mock('#/platform/webView', () => ({
  WebView: ({ source, onError }: WebViewProps) => (
    <Touch label={source.uri} onPress={() => onError?.('no route')} />
  ),
}));

const draw = setUpDrawing();

// The first address is decoded; the second has a bare "%" that cannot be decoded and is used as it
// stands.
it.each([
  ['https%3A%2F%2Fa.example%2Fx.html', 'https://a.example/x.html'],
  ['https://a.example/100%/x.html', 'https://a.example/100%/x.html'],
])('opens %s', (uri, expected) => {
  draw(<CustomWebView uri={uri} onBackPress={() => {}} />);
  expect(buttons()).toEqual(['返回', expected]);
  expect(shown()).toContain('澄观璐米');
});

it('shows the error at once for an empty address', () => {
  draw(<CustomWebView uri="" title="协议" onBackPress={() => {}} />);
  expect(shown()).toContain('加载失败，请检查网络设置');
  press('重试');
  // With no address to load, a retry leads back to the error and no web view appears.
  expect(buttons()).toEqual(['返回', '重试']);
});

it('loads a page again that failed', () => {
  draw(<CustomWebView uri="https://a.example" onBackPress={() => {}} />);
  press('https://a.example');
  expect(buttons()).toEqual(['返回', '重试']);
  press('重试');
  expect(buttons()).toEqual(['返回', 'https://a.example']);
});

it('tells its caller once it has slid away', async () => {
  const back = vi.fn();
  draw(<CustomWebView uri="https://a.example" onBackPress={back} />);
  // Leaves while the opening slide is still under way.
  await wait(100);
  act(pressBackKey);
  // The second press finds the page already leaving and must not lead to a second call.
  act(pressBackKey);
  // The slide out takes 500 ms: at 400 the caller has heard nothing, at 600 exactly once.
  await wait(400);
  expect(back).not.toHaveBeenCalled();
  await wait(200);
  expect(back).toHaveBeenCalledTimes(1);
});
