/*
 * Checks that the enlarged card survives a null list of upright meanings.
 */
import { expect, it, vi } from 'vitest';
import { setUpDrawing, shown } from '#/ui/testing';
import { AmplifyModal } from './AmplifyModal';

vi.mock('expo-image', () => ({ Image: () => null }));

const draw = setUpDrawing();

it('shows a card whose upright meanings the server left out', () => {
  // The cast lets null past the type.
  const card = { name: '愚者', explanation: '启程', isPositive: true, positive: null as never };
  draw(<AmplifyModal isVisible setVisableAmplify={() => {}} amplifyContent={card} />);
  // The upright heading stands with no text after it.
  expect(shown()).toBe('愚者牌义启程正位含义');
});
