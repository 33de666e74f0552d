/*
 * Draws `ResponderSelector` in a small page, with the request for the list and the focus hook
 * replaced by ones the test controls. A reply waits in `answers` until `answer` lets it go, so a
 * choice can be made before or after it.
 */
import { act, useEffect, useState } from 'react';
import { expect, it, vi } from 'vitest';
import type { ResponderOption } from '#/api/questions';
import { setUpDrawing } from '#/ui/testing';
import { ResponderSelector } from './ResponderSelector';

/**
 * Hoisted because `vi.mock` factories run before the ordinary constants of the module exist.
 */
const answers = vi.hoisted(() => [] as (() => void)[]);
const focus = vi.hoisted(() => ({ again() {} }));
vi.mock('#/api/questions', () => ({
  queryResponders: () =>
    new Promise((resolve) =>
      answers.push(() =>
        resolve({
          content: [
            { uniqueId: 'people', aiType: 2, name: '真人' },
            { uniqueId: 'ai1', aiType: 1, name: '沐夕' },
          ],
        }),
      ),
    ),
}));
vi.mock('@react-navigation/native', () => ({
  // Runs the effect at mount and keeps it, so that `focus.again()` can play a return to the page.
  useFocusEffect(effect: () => void) {
    focus.again = effect;
    useEffect(effect, [effect]);
  },
}));
vi.mock('expo-image', () => ({ Image: () => null }));

const draw = setUpDrawing();
/**
 * Releases the oldest waiting reply; the async `act` lets the state that follows settle.
 */
const answer = () => act(async () => answers.shift()?.());

it('selects counsellors at each return, but not over a choice made while the list was late', async () => {
  let selected: ResponderOption | undefined;
  function Page() {
    const [responder, setResponder] = useState<ResponderOption>();
    selected = responder;
    return <ResponderSelector consultType={1} selected={responder} onChange={setResponder} />;
  }
  const choose = (name: string) =>
    act(() =>
      [...document.querySelectorAll<HTMLElement>('[role=radio]')]
        .find(({ textContent }) => textContent?.includes(name))
        ?.click(),
    );

  draw(<Page />);
  await answer();
  expect(selected?.name).toBe('真人');
  choose('沐夕');
  act(() => focus.again());
  await answer();
  expect(selected?.name).toBe('真人');

  // Here the tap falls between the request and its reply, so it must win over the first human
  // entry.
  act(() => focus.again());
  choose('沐夕');
  await answer();
  expect(selected?.name).toBe('沐夕');
});
