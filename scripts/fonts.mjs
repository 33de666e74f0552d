/**
 * Makes the two fonts that write the glyph letters of charts, src/assets/fonts/vozovedo.otf and
 * rerozezava.otf. Only whoever changes them needs the packages, so they are installed beside the
 * project:
 *
 *     npm install --prefix /tmp/fonts opentype.js@1.3.4 @fontsource/noto-sans@5 \
 *       @fontsource/noto-sans-{symbols,symbols-2,math,sc}@5
 *     node scripts/fonts.mjs /tmp/fonts
 */
import { readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { join } from 'node:path';

const folder = join(process.argv[2] ?? '.', 'node_modules');
const opentype = createRequire(join(folder, 'opentype.js/'))('opentype.js');

/** Every file of a family has some of its characters. */
function loadFamily(name, weight = 400) {
  const files = join(folder, '@fontsource', name, 'files');
  return readdirSync(files)
    .filter((file) => file.endsWith(`-${weight}-normal.woff`))
    .map((file) => {
      const { buffer, byteOffset, byteLength } = readFileSync(join(files, file));
      return opentype.parse(buffer.slice(byteOffset, byteOffset + byteLength));
    });
}
