/*
 * Reads the source files of src/ and sandbox/, finds their imports with a regular expression and
 * fails with a list of those that break the project's order of folders. Each import's target is
 * turned into a path from the root, then objection tests it against the layers and subjects, and
 * detour runs where objection finds nothing. Both return a sentence that says what is wrong, or
 * undefined. The two lists are the rules: a name's place in them decides what it may import.
 */
import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { dirname, join, relative, sep } from 'node:path';
import { main, Problem, root } from './tools.mjs';

/** Imports in src/ only go down this list. */
const layers = [
  'app',
  'screens',
  'screens-teacher',
  'VoiceRoom',
  'features',
  'ui',
  'store',
  'analytics',
  'navigation',
  'api',
  'session',
  'shell',
  'platform',
  'lib',
  'assets',
];

/**
 * So do those between the subjects of features/, and the subjects of one line know nothing of each
 * other. CONTRIBUTING.md shows the same lines.
 */
export const subjects = [
  'account community conversation coupons explore help messaging mindfulness orders recorder update workbench',
  'counsellors links reports',
  'matching',
  'questions',
  'chart payments room',
  'birthChart contact invitations profiles tarot viewer webPages',
  'rating sharing',
  'settings',
  'permissions',
];

/** Plain tables that the sandbox draws and answers from, so that the two cannot drift apart. */
const sharedTables =
  /^src\/(api\/postCodes|lib\/danger|features\/(tarot\/(deck|spreads)|conversation\/(chartTypeTable|healing\/stages)|workbench\/rulesText))$/;

/** What the played messaging kit and its hub tell each other. */
const lineTypes = 'src/shell/browser/im/wire';

/**
 * Groups: a statement-wide `type`, the imported names, the target after them, and the target of a
 * call to import() or require(). An inline `{ type B }` leaves the first group empty, so it counts
 * as an ordinary import.
 */
const imports =
  /\b(?:import|export)\s+(type\s+)?(?:([\w*{}\s,$]+?)\s+from\s*)?['"]([^'"]+)['"]|\b(?:import|require)\(\s*['"]([^'"]+)['"]/g;

/**
 * A smaller number is higher up; -1 means that no line lists the subject.
 */
const lineOf = (subject) => subjects.findIndex((line) => line.split(' ').includes(subject));

function objectionBetween(subject, other) {
  const stray = [subject, other].find((name) => lineOf(name) < 0);
  if (stray) return `features/${stray} has no place in the list of subjects in scripts/layers.mjs`;
  if (subject !== other && lineOf(other) <= lineOf(subject))
    return `features/${subject} does not lie above features/${other}`;
}

/** What keeps `file` from importing `target` (both paths from the project's root), if anything. */
export function objection(file, target, isType) {
  const [from, layer, page] = file.split('/');
  const [to, otherLayer, otherPage] = target.split('/');
  if (from === 'sandbox' && to === 'src')
    return (isType && (otherLayer === 'api' || target === lineTypes)) || sharedTables.test(target)
      ? undefined
      : 'the sandbox takes nothing from src/ but the types of src/api and a few plain tables';
  // Past the sandbox's own rule, only files of src/ are judged.
  if (from !== 'src') return;
  if (to !== 'src') return /^(package|app)\.json$/.test(to) ? undefined : 'src/ stands alone';
  const stray = [layer, otherLayer].find((folder) => !layers.includes(folder));
  if (stray) return `${stray}/ is no floor of src/: a subject lives in features/`;
  if (layers.indexOf(otherLayer) < layers.indexOf(layer))
    return `${layer}/ lies below ${otherLayer}/`;
  // For a target outside features/ the page stands in for both subjects, so only its place in the
  // list is checked.
  if (layer === 'features')
    return objectionBetween(page, otherLayer === 'features' ? otherPage : page);
  // The order of layers alone would let screens/ import screens-teacher/, and one page import its
  // neighbour.
  const isScreen = (name) => name === 'screens' || name === 'screens-teacher';
  if (isScreen(layer) && isScreen(otherLayer) && (layer !== otherLayer || page !== otherPage))
    return 'a screen never imports another screen; what two share lives in features/ or in ui/';
}

/** The shell passes on reports from below the analytics. The floors above have the real thing. */
export function detour(file, target, names) {
  const [, layer] = file.split('/');
  const isAbove = layers.indexOf(layer) < layers.indexOf('analytics');
  if (isAbove && target.startsWith('src/shell/') && /\breportBuryingPoint\b/.test(names))
    return `${layer}/ takes reportBuryingPoint from '#/analytics'`;
}

export function* importsOf(text) {
  // A bare or dynamic import has no names; the empty string keeps the test in detour from reading
  // "undefined".
  for (const [, type, names = '', stated, loaded] of text.matchAll(imports))
    yield { target: stated ?? loaded, isType: Boolean(type), names };
}

function* filesIn(folder) {
  if (!existsSync(folder)) return;
  for (const entry of readdirSync(folder, { withFileTypes: true })) {
    const path = join(folder, entry.name);
    if (entry.isDirectory()) yield* filesIn(path);
    else if (/\.tsx?$/.test(entry.name)) yield path;
  }
}

/**
 * Windows separators become slashes, since the rules split and match on those.
 */
const fromRoot = (path) => relative(root, path).split(sep).join('/');

function findObjections() {
  const found = [];
  for (const path of [...filesIn(join(root, 'src')), ...filesIn(join(root, 'sandbox'))]) {
    for (const { target, isType, names } of importsOf(readFileSync(path, 'utf8'))) {
      const isAlias = target.startsWith('#/');
      // What is left are packages and Node.js modules, which have no layer.
      if (!isAlias && !target.startsWith('.')) continue;
      // '#/api/room' becomes src/api/room under the root; a relative target starts at the
      // importing file's folder.
      const absolute = isAlias ? join(root, 'src', target.slice(2)) : join(dirname(path), target);
      const [file, imported] = [fromRoot(path), fromRoot(absolute)];
      const reason = objection(file, imported, isType) ?? detour(file, imported, names);
      if (reason) found.push(`${file} imports ${target}: ${reason}`);
    }
  }
  return found;
}

// Runs only when started as a script, so that the tests can import the functions without a scan.
if (process.argv[1] === import.meta.filename)
  await main(async () => {
    const found = findObjections();
    if (found.length) throw new Problem(found.join('\n'));
  });
