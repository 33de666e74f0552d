/*
 * Tests the hook that loads a natal reading, with the real store and a test server whose replies
 * take a second. The main concern is time: a reply must not appear under another person, a later
 * empty reply must not wipe a reading, and a corrected birth makes the old one void. A small
 * component turns the hook's state into text or a retry button, and the tests look at that while
 * moving the clock. The last one checks the preparation of shares on its own.
 */
import { act } from 'react';
import { Provider } from 'react-redux';
import { beforeEach, expect, it, vi } from 'vitest';
import { refuse, server } from '#/api/testClient';
import { store } from '#/store';
import { getUserSelectProfile } from '#/store/profiles';
import { setUpDrawing, shown, wait } from '#/ui/testing';
import { prepare, useNatalReading } from './useNatalReading';

vi.mock('#/api/client', () => import('#/api/testClient'));
// Stands in for focus with a plain effect that runs again whenever the callback changes, as if the
// screen had the focus all the time.
vi.mock('@react-navigation/native', async () => {
  const { useEffect } = await import('react');
  return { useFocusEffect: (effect: () => void) => useEffect(effect, [effect]) };
});

const area = '/lumi-server/astrolabe';
const draw = setUpDrawing();

function Shown() {
  const { answer, retry } = useNatalReading();
  if (!answer) return 'waiting';
  // A button appears only if something was lost and no reading is left to show; a lost repeat over
  // an existing reading stays invisible.
  if (answer.isLost && !answer.reading) return <button type="button" onClick={retry} />;
  return `${answer.profile?.nickname}: ${answer.reading?.constellation[0]?.explain}`;
}

let chosen: { profileId: number; nickname: string; birthTimeStr?: string };
async function choose(profileId: number, nickname: string, birthTimeStr?: string) {
  // Set before the dispatch, because the server answers with this variable both for the selection
  // and for the reading.
  chosen = { profileId, nickname, birthTimeStr };
  await act(async () => void (await store.dispatch(getUserSelectProfile())));
}

/** Answers about whoever is chosen when the question arrives, some time later. */
const slowly = (answer: () => unknown) => async () => {
  // Taken before the delay, so a reply that arrives late is still about the person chosen when the
  // question was asked.
  const content = answer();
  await new Promise((resolve) => setTimeout(resolve, 1000));
  return content;
};

beforeEach(() => {
  server.reset();
  server.on(`${area}/profile/default`, () => ({ single: chosen }));
  server.on(
    `${area}/natal`,
    slowly(() => ({ defaultNatalProfile: chosen })),
  );
  server.on(
    `${area}/natal/interpreting`,
    slowly(() => ({ constellation: [{ explain: `about ${chosen.nickname}` }] })),
  );
});

it('never shows what was asked about somebody else', async () => {
  await choose(1, 'A');
  draw(
    <Provider store={store}>
      <Shown />
    </Provider>,
  );
  // The question about A is halfway. B is chosen at 500 ms, A's reply is due at 1000 ms, and at
  // 1100 ms the screen must still be waiting, since that reply belongs to an earlier choice.
  await wait(500);
  await choose(2, 'B');
  await wait(600);
  expect(shown()).toBe('waiting');
  await wait(1000);
  expect(shown()).toBe('B: about B');

  // Back to A by way of B, without a pause. The state is sampled every 100 ms because a wrong name
  // might flash up briefly and be gone by the end.
  await choose(1, 'A');
  await choose(2, 'B');
  await choose(1, 'A');
  for (let time = 0; time < 4000; time += 100) {
    await wait(100);
    expect(['waiting', 'A: about A']).toContain(shown());
  }
  expect(shown()).toBe('A: about A');
});

it('keeps what is there when the next reply has nothing', async () => {
  await choose(1, 'A');
  draw(
    <Provider store={store}>
      <Shown />
    </Provider>,
  );
  await wait(1100);
  // Set after the first reply has come, so only the repeat, asked two seconds after the start,
  // meets an empty reading and a failing summary.
  server.on(`${area}/natal/interpreting`, () => null);
  server.on(`${area}/natal`, () => {
    throw new Error('offline');
  });
  await wait(3000);
  // One question on focus and one repeat; this proves that the bad replies were really asked for
  // before the old text is checked.
  expect(server.paths().filter((path) => path === `${area}/natal`)).toHaveLength(2);
  expect(shown()).toBe('A: about A');
});

it('does not take what was said about a birth before it was corrected for the new reading', async () => {
  await choose(1, 'A', '08:00');
  draw(
    <Provider store={store}>
      <Shown />
    </Provider>,
  );
  // Long enough for both rounds: the first ends at about one second, the repeat starts at two and
  // ends at about three.
  await wait(4000);
  expect(shown()).toBe('A: about A');
  server.on(`${area}/natal/interpreting`, () => Promise.reject(new Error('offline')));
  // Id and name stay the same, only the time of birth differs. That has to count as a new choice,
  // so the failed question shows the retry button and not the old text.
  await choose(1, 'A', '09:00');
  await wait(4000);
  expect(document.querySelector('button')).not.toBeNull();
});

it.each([
  ['lost', () => Promise.reject(new Error('offline'))],
  ['refused', () => refuse('busy')],
])('tells a reading that was %s from none, and asks for it again', async (_, fail) => {
  await choose(1, 'A');
  server.on(`${area}/natal/interpreting`, fail);
  draw(
    <Provider store={store}>
      <Shown />
    </Provider>,
  );
  await wait(4000);
  server.on(`${area}/natal/interpreting`, () => ({ constellation: [{ explain: 'at last' }] }));
  await act(async () => document.querySelector('button')?.click());
  // Retry clears the failed answer at once, before the new reply is in.
  expect(shown()).toBe('waiting');
  await wait(1100);
  expect(shown()).toBe('A: at last');
});

it('names the largest share first, equal ones as they came', () => {
  // 0.304 and 0.296 both round to 30, and sorting goes by the rounded value, so they count as
  // equal and keep their order, t1 before t2.
  const detail = [0.2, 0.304, 0.296, 0.2].map((proportion, place) => ({
    title: `t${place}`,
    type: `${place}`,
    proportion,
  }));
  const { elementalConstitutes, traitConstitutes } = prepare({
    elementalConstitutes: { detail } as never,
  });
  expect(elementalConstitutes.detail.map(({ name, value }) => [name, value])).toEqual([
    ['t1', 30],
    ['t2', 30],
    ['t0', 20],
    ['t3', 20],
  ]);
  // A group the server left out still gets an empty list, which lets the view read its length
  // without a check.
  expect(traitConstitutes.detail).toEqual([]);
});
