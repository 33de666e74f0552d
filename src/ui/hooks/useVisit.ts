import { rememberUser } from '#/session/user';
import { useIsMounted } from './useIsMounted';

/** For work that outlasts a tap. Asked before it, the answer tells afterwards who is still there. */
export function useVisit() {
  const isMounted = useIsMounted();
  return () => {
    const isSameUser = rememberUser();
    return { isSameUser, goesOn: () => isMounted() && isSameUser() };
  };
}
