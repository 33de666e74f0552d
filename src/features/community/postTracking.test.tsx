/*
 * Draws a page that only holds usePostTracking and checks its banner against replies set for each
 * path. Every test sets its replies, starts the following and then waits; the waits are measured
 * against the 600 ms between polls.
 */
import { act } from 'react';
import { expect, it, vi } from 'vitest';
import { PublishState } from '#/api/postCodes';
import { refuse, server } from '#/api/testClient';
import { setUpDrawing, wait } from '#/ui/testing';
import { usePostTracking } from './postTracking';

vi.mock('#/api/client', () => import('#/api/testClient'));

const { UPLOADING, PUBLISHED, GONE } = PublishState;
const STATE = '/lumi-community/post/state';
const draw = setUpDrawing();
const onPublished = vi.fn();
/**
 * Set anew by each render, so the banner is to be read from here after the wait.
 */
let tracking: ReturnType<typeof usePostTracking>;
function Page() {
  tracking = usePostTracking(onPublished);
  return null;
}
const lose = () => {
  throw new Error('Network Error');
};

it.each([
  { lost: 4, last: PUBLISHED },
  { lost: 5, last: GONE },
])('comes to state $last after $lost lost polls in a row', async ({ lost, last }) => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  server.on(STATE, () => ({ state: UPLOADING }));
  draw(<Page />);
  act(() => tracking.trackPostState({ postId: 7 }));
  await wait(100);
  let polls = 0;
  // The first poll was at 0 ms; these come at 600, 1200, 1800 and 2400, and the fifth at 3000.
  // After four losses that one brings PUBLISHED; a fifth loss gives up at 3600, before the check
  // at 3700.
  server.on(STATE, () => (++polls > lost ? { state: PUBLISHED } : lose()));
  await wait(4 * 600);
  expect([polls, tracking.banner?.state]).toEqual([4, UPLOADING]);
  await wait(2 * 600);
  expect([polls, tracking.banner?.state]).toEqual([5, last]);
});

it('says no longer that a post uploads when a poll is refused', async () => {
  server.on(STATE, () => refuse('稍后再试'));
  draw(<Page />);
  act(() => tracking.trackPostState({ postId: 7 }));
  // Shorter than one pause between polls: a refusal counts as an answer without content and is not
  // asked again.
  await wait(100);
  expect(tracking.banner?.state).toBe(GONE);
});

it('still says that a post is published when its record is lost', async () => {
  server.on(STATE, () => ({ state: PUBLISHED }));
  server.on('/lumi-community/post/list-item', lose);
  draw(<Page />);
  act(() => tracking.trackPostState({ postId: 7 }));
  await wait(700);
  expect(tracking.banner?.state).toBe(PUBLISHED);
  expect(onPublished).not.toHaveBeenCalled();
});
