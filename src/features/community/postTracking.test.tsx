import { act } from 'react';
import { expect, it, vi } from 'vitest';
import { PublishState } from '#/api/postCodes';
import { refuse, server } from '#/api/testClient';
import { setUpDrawing, wait } from '#/ui/testing';
import { usePostTracking } from './postTracking';

vi.mock('#/api/client', () => import('#/api/testClient'));

const { UPLOADING, PUBLISHED, GONE } = PublishState;
const draw = setUpDrawing();
const onPublished = vi.fn();
let tracking: ReturnType<typeof usePostTracking>;
function Page() {
  tracking = usePostTracking(onPublished);
  return null;
}
const lose = () => {
  throw new Error('Network Error');
};

it.each([
  ['a poll is lost', lose],
  ['a poll is refused', () => refuse('稍后再试')],
])('says no longer that a post uploads when %s', async (_, answer) => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  server.on('/lumi-community/post/state', () => ({ state: UPLOADING }));
  draw(<Page />);
  act(() => tracking.trackPostState({ postId: 7 }));
  await wait(700);
  expect(tracking.banner?.state).toBe(UPLOADING);
  server.on('/lumi-community/post/state', answer);
  await wait(600);
  expect(tracking.banner?.state).toBe(GONE);
});

it('still says that a post is published when its record is lost', async () => {
  server.on('/lumi-community/post/state', () => ({ state: PUBLISHED }));
  server.on('/lumi-community/post/list-item', lose);
  draw(<Page />);
  act(() => tracking.trackPostState({ postId: 7 }));
  await wait(700);
  expect(tracking.banner?.state).toBe(PUBLISHED);
  expect(onPublished).not.toHaveBeenCalled();
});
