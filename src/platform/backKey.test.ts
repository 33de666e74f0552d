import { afterEach, expect, it } from 'vitest';
import { onBackKey } from './backKey';
import { pressBackKey } from './backKey.web';

let heard: string[] = [];
let removers: (() => void)[] = [];
const listen = (name: string, takes: boolean) => {
  const remove = onBackKey(() => {
    heard.push(name);
    return takes;
  });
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
