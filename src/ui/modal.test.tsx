/*
 * Checks how long modals stay drawn while they leave, and which of them gets the back key. Modals
 * are drawn either alone, inside a provider that hosts them, or on a page layer. Visibility is
 * changed by drawing again or from within `Popup`, and real time has to pass before an exit can be
 * judged.
 */
import { act, useState } from 'react';
import { expect, it, vi } from 'vitest';
import { onBackKey, pressBackKey } from '#/platform/backKey.web';
import { LuMiModal, LuMiModalProvider } from './LuMiModal';
import type { ModalProps } from './ModalLayer';
import { PageLayer } from './PageLayer';
import { Text } from './Text';
import { setUpDrawing, shown, wait } from './testing';

// Under "test" the toolkit's movements jump to their end.
vi.hoisted(() => vi.stubEnv('NODE_ENV', 'development'));

const draw = setUpDrawing();

// An empty `animationOut` means no exit at all, whereas an `out` of 0 falls back to the usual 300
// ms.
it.each<[ModalProps, number]>([
  [{ noAnimation: true }, 0],
  [{ animationOut: '' }, 0],
  [{}, 300],
  [{ duration: { in: 500, out: 1000 } }, 1000],
  [{ duration: { out: 0 } }, 300],
])('leaves after its exit animation: %o in %i ms', async (props, duration) => {
  const modal = (visible: boolean) => (
    <LuMiModal {...props} visible={visible}>
      <Text>内容</Text>
    </LuMiModal>
  );
  draw(modal(true));
  // Outlasts the longest entrance of the table, 500 ms, so that the exit starts from a modal that
  // has fully arrived.
  await wait(600);
  draw(modal(false));
  // An exit is bracketed by 50 ms on either side: one of 1000 ms must still show its text at 950
  // and be gone at 1050.
  if (duration) {
    await wait(duration - 50);
    expect(shown()).toBe('内容');
  }
  await wait(duration ? 100 : 0);
  expect(shown()).toBe('');
});

it('comes back when it is shown again on its way out', async () => {
  const modal = (visible: boolean) => (
    <LuMiModal visible={visible}>
      <Text>内容</Text>
    </LuMiModal>
  );
  draw(modal(true));
  await wait(400);
  draw(modal(false));
  // 100 ms is well within the exit of 300 ms. The long wait afterwards shows that the interrupted
  // exit doesn't remove the modal late.
  await wait(100);
  draw(modal(true));
  await wait(1000);
  expect(shown()).toBe('内容');
});

/**
 * Filled by each `Popup` as it draws, so that a test can change one modal's text from outside
 * without drawing the other anew.
 */
const change: Record<string, (text: string) => void> = {};
const closed: string[] = [];

function Popup({ name }: { name: string }) {
  const [visible, setVisible] = useState(true);
  const [text, setText] = useState('');
  change[name] = setText;
  const close = () => {
    closed.push(name);
    setVisible(false);
  };
  return (
    <LuMiModal useProvider visible={visible} onClose={close}>
      <Text>{name + text}</Text>
    </LuMiModal>
  );
}

it('gives the back key to the hosted modal that changed last, then to the one below, then to the page', () => {
  const page = vi.fn(() => true);
  const remove = onBackKey(page);
  draw(
    <LuMiModalProvider>
      <Popup name="甲" />
      <Popup name="乙" />
    </LuMiModalProvider>,
  );
  // 乙 is declared last, but this change puts 甲 on top. The three presses then go to 甲, 乙 and the
  // page, though the page's listener was added first.
  act(() => change.甲?.('!'));
  for (let n = 0; n < 3; n++) act(pressBackKey);
  expect(closed).toEqual(['甲', '乙']);
  expect(page).toHaveBeenCalledTimes(1);
  remove();
});

it('keeps a text field in place while another hosted modal changes', () => {
  const popups = (text: string) => (
    <LuMiModalProvider>
      <LuMiModal useProvider visible>
        <input aria-label={text} />
      </LuMiModal>
      <LuMiModal useProvider />
    </LuMiModalProvider>
  );
  draw(popups('一'));
  // The field must be the very same element afterwards, or it would lose the focus; its new label
  // proves that the second drawing did reach it.
  const input = document.querySelector('input');
  input?.focus();
  draw(popups('二'));
  expect(document.activeElement).toBe(input);
  expect(input?.getAttribute('aria-label')).toBe('二');
});

it('leaves the back key alone while its page is covered', () => {
  const close = vi.fn();
  let focused = false;
  draw(
    <PageLayer isFocused={() => focused}>
      <LuMiModal visible onClose={close} />
    </PageLayer>,
  );
  act(pressBackKey);
  expect(close).not.toHaveBeenCalled();
  // Nothing is drawn between the two presses, so `isFocused` has to be asked at the press and not
  // remembered from the drawing.
  focused = true;
  act(pressBackKey);
  expect(close).toHaveBeenCalledTimes(1);
});
