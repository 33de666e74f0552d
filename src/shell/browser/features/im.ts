let isLoggedIn = false;

/** The messaging kit. */
export const im = {
  imLogin() {
    isLoggedIn = true;
  },
  imLogout() {
    isLoggedIn = false;
  },
  isImLogin: () => isLoggedIn,
};
