/*
 * Checks the import rules on made-up paths, without scanning the project. Tables of cases go
 * through objection and detour, the latter by way of importsOf, so that parser and rule are tried
 * together. One test holds the list of subjects against CONTRIBUTING.md, and the last one feeds
 * the parser the forms of import that it must recognise.
 */
import { readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { detour, importsOf, objection, subjects } from './layers.mjs';

// Importing file, target, whether it is a type import, and a part of the expected objection;
// undefined means that the import is allowed.
test.each([
  ['src/features/room/kit.ts', 'src/api/room', false, undefined],
  ['src/api/room.ts', 'src/features/room/kit', false, 'api/ lies below features/'],
  ['src/room/kit.ts', 'src/api/room', false, 'no floor'],
  ['src/features/links/open.ts', 'src/features/room/kit', false, undefined],
  ['src/features/room/kit.ts', 'src/features/room/seats', false, undefined],
  ['src/features/room/kit.ts', 'src/features/links/open', true, 'room does not lie above'],
  ['src/features/room/kit.ts', 'src/features/payments/pay', false, 'room does not lie above'],
  ['src/features/dreams/diary.ts', 'src/api/room', false, 'features/dreams has no place'],
  ['src/features/room/kit.ts', 'src/features/dreams', false, 'features/dreams has no place'],
  ['src/session/user.ts', 'src/api/user', true, 'session/ lies below api/'],
  ['src/screens/Login/index.tsx', 'src/screens/Login/Logo', false, undefined],
  ['src/screens/Login/index.tsx', 'src/screens/Setting', false, 'a screen never'],
  ['src/screens/Login/index.tsx', 'src/screens-teacher/MineOrder', false, 'a screen never'],
  ['src/shell/version.ts', 'package.json', false, undefined],
  ['src/shell/version.ts', 'sandbox/main', false, 'stands alone'],
  ['sandbox/routes/coins.ts', 'src/api/coins', true, undefined],
  ['sandbox/routes/coins.ts', 'src/api/coins', false, 'the sandbox takes'],
  ['sandbox/routes/coins.ts', 'src/session/user', true, 'the sandbox takes'],
])('%s imports %s', (file, target, isType, reason) => {
  // A fragment is enough for a refusal, but an allowed import must give exactly undefined.
  if (reason) expect(objection(file, target, isType)).toContain(reason);
  else expect(objection(file, target, isType)).toBeUndefined();
});

test('newcomers read the same order of subjects', () => {
  // Joined by line breaks, the subjects must stand there as one unbroken block in the same order,
  // so a change to either place needs the other.
  expect(readFileSync('CONTRIBUTING.md', 'utf8')).toContain(subjects.join('\n'));
});

// Only the first row is a detour: features/ lies above analytics/ and takes the reporting function
// from shell/. session/ lies below analytics/, so the last row may do the same.
test.each([
  ['src/features/room/queue.ts', 'reportBuryingPoint', '#/shell/owners', true],
  ['src/features/room/queue.ts', 'provide', '#/shell/owners', false],
  ['src/features/room/queue.ts', 'reportBuryingPoint', '#/analytics', false],
  ['src/session/user.ts', 'reportBuryingPoint', '#/shell/owners', false],
])('%s takes %s from %s', (file, name, from, isDetour) => {
  // The statement is parsed first, so the names have the form that detour gets in a real scan.
  const [found] = importsOf(`import { ${name} } from '${from}';`);
  expect(Boolean(detour(file, found?.target.replace('#', 'src'), found?.names))).toBe(isDetour);
});

test('every way to import is seen', () => {
  const text = `
    import a, { type B } from './a';
    import type { C } from './c';
    import {
      d,
      e as f,
    } from './d';
    import './e';
    export * from './f';
    const Late = lazy(() => import('./g'));
    const picture = require('./h.png');
  `;
  // './a' has no "type" before it although B is one, because a itself is imported as a value.
  expect(
    [...importsOf(text)].map(({ target, isType }) => (isType ? `type ${target}` : target)),
  ).toEqual(['./a', 'type ./c', './d', './e', './f', './g', './h.png']);
});
