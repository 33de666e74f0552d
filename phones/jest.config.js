const { join } = require('node:path');

const root = join(__dirname, '..');

/** Packages that come as modules or as untranslated source. */
const untranslated = [
  'react-native',
  '@react-native',
  '@react-navigation',
  'standard-navigation',
  'expo',
  '@expo',
  '@noble',
  '@reduxjs',
  'immer',
  'lucide',
  'react-redux',
];

function project(platform) {
  const { transform, moduleNameMapper, setupFiles, watchPlugins, ...preset } = require(
    `jest-expo/${platform}/jest-preset`,
  );
  const { '\\.[jt]sx?$': scripts, ...assets } = transform;
  // Here and not in a babel.config.js, which Metro would read too: its pages must stay lazy.
  const babel = {
    ...scripts[1],
    presets: ['babel-preset-expo'],
    plugins: [join(__dirname, 'importAsRequire.js')],
  };
  return {
    ...preset,
    rootDir: root,
    roots: ['<rootDir>/phones'],
    testMatch: ['<rootDir>/phones/*.test.ts?(x)'],
    testEnvironment: '<rootDir>/phones/environment.js',
    resolver: '<rootDir>/phones/resolver.js',
    cacheDirectory: '<rootDir>/.build/phones-cache',
    moduleNameMapper: { '^#/(.*)$': '<rootDir>/src/$1', ...moduleNameMapper },
    transform: { ...assets, '\\.m?[jt]sx?$': ['babel-jest', babel] },
    transformIgnorePatterns: [
      `/node_modules/(?!${untranslated.join('|')})`,
      ...preset.transformIgnorePatterns.slice(1),
    ],
    setupFiles: [...setupFiles, 'react-native-gesture-handler/jestSetup'],
    // Not before: the sandbox's port is known only then.
    setupFilesAfterEnv: ['<rootDir>/phones/device.ts'],
  };
}

/** Runs the code of both phones, `name.ts` and not `name.web.ts`, on a device that is played. */
module.exports = {
  projects: ['android', 'ios'].map(project),
  // Both people on both phones side by side: most of a walk is waiting.
  maxWorkers: 4,
  // The first page translates most of the application.
  testTimeout: 300_000,
  // What an application leaves open must not keep the run from ending.
  forceExit: true,
};
