/*
 * Checks dialogs, modals and the back key together, by what is drawn and which handlers run. The
 * tests draw a provider, open dialogs through `DialogUtils`, press buttons by their text and wait
 * before they look at the screen again. The last two settle who gets the back key when several
 * layers listen.
 */
import { act } from 'react';
import { expect, it, vi } from 'vitest';
import { pressBackKey } from '#/platform/backKey.web';
import { type DialogOptions, DialogProvider, DialogUtils } from './Dialog';
import { useBackKey } from './hooks/useBackKey';
import { LuMiModal, LuMiModalProvider } from './LuMiModal';
import { Text } from './Text';
import { buttons, press, setUpDrawing, shown, wait } from './testing';

const draw = setUpDrawing();
const show = (options: DialogOptions) => act(() => DialogUtils.showDialog(options));
const nothing = () => {};

it('does nothing before the provider is drawn', () => {
  DialogUtils.showDialog({ title: '提示' });
  DialogUtils.closeDialog();
  draw(<DialogProvider />);
  expect(shown()).toBe('');
});

// The last row has a `confirmText` but no `onConfirm`: the handler, not the text, decides whether
// a button appears.
it.each<[DialogOptions, string[]]>([
  [{}, []],
  [{ onConfirm: nothing }, ['确定']],
  [{ onConfirm: nothing, onAlert: nothing, onCancel: nothing }, ['取消', '警告', '确定']],
  [{ onCancel: nothing, cancelText: '', confirmText: '好' }, ['取消']],
])('shows a button for each handler: %o', (options, expected) => {
  draw(<DialogProvider />);
  show(options);
  expect(buttons()).toEqual(expected);
});

it('runs the handler, then closes, so that a dialog opened at once closes too', async () => {
  draw(<DialogProvider />);
  // The second dialog opens while the first one's handler runs, so the closing that follows takes
  // it away too.
  show({ title: '一', onConfirm: () => DialogUtils.showDialog({ title: '二' }) });
  press('确定');
  await wait(400);
  expect(shown()).toBe('');
});

it('takes one press within 100 ms', async () => {
  const confirm = vi.fn();
  const cancel = vi.fn();
  draw(<DialogProvider />);
  // The first press starts a span of 100 ms: 取消 at 99 ms is dropped, 确定 at 100 ms counts again,
  // which makes two calls of `confirm`.
  show({ notAutoClose: true, onConfirm: confirm, onCancel: cancel });
  press('确定');
  await wait(99);
  press('取消');
  expect(cancel).not.toHaveBeenCalled();
  await wait(1);
  press('确定');
  expect(confirm).toHaveBeenCalledTimes(2);
  expect(shown()).toContain('确定');
  await wait(100);
});

it('keeps the back key from everything below, whoever began to listen later', async () => {
  const close = vi.fn();
  const pages = (text: string) => (
    <DialogProvider>
      <LuMiModalProvider>
        <LuMiModal useProvider visible onClose={close}>
          <Text>{text}</Text>
        </LuMiModal>
        <LuMiModal visible onClose={close} />
      </LuMiModalProvider>
    </DialogProvider>
  );
  draw(pages('5'));
  show({ title: '进入新直播间？' });
  draw(pages('4'));
  act(pressBackKey);
  await wait(400);
  expect(shown()).toContain('进入新直播间？');
  expect(close).not.toHaveBeenCalled();

  show({ title: '进入新直播间？', closeOnBackdropPress: true });
  act(pressBackKey);
  await wait(400);
  expect(shown()).not.toContain('进入新直播间？');
  act(pressBackKey);
  // Both modals share this mock, so a single call proves that one press reaches just one of them.
  expect(close).toHaveBeenCalledTimes(1);
});

it('gives the key to a popup over all pages before a page that was opened later', async () => {
  const close = vi.fn();
  const leavePage = vi.fn();
  const Page = () => {
    useBackKey(leavePage);
    return null;
  };
  const overlay = <LuMiModal visible onClose={close} />;
  // The popup is drawn alone first, so that the page begins to listen after it.
  draw(<DialogProvider overlay={overlay} />);
  draw(
    <DialogProvider overlay={overlay}>
      <Page />
    </DialogProvider>,
  );
  act(pressBackKey);
  expect(close).toHaveBeenCalledTimes(1);
  expect(leavePage).not.toHaveBeenCalled();
});
