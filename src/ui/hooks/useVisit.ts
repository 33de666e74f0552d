import { useEffect, useRef } from 'react';
import { rememberUser } from '#/session/user';

/**
 * For work that outlasts a tap. Asked before it, the answer tells afterwards who is still there.
 * A page that only lies below another one has not gone.
 */
export function useVisit() {
  const isMounted = useRef(true);
  useEffect(() => {
    isMounted.current = true;
    return () => {
      isMounted.current = false;
    };
  }, []);

  return () => {
    const isSameUser = rememberUser();
    return { isSameUser, goesOn: () => isMounted.current && isSameUser() };
  };
}
