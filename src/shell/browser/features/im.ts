import type { Params } from '../../contract';

let isLoggedIn = false;
let line: Promise<typeof import('../line')> | undefined;

/** Nobody waits for it: the line opens, and opens again, by itself. */
function openLine({ yxUserId, imToken }: Params) {
  if (!yxUserId) return;
  line = import('../line');
  line.then(
    ({ open }) => open({ account: String(yxUserId), token: String(imToken) }),
    // Without a network the script does not come; the next room logs in again.
    () => {
      line = undefined;
      isLoggedIn = false;
    },
  );
}

/** The messaging kit. */
export const im = {
  imInit: openLine,
  imLogin(params: Params) {
    isLoggedIn = true;
    openLine(params);
  },
  imLogout() {
    isLoggedIn = false;
    line?.then(
      ({ close }) => close(),
      // It never opened.
      () => {},
    );
  },
  isImLogin: () => isLoggedIn,
};
