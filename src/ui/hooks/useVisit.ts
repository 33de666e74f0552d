import { rememberUser } from '#/session/user';
import { useIsMounted } from './useIsMounted';

/**
 * For a tap that takes several steps, each after a reply. Without it a page that was closed
 * meanwhile still takes the next one, such as a payment, and so does one whose user has logged out.
 *
 *     const beginVisit = useVisit();
 *     const visit = beginVisit(); // in the tap, before the first `await`
 *     const order = await createOrder(form);
 *     if (visit.goesOn()) payFor(order);
 *
 * What has to be done for the user though the page is closed asks `visit.isSameUser()` instead.
 */
export function useVisit() {
  const isMounted = useIsMounted();
  return () => {
    const isSameUser = rememberUser();
    return { isSameUser, goesOn: () => isMounted() && isSameUser() };
  };
}
