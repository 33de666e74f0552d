import type { ReactNode } from 'react';
import { FixedTheme, useTheme } from '#/ui/theme';
import { fade } from '#/ui/tokens';

/** Cards that lie on a sheet, which has their own colour, are tinted to stand out. */
export function OnSheet({ children }: { children: ReactNode }) {
  const theme = useTheme();
  const tinted = { ...theme, card: theme.field, line: fade(theme.third, 0.18) };
  return <FixedTheme value={tinted}>{children}</FixedTheme>;
}
