const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);

// A release build writes the values of EXPO_PUBLIC_… into the transformed files, but Metro's cache
// doesn't know them: without this a build would repeat the values of the one before.
if (process.env.NODE_ENV === 'production') {
  const baked = Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_'));
  config.cacheVersion = JSON.stringify(baked.sort());
}

module.exports = config;
