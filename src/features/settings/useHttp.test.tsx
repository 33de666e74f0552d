/*
 * Checks the manual form of `useHttp` against a mocked `request` whose answers the test gives out
 * of order. `Screen` hands out the hook's newest result through `http`, so the test can call `run`
 * and read the state after each drawing.
 */
import { act } from 'react';
import { expect, it, vi } from 'vitest';
import { request } from '#/api/request';
import { setUpDrawing, wait } from '#/ui/testing';
import { useHttp } from './useHttp';

vi.mock('#/api/request', () => ({ request: vi.fn() }));

const draw = setUpDrawing();
let http: ReturnType<typeof useHttp> & { run(): void };
function Screen({ path }: { path: string }) {
  http = useHttp({ path }, { manual: true });
  return null;
}

it('asks when told to, as the screen then describes it, and shows the newest answer', async () => {
  const answers: ((content: string) => void)[] = [];
  vi.mocked(request).mockImplementation(
    () =>
      new Promise((resolve) => {
        answers.push((content) => resolve({ success: true, content: content as never }));
      }),
  );
  draw(<Screen path="/a" />);
  await wait(20);
  expect(request).not.toHaveBeenCalled();

  http.run();
  // `run` only books an animation frame: nothing loads yet, and the path drawn before that frame,
  // '/b', is the one sent.
  expect(http.loading).toBe(false);
  draw(<Screen path="/b" />);
  await wait(20);
  expect(request).toHaveBeenLastCalledWith({ path: '/b' });
  expect(http.loading).toBe(true);

  http.run();
  await wait(20);
  await act(async () => answers[1]!('new'));
  // The older request answers last and is ignored, so 'new' stays.
  await act(async () => answers[0]!('old'));
  expect(http).toMatchObject({ content: 'new', loading: false });

  vi.mocked(request).mockRejectedValue('offline');
  http.run();
  await wait(20);
  expect(http).toMatchObject({ content: 'new', error: 'offline', loading: false });
});
