/*
 * Checks small interface and platform pieces one at a time, each rendered without the application
 * around it. The tests look at what a piece leaves behind: the order of its views, complaints in
 * the console, calls to an animation, or a script sent to a web page. Where the real effect can't
 * be seen here, a spy takes the place of the function that would cause it.
 */
import { expect, it, jest } from '@jest/globals';
import { render, screen } from '@testing-library/react-native';
import { Animated, Text } from 'react-native';
import { WebView as SystemWebView } from 'react-native-webview';
import { watchTouches } from '#/platform/touches';
import { WebView } from '#/platform/webView';
import { Drawing } from '#/ui/Drawing';
import { IconButton } from '#/ui/IconButton';
import { InFront } from '#/ui/InFront';
import { LuMiModal, LuMiModalProvider } from '#/ui/LuMiModal';
import { Moving } from '#/ui/Moving';
import { PageLayer } from '#/ui/PageLayer';
import { Touch } from '#/ui/Touch';

it('keeps hosted modals in a native view of their own, below what is drawn after it', () => {
  render(<LuMiModalProvider />);
  // React Native may flatten a plain view out of the native tree on Android; `collapsable={false}`
  // keeps it.
  expect(screen.root.props.collapsable).toBe(false);
});

it('lays the modal that opens last on top, wherever it is written', () => {
  const page = (first: boolean, second: boolean) => (
    <PageLayer>
      <LuMiModal visible={first}>
        <Text>first</Text>
      </LuMiModal>
      <LuMiModal visible={second}>
        <Text>second</Text>
      </LuMiModal>
    </PageLayer>
  );
  // Reads the texts in tree order, where a later sibling is drawn over an earlier one. Hidden
  // elements are included so that a covered modal still counts.
  const order = () =>
    screen
      .getAllByText(/first|second/, { includeHiddenElements: true })
      .map(({ props }) => props.children);
  // The second opens alone, then the first joins it and must come last. Closing and reopening the
  // second then turns the order round, though the markup stays the same.
  render(page(false, true));
  screen.rerender(page(true, true));
  expect(order()).toEqual(['second', 'first']);
  screen.rerender(page(true, false));
  screen.rerender(page(true, true));
  expect(order()).toEqual(['first', 'second']);
});

it('draws the same path twice', () => {
  const complaint = jest.spyOn(console, 'error');
  const d = 'M0 0H9';
  // Both shapes share one `d`, so React keys made from the path alone would collide and be
  // reported through `console.error`.
  render(<Drawing size={9} box={9} width={1} color="red" shapes={[{ d, filled: true }, { d }]} />);
  expect(complaint).not.toHaveBeenCalled();
});

it('a crash report learns which action was touched, but no name', () => {
  const onTouch = jest.fn();
  const { onTouchEndCapture } = watchTouches(onTouch);
  render(
    <>
      <IconButton icon={() => null} label="分享" />
      <Touch label="小满" />
    </>,
  );
  for (const button of screen.getAllByRole('button')) {
    // The handler finds the touched component through React's internal `_targetInst`, so the
    // rendered button's own fiber is passed in that place.
    const { _fiber } = button as unknown as { _fiber: object };
    onTouchEndCapture?.({ _targetInst: _fiber } as never);
  }
  expect(onTouch.mock.calls).toEqual([['分享']]);
});

it('rests a loop while its tab lies behind, even in the pane that is shown there', () => {
  const loop = { start: jest.fn(), stop: jest.fn(), reset: jest.fn() };
  // Two prepared answers cover the loop's first start and its restart. Both are the same object,
  // so the calls add up across them.
  jest.spyOn(Animated, 'loop').mockReturnValueOnce(loop).mockReturnValueOnce(loop);
  const tab = (isInFront: boolean) => (
    <InFront when={isInFront}>
      <InFront when>
        <Moving frames={[0, 1].map((at) => ({ at, x: at }))} to={1} ms={900} loop />
      </InFront>
    </InFront>
  );
  // Starts less stops: 1 - 0 in front, 1 - 1 behind, 2 - 1 in front again.
  const running = () => loop.start.mock.calls.length - loop.stop.mock.calls.length;
  render(tab(true));
  expect(running()).toBe(1);
  screen.rerender(tab(false));
  expect(running()).toBe(0);
  screen.rerender(tab(true));
  expect(running()).toBe(1);
});

// Each row holds an address, the scripts expected in the page and the addresses `mayOpen` is asked
// about. A web address loads in the same view, with its quotes escaped for the script; other
// schemes only reach `mayOpen`.
it.each([
  ['https://b.cn/?a="1"', ['location.href = "https://b.cn/?a=\\"1\\""; true;'], []],
  ['alipays://pay', [], ['alipays://pay']],
  ['javascript:alert(1)', [], ['javascript:alert(1)']],
])('a page opens no window of its own: %s', (address, scripts, asked) => {
  const script = jest.spyOn(SystemWebView.prototype, 'injectJavaScript');
  const mayOpen = jest.fn(() => false);
  render(<WebView source={{ uri: 'https://a.cn' }} mayOpen={mayOpen} />);
  screen
    .UNSAFE_getByType(SystemWebView)
    .props.onOpenWindow({ nativeEvent: { targetUrl: address } });
  expect(script.mock.calls.flat()).toEqual(scripts);
  expect(mayOpen.mock.calls.flat()).toEqual(asked);
  // Gives the prototype its own method back, so the next row doesn't count this row's calls.
  script.mockRestore();
});
