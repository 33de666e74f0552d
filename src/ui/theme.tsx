import { createContext, type ReactNode, useContext } from 'react';
import { day, night, type Palette } from './tokens';

/** The colours of a part that is not light. Those that follow night mode ask `useChosenMode`. */
export const FixedTheme = createContext<Palette | undefined>(undefined);

/** The colours to draw with here: day, unless a page or part around says otherwise. */
export const useTheme = (): Palette => useContext(FixedTheme) ?? day;

/** Some places are always night (cards, rooms), some always day. */
export const Theme = ({ mode, children }: { mode: 'day' | 'night'; children: ReactNode }) => (
  <FixedTheme value={mode === 'night' ? night : day}>{children}</FixedTheme>
);
