import { createContext, type ReactNode, useContext, useSyncExternalStore } from 'react';
import { Appearance } from 'react-native';
import { day, night, type Palette } from './tokens';

export type ThemeMode = 'day' | 'night' | 'system';

let chosen: ThemeMode = 'day';
const listeners = new Set<() => void>();
const announce = () => {
  for (const listener of listeners) listener();
};
Appearance.addChangeListener(announce);

export const getThemeMode = () => chosen;

export function setThemeMode(mode: ThemeMode) {
  chosen = mode;
  announce();
}

const subscribe = (listener: () => void) => {
  listeners.add(listener);
  return () => listeners.delete(listener);
};
const current = () => {
  const mode = chosen === 'system' ? Appearance.getColorScheme() : chosen;
  return mode === 'night' || mode === 'dark' ? night : day;
};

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
