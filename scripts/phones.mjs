/*
 * Exports the Android and iOS bundles side by side, once the packages are in place.
 */
import { join } from 'node:path';
import { bin, install, main, root, runNode } from './tools.mjs';

/** Bundles what the native shells load, into .build/android and .build/ios. */
await main(async () => {
  await install();
  // Taken once, so that both bundles carry the same build time.
  const time = new Date().toISOString();
  await Promise.all(
    ['android', 'ios'].map(async (platform) => {
      const folder = join(root, '.build', platform);
      await runNode([bin.expo, 'export', '-p', platform, '--output-dir', folder], {
        env: { CI: '1', EXPO_PUBLIC_BUILD_TIME: time },
      });
      console.log(`✓ ${platform} bundle`);
    }),
  );
});
