import { createContext, type ReactNode, use } from 'react';

const Context = createContext(true);

/** Around a page or pane that stays drawn while it lies behind another. */
export function InFront({ when, children }: { when: boolean; children: ReactNode }) {
  const isOuterInFront = use(Context);
  return <Context value={when && isOuterInFront}>{children}</Context>;
}

/** An endless movement rests while nobody can see it. Other movements are not drawn anew for this. */
export const useRests = (loop?: boolean) => Boolean(loop) && !use(Context);
