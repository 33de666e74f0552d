import type { ReactNode } from 'react';
import { Screen } from '#/ui/Screen';
import { FixedTheme } from '#/ui/theme';
import { day, night } from '#/ui/tokens';
import { useChosenMode } from '#/ui/useChosenMode';

const palettes = {
  day: { ...day, page: '#F4F3F9' },
  night: { ...night, page: '#212036', card: '#FFFFFF0F' },
};

/** The ground of the tab 探索 and of its sections where they are pages of their own. */
export const ExplorePage = ({ children }: { children: ReactNode }) => (
  <FixedTheme value={palettes[useChosenMode()]}>
    <Screen>{children}</Screen>
  </FixedTheme>
);
