const forReactNative = require('@react-native/jest-preset/jest/resolver');
const forWorklets = require('react-native-worklets/jest/resolver');

/** Both libraries bring a resolver, and Jest takes one. */
module.exports = (request, options) =>
  forWorklets(request, {
    ...options,
    defaultResolver: (path, narrowed) =>
      forReactNative(path, { ...narrowed, defaultResolver: options.defaultResolver }),
  });
