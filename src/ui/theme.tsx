import { createContext, type ReactNode, useContext, useSyncExternalStore } from 'react';
import { day, night, type Palette } from './tokens';

let chosen = day;
const listeners = new Set<() => void>();

/** For all that has no fixed theme. The application keeps it as the user chose it. */
export function setThemeMode(mode: 'day' | 'night') {
  chosen = mode === 'night' ? night : day;
  for (const listener of listeners) listener();
}

const subscribe = (listener: () => void) => {
  listeners.add(listener);
  return () => listeners.delete(listener);
};
const current = () => chosen;

/** The colours of a part that does not follow the user's choice. */
export const FixedTheme = createContext<Palette | undefined>(undefined);

/** The colours to draw with, here and now. */
export function useTheme(): Palette {
  const general = useSyncExternalStore(subscribe, current, current);
  return useContext(FixedTheme) ?? general;
}

/** Some places are always night (cards, rooms), some always day. */
export const Theme = ({ mode, children }: { mode: 'day' | 'night'; children: ReactNode }) => (
  <FixedTheme value={mode === 'night' ? night : day}>{children}</FixedTheme>
);
