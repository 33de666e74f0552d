/**
 * Makes the two fonts that write the glyph letters of charts: vozovedo.otf and rerozezava.otf in
 * src/assets/fonts. Only whoever changes them needs the packages, so they are installed beside the
 * project:
 *
 *     npm install --prefix /tmp/fonts opentype.js@1.3.4 @fontsource/noto-sans@5 \
 *       @fontsource/noto-sans-{symbols,symbols-2,sc}@5
 *     npx tsx scripts/fonts.mjs /tmp/fonts
 */
import { readFileSync, writeFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { join } from 'node:path';
import { GLYPH_CHARS } from '../src/features/chart/tables.ts';
import { root } from './tools.mjs';

const packages = join(process.argv[2] ?? '.', 'node_modules');
/**
 * Resolves `opentype.js` from the folder given on the command line instead of the project.
 * `createRequire` takes only an absolute path, so that argument has to be one.
 */
const opentype = createRequire(join(packages, 'opentype.js/index.js'))('opentype.js');

function load(family, part, weight = 400) {
  const file = `@fontsource/${family}/files/${family}-${part}-${weight}-normal.woff`;
  // A Node buffer may be a window into a larger shared block, so `load` cuts out just this file's
  // bytes before parsing.
  const { buffer, byteOffset, byteLength } = readFileSync(join(packages, file));
  return opentype.parse(buffer.slice(byteOffset, byteOffset + byteLength));
}
const symbols = [load('noto-sans-symbols', 'symbols'), load('noto-sans-symbols-2', 'symbols')];
const latin = load('noto-sans', 'latin');
const strongLatin = load('noto-sans', 'latin', 600);
const chinese = load('noto-sans-sc', 'chinese-simplified', 500);

const SIGNS = 0x2648;
const TRANS_NEPTUNIAN = 0x2be0;
const inRow = (letters, first) => [...letters].map((letter, index) => [letter, first + index]);
/**
 * From letter to code point, where `inRow` counts upwards: A is 0x2648, B 0x2649 and so on to L at
 * 0x2653. Two letters may share a sign, as W and e do.
 */
const symbolOf = new Map([
  ...inRow('ABCDEFGHIJKL', SIGNS),
  ...Object.entries({ M: 0x2609, N: 0x263d, O: 0x263f, P: 0x2640 }),
  ...inRow('QRSTUV', 0x2642),
  ...Object.entries({ W: 0x260a, e: 0x260a, X: 0x260b, d: 0x260b, Y: 0x26b8 }),
  ...Object.entries({ '\\': 0x26b7, ']': 0x2bdb }),
  ...inRow('^_`a', 0x26b3),
  ...inRow('uvwxyz{|', TRANS_NEPTUNIAN),
  ['j', 0x1f774],
]);
const shortNames = { f: 'AC', g: 'MC', h: 'DC', i: 'IC', k: 'Vx', l: 'EP', '}': 'Pr' };

/** A canvas puts the middle between these two on the line where it writes. */
const [ASCENDER, DESCENDER] = [880, -120];
/**
 * (880 - 120) / 2 = 380 units above the baseline.
 */
const MIDDLE = (ASCENDER + DESCENDER) / 2;
const MARGIN = 40;

/** Moves an outline into the middle of its line, scaled both ways. */
function centred(path, scaleX, scaleY = scaleX) {
  // The left edge lands on `MARGIN` and the box's middle on `MIDDLE`. With a scale of 1, a box
  // from y 0 to 700 comes to lie between 30 and 730.
  const { x1, x2, y1, y2 } = path.getBoundingBox();
  const width = (x2 - x1) * scaleX;
  const moveX = (x) => (x - x1) * scaleX + MARGIN;
  const moveY = (y) => (y - (y1 + y2) / 2) * scaleY + MIDDLE;
  const moved = new opentype.Path();
  moved.commands = path.commands.map((command) =>
    Object.fromEntries(
      Object.entries(command).map(([key, value]) => {
        if (key === 'type') return [key, value];
        // Control points (`x1`, `y1`, `x2`, `y2`) must move with the end points, or curves would
        // lose their shape.
        return [key, Math.round(key.startsWith('x') ? moveX(value) : moveY(value))];
      }),
    ),
  );
  return { path: moved, advanceWidth: Math.round(width + 2 * MARGIN) };
}

/** An outline in the font's own units, its y growing upwards. */
function outline(font, text) {
  const path = new opentype.Path();
  let x = 0;
  for (const glyph of font.stringToGlyphs(text)) {
    if (!glyph.index) throw new Error(`No glyph for ${text}`);
    for (const command of glyph.path.commands) {
      // Copied because the commands belong to the loaded font, and the same glyph is drawn again
      // for the second font.
      const moved = { ...command };
      for (const key of ['x', 'x1', 'x2']) if (key in moved) moved[key] += x;
      path.commands.push(moved);
    }
    x += glyph.advanceWidth;
  }
  return path;
}

/** All symbols fill the same square, so that none looks lost beside the others. */
function symbol(code) {
  const character = String.fromCodePoint(code);
  const font = symbols.find((candidate) => candidate.charToGlyphIndex(character));
  const path = outline(font, character);
  const { x1, x2, y1, y2 } = path.getBoundingBox();
  // The tightest limit wins: a 600 by 700 outline gets 760 / 700, about 1.09, while a small one of
  // 300 by 300 stops at 1.2 and stays 360 wide.
  return centred(path, Math.min(740 / (x2 - x1), 760 / (y2 - y1), 1.2));
}

function shortName(text) {
  const path = outline(strongLatin, text);
  const { x1, x2 } = path.getBoundingBox();
  // A name 1200 units wide is scaled by 0.67 across but 0.8 upwards, so long names become narrow
  // rather than low.
  const scale = Math.min(800 / (x2 - x1), 0.75);
  return centred(path, scale, Math.min(scale * 1.3, 0.8));
}

/** An R whose leg is crossed. */
function retrograde() {
  const path = outline(strongLatin, 'R');
  // The bar is added before `centred` measures the outline, so its foot at -190 counts towards the
  // height and the middle.
  path.moveTo(250, -190);
  path.lineTo(350, -190);
  path.lineTo(650, 240);
  path.lineTo(550, 240);
  path.close();
  return centred(path, 0.9);
}

function digit(text) {
  const { path, advanceWidth } = centred(outline(latin, text), 0.75, 0.84);
  return { path, advanceWidth };
}

const letterGlyph = (letter) =>
  letter in shortNames ? shortName(shortNames[letter]) : symbol(symbolOf.get(letter));

const letters = [...symbolOf.keys(), ...Object.keys(shortNames)];
const shared = [
  ...letters.map((letter) => [letter, letterGlyph(letter)]),
  ...[...'0123456789'].map((text) => [text, digit(text)]),
  ['Ú', retrograde()],
];
/**
 * Keyed by character, so letters that share one leave a single entry, the last letter's, and no
 * code point is written twice.
 */
const characters = new Map(letters.map((letter) => [GLYPH_CHARS[letter], letter]));

function write(name, glyphs) {
  const empty = { path: new opentype.Path(), advanceWidth: 300 };
  const font = new opentype.Font({
    familyName: name,
    styleName: 'Regular',
    unitsPerEm: 1000,
    ascender: ASCENDER,
    descender: DESCENDER,
    copyright: 'Made from Noto Sans. See Charts.LICENSE.txt.',
    license: 'SIL Open Font License, Version 1.1',
    licenseURL: 'https://openfontlicense.org',
    glyphs: [
      new opentype.Glyph({ name: '.notdef', unicode: 0, ...empty }),
      new opentype.Glyph({ name: 'space', unicode: 32, ...empty }),
      ...glyphs.map(([character, shape]) => {
        // Only the first code point counts, so each key must be a single character.
        const unicode = character.codePointAt(0);
        return new opentype.Glyph({ name: `u${unicode.toString(16)}`, unicode, ...shape });
      }),
    ],
  });
  const file = join(root, 'src/assets/fonts', `${name}.otf`);
  writeFileSync(file, Buffer.from(font.toArrayBuffer()));
  console.log(file);
}

write('vozovedo', [
  ...shared,
  ...[...characters].map(([character, letter]) => [character, letterGlyph(letter)]),
]);
// Same characters as in the first font, but drawn as Chinese type where that one repeats the
// letter's sign.
write('rerozezava', [
  ...shared,
  ...[...characters.keys()].map((character) => [
    character,
    centred(outline(chinese, character), 0.87),
  ]),
]);
