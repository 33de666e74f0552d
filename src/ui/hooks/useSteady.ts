import { useRef, useState } from 'react';

type Functions = Record<string, (...args: never[]) => unknown>;

/** The same functions at every drawing, doing what the latest ones say: rows need no new drawing. */
export function useSteady<Actions extends Functions>(actions: Actions): Actions {
  const latest = useRef(actions);
  latest.current = actions;
  const [steady] = useState(() => {
    const names = Object.keys(actions) as (keyof Actions)[];
    const call = (name: keyof Actions) => [
      name,
      (...args: never[]) => latest.current[name]?.(...args),
    ];
    return Object.fromEntries(names.map(call)) as Actions;
  });
  return steady;
}
