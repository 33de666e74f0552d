import { resolve } from 'node:path';
import { defineConfig } from 'vitest/config';

/** Unit tests see what a browser sees: react-native-web, and `name.web.ts` before `name.ts`. */
export default defineConfig({
  resolve: {
    alias: [
      { find: /^#\/(.*)$/, replacement: `${resolve('src')}/$1` },
      { find: /^react-native$/, replacement: 'react-native-web' },
      // Icons are drawn by a library that only Metro can read.
      { find: /^lucide-react-native\/icons\/.*$/, replacement: resolve('src/ui/testIcon.ts') },
    ],
    extensions: ['.web.tsx', '.web.ts', '.tsx', '.ts', '.mjs', '.js', '.json'],
  },
  define: { __DEV__: 'false' },
  test: {
    include: ['src/**/*.test.{ts,tsx}', 'sandbox/**/*.test.ts', 'scripts/**/*.test.ts'],
    environment: 'happy-dom',
    setupFiles: 'src/shell/testSetup.ts',
    // A busy machine takes its time to load a module; nothing here waits on purpose.
    testTimeout: 30_000,
    hookTimeout: 30_000,
    // Loaded like our own files, so that the aliases above hold in it.
    server: { deps: { inline: [/@react-navigation/] } },
  },
});
