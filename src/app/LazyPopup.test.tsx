import { useEffect, useState } from 'react';
import { expect, test, vi } from 'vitest';
import { FunctionUtils } from '#/navigation/functionUtils';
import { showToast } from '#/shell/toast';
import { setUpDrawing, shown, wait } from '#/ui/testing';
import { LazyPopup } from './LazyPopup';

vi.mock('#/shell/toast');

const draw = setUpDrawing();

function Notes() {
  const [notes, setNotes] = useState<string[]>([]);
  // Two waiting commands are replayed in one go, before a new render, so the list must grow from
  // its latest state or the first would be lost.
  useEffect(
    () =>
      FunctionUtils.register('note', (...words: string[]) =>
        setNotes((before) => [...before, words.join('+')]),
      ),
    [],
  );
  return notes.join();
}

test('commands wait for the code, and arrive once, whole and in order', async () => {
  const load = vi.fn(async () => Notes);
  draw(<LazyPopup commands={['note']} load={load} />);
  await wait(0);
  expect(load).not.toHaveBeenCalled();

  FunctionUtils.invokeByParams('note', 'a', 'b');
  FunctionUtils.invoke('note', 'c');
  await wait(0);
  expect(shown()).toBe('a+b,c');
  expect(load).toHaveBeenCalledOnce();
});

test('code that does not come says so, and the next command tries again', async () => {
  // The failed load drops 'lost' along with its toast; only 'again', which starts the second load,
  // may reach the popup.
  const load = vi.fn().mockRejectedValueOnce(new Error('offline')).mockResolvedValue(Notes);
  draw(<LazyPopup commands={['note']} load={load} />);
  FunctionUtils.invoke('note', 'lost');
  await wait(0);
  expect(showToast).toHaveBeenCalledWith('网络请求失败，请稍后再试。');

  FunctionUtils.invoke('note', 'again');
  await wait(0);
  expect(shown()).toBe('again');
});
