let isInitialized = false;
let isLoggedIn = false;

/** The voice-room kit. */
export const voiceRoom = {
  roomInitialize() {
    isInitialized = true;
  },
  loginRoom() {
    isLoggedIn = true;
  },
  logoutRoom() {
    isLoggedIn = false;
  },
  isInitialized: () => isInitialized,
  isLoggedIn: () => isLoggedIn,
};
