import { afterEach, expect, it } from 'vitest';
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
  listen('badge', false);
  pressBackKey();
  expect(heard).toEqual(['badge', 'sheet']);

  heard = [];
  closeSheet();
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

it('leaves the key to an open modal, and Escape to an input method', () => {
  listen('page', true);
  const modal = (event: Event) => event.stopPropagation();
  document.addEventListener('keyup', modal);
  pressBackKey();
  document.removeEventListener('keyup', modal);
  expect(heard).toEqual([]);

  const composing = new KeyboardEvent('keydown', { key: 'Escape', bubbles: true });
  Object.defineProperty(composing, 'isComposing', { value: true });
  document.dispatchEvent(composing);
  pressBackKey();
  expect(heard).toEqual([]);
  pressBackKey();
  expect(heard).toEqual(['page']);
});
