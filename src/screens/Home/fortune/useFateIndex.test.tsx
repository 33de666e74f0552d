/*
 * Checks that a fortune whose requests all failed is asked for again only when the user looks: at
 * a focus of the page or at the opening of the drawer. A small card draws what the hook returns,
 * while a stubbed server first rejects and then answers. Fake focus events and waits drive both
 * cases through the same steps.
 */
import { act } from 'react';
import { expect, it, vi } from 'vitest';
import type { ArchiveProfile } from '#/api/profiles';
import { server } from '#/api/testClient';
import { setUpDrawing, shown, wait } from '#/ui/testing';
import { type Period, TabsEnum } from './periods';
import { useFateIndex } from './useFateIndex';

const page = vi.hoisted(() => ({ focus: () => {} }));
vi.mock('#/api/client', () => import('#/api/testClient'));
vi.mock('@react-navigation/native', async () => {
  const { useEffect } = await import('react');
  return {
    useFocusEffect: (effect: () => void) =>
      useEffect(() => {
        // Kept so that a test can play a return to the page by calling it.
        page.focus = effect;
        return effect();
      }, [effect]),
  };
});

const draw = setUpDrawing();
const LUCKY = '/lumi-server/lucky/getLucky';
const profile = { id: 1 } as ArchiveProfile;
const day = { kind: TabsEnum.DAY, date: '2026-01-02' } as Period;

function Card({ isOpen = false }) {
  const { index, loading } = useFateIndex(profile, day, isOpen);
  return loading ? 'loading' : String(index?.score);
}

it.each([
  ['the page is seen again', () => act(page.focus)],
  ['the drawer opens', () => draw(<Card isOpen />)],
])('asks again for a lost fortune when %s', async (_, look) => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  server.on(LUCKY, () => Promise.reject(new Error('Network Error')));
  draw(<Card />);
  for (let attempt = 0; attempt < 5; attempt += 1) await wait(3000);
  server.reset();
  server.on(LUCKY, () => ({ score: 80 }));
  // The server could answer by now, but a minute alone must bring no new request.
  await wait(60_000);
  expect(shown()).toBe('loading');
  look();
  await wait(0);
  expect(shown()).toBe('80');
  // With the fortune in hand, `isLost` is false, so this focus adds no second request.
  act(page.focus);
  await wait(0);
  expect(server.paths().filter((path) => path === LUCKY)).toHaveLength(1);
});
