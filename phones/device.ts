/*
 * Fills in globals and native modules, and mocks the libraries that need real hardware, before a
 * test file loads the application. Requests still travel for real: they go through `NativeRequest`
 * to the sandbox, whose port is read from `network.ts`. Sound, pictures, video and purchases are
 * answered at once with fixed values. A test file can put its own mock over one of these.
 */
import { jest } from '@jest/globals';
import { Dimensions, Image, NativeModules } from 'react-native';
import { bodyReaders, NativeRequest } from './network';
import { shell } from './shell';

// What a phone has and the preset lacks. A native module that is missing here says so in the console.

NativeModules.mdRNEventEmitter = shell;

/**
 * The keyboard test in `libraries.test.tsx` counts on this height of 812.
 */
const size = { width: 375, height: 812, scale: 3, fontScale: 1 };
Dimensions.set({ window: size, screen: size });

const { ExpoFetchModule } = globalThis.expo.modules;
// Request and body readers belong together: `NativeRequest` files each reply under its response
// object, and the readers look it up there. Replacing one without the other leaves them nothing to
// find.
ExpoFetchModule.NativeRequest = NativeRequest;
Object.assign(ExpoFetchModule.NativeResponse.prototype, bodyReaders);

Object.assign(globalThis, {
  // The work gets no deadline argument. The handle is that of a timer, so `clearTimeout` can
  // cancel it.
  requestIdleCallback: (work: () => void) => setTimeout(work),
  cancelIdleCallback: clearTimeout,
});

Object.assign(Image, {
  async getSize(_uri: string, tell?: (width: number, height: number) => void) {
    // Callers may pass a callback or await the promise, so both get the size.
    tell?.(320, 240);
    return { width: 320, height: 240 };
  },
});

jest.mock('#/platform/origin', () => ({
  // The `require` sits inside because `jest.mock` is lifted above the imports, where an imported
  // name is not yet usable. The offset is added to the port as a number, before it becomes text.
  sandboxOrigin: (offset = 0) => `http://127.0.0.1:${require('./network').outside.port + offset}`,
}));

// Draws a page in one go. In pieces, a busy machine may pause between them for longer than a test
// waits, and an animation, which here draws every frame by script, makes it begin anew each time.
jest.mock('scheduler', () => ({
  ...jest.requireActual<object>('scheduler'),
  unstable_shouldYield: () => false,
}));

jest.mock('@react-native-async-storage/async-storage', () =>
  require('@react-native-async-storage/async-storage/jest/async-storage-mock'),
);
jest.mock(
  'react-native-safe-area-context',
  () => require('react-native-safe-area-context/jest/mock').default,
);
jest.mock('react-native-screens', () => ({
  ...jest.requireActual<object>('react-native-screens'),
  enableScreens() {},
}));
jest.mock('react-native-webview', () => {
  const { Component } = require('react');
  // A class, so that a ref receives an instance with these methods; a plain function component
  // would give it none.
  class WebView extends Component {
    injectJavaScript() {}
    postMessage() {}
    goBack() {}
    render() {
      return null;
    }
  }
  return { __esModule: true, default: WebView, WebView };
});
// It draws inside a web view.
jest.mock('#/platform/canvas', () => ({
  useCanvas: () => ({ view: null, paint: async () => 'file:///picture.png' }),
}));
jest.mock('react-native-view-shot', () => ({
  captureRef: jest.fn(async () => 'file:///picture.png'),
}));
jest.mock('lottie-react-native', () => ({ __esModule: true, default: () => null }));

jest.mock('expo-asset', () => {
  const asset = {
    uri: 'file:///asset',
    localUri: 'file:///asset',
    // Resolves to the same asset, whose `localUri` is set from the start.
    downloadAsync: async () => asset,
  };
  return { Asset: Object.assign(class {}, { fromModule: () => asset, fromURI: () => asset }) };
});
jest.mock('expo-image-manipulator', () => ({}));
jest.mock('expo-font', () => ({
  ...jest.requireActual<object>('expo-font'),
  loadAsync: async () => {},
}));
jest.mock('expo-audio', () => {
  const allowed = async () => ({ granted: true, canAskAgain: true });
  return {
    createAudioPlayer: jest.fn(require('./player').playedPlayer),
    AudioModule: {
      AudioRecorder: class {
        /**
         * This recorder offers no file address and no duration above 0; `libraries.test.tsx`
         * expects stopping it to end in "no file".
         */
        async prepareToRecordAsync() {}
        record() {}
        getStatus = () => ({ durationMillis: 0 });
        async stop() {}
        release() {}
      },
    },
    setAudioModeAsync: jest.fn(async () => {}),
    getRecordingPermissionsAsync: allowed,
    requestRecordingPermissionsAsync: allowed,
    RecordingPresets: { HIGH_QUALITY: {} },
    IOSOutputFormat: {},
    AudioQuality: {},
  };
});
jest.mock('expo-video', () => {
  // Made once, so each render gets the same player and an effect that depends on it does not run
  // again.
  const player = { play() {}, pause() {} };
  return { useVideoPlayer: () => player, VideoView: () => null };
});
jest.mock('expo-notifications', () => {
  const allowed = async () => ({ granted: true, canAskAgain: true });
  return {
    getPermissionsAsync: jest.fn(allowed),
    requestPermissionsAsync: allowed,
    IosAuthorizationStatus: { PROVISIONAL: 3 },
  };
});
// `appStore.test.ts` brings its own version, with two pending transactions.
jest.mock('expo-iap', () => ({
  initConnection: async () => true,
  getPendingTransactionsIOS: async () => [],
  purchaseUpdatedListener: () => ({ remove() {} }),
  purchaseErrorListener: () => ({ remove() {} }),
}));
