/*
 * Checks in which order listeners hear the back key and which Escape presses reach them at all.
 * The listeners sit in a list of the module that outlives a test, so `listen` collects every
 * remover and `afterEach` runs them. What was called is read from `heard`, in the order of the
 * calls.
 */
import { afterEach, beforeEach, describe, expect, it } from 'vitest';
import { onBackKey } from './backKey';
import { pressBackKey } from './backKey.web';
import type { BackKeyRank } from './backKeyListeners';

let heard: string[] = [];
let removers: (() => void)[] = [];
const listen = (name: string, takes: boolean, rank?: BackKeyRank) => {
  const remove = onBackKey(() => {
    heard.push(name);
    return takes;
  }, rank);
  removers.push(remove);
  return remove;
};

afterEach(() => {
  for (const remove of removers) remove();
  heard = [];
  removers = [];
});

it('asks the newest listener first and stops at the one that takes it', () => {
  listen('page', true);
  const closeSheet = listen('sheet', true);
  // It answers false, so the round goes on to the sheet; that one answers true and the page is not
  // asked.
  listen('badge', false);
  pressBackKey();
  expect(heard).toEqual(['badge', 'sheet']);

  heard = [];
  closeSheet();
  // Removing twice must do no harm: the entry is not found any more, and a splice at -1 would take
  // out the last one, here the badge.
  closeSheet();
  pressBackKey();
  expect(heard).toEqual(['badge', 'page']);
});

it('asks the dialog before all pages and the navigator after them', () => {
  const closeDialog = listen('dialog', true, 'dialog');
  const closePage = listen('page', true);
  listen('navigator', true, 'navigator');
  pressBackKey();
  closeDialog();
  pressBackKey();
  closePage();
  pressBackKey();
  expect(heard).toEqual(['dialog', 'page', 'navigator']);
});

it('leaves the key to an open modal', () => {
  listen('page', true);
  // The key is sent to the document and heard on the window, so stopping it here ends its way up.
  const modal = (event: Event) => event.stopPropagation();
  document.addEventListener('keyup', modal);
  pressBackKey();
  document.removeEventListener('keyup', modal);
  expect(heard).toEqual([]);
});

describe('an Escape that drops a half-written word', () => {
  const field = document.createElement('input');
  const modal = () => void heard.push('modal');
  const fire = (name: 'keydown' | 'keyup', init: KeyboardEventInit = { key: 'Escape' }) =>
    field.dispatchEvent(new KeyboardEvent(name, { bubbles: true, ...init }));

  beforeEach(() => {
    document.body.append(field);
    // As text fields do. The press is still noticed, because the window hears it on the way down.
    field.addEventListener('keydown', (event) => event.stopPropagation());
    document.addEventListener('keyup', modal);
    listen('page', true);
  });
  afterEach(() => {
    field.remove();
    document.removeEventListener('keyup', modal);
  });

  it.each<KeyboardEventInit>([
    { key: 'Escape', isComposing: true },
    // Many who type a lot have made Caps Lock an Escape.
    { key: 'Process', code: 'CapsLock', isComposing: true },
    { key: 'Escape', keyCode: 229 },
  ])('is heard by nobody, and the next one by all: %o', (press) => {
    fire('keydown', press);
    // Held down, it goes on without a word to drop.
    fire('keydown', { key: 'Escape', code: 'Escape', repeat: true });
    fire('keyup');
    expect(heard).toEqual([]);

    fire('keydown');
    fire('keyup');
    expect(heard).toEqual(['modal', 'page']);
  });

  it('takes no later press with it when its release went to another window', () => {
    fire('keydown', { key: 'Escape', isComposing: true });
    // The composing press had no release, so its mark is still set until this call clears it.
    pressBackKey();
    expect(heard).toEqual(['modal', 'page']);
  });
});
