import {
  addBackKeyListener,
  askBackKeyListeners,
  type BackKeyListener,
  type BackKeyRank,
} from './backKeyListeners';

export const onBackKey = (listener: BackKeyListener, rank: BackKeyRank = 'page') =>
  addBackKeyListener(listener, rank);

/** On the event's way down: text fields stop a `keydown`, and open modals hear a `keyup` themselves. */
const hearFirst = (name: 'keydown' | 'keyup', hear: (event: KeyboardEvent) => void) =>
  globalThis.addEventListener?.(name, hear, true);

// Escape also drops a half-written word of an input method. Only its press tells so: some browsers
// name the key "Process" then, as they do any that an input method takes, and Safari gives no other
// sign than the code 229. Held down, the key goes on as a plain one.
let choosingText = false;
hearFirst('keydown', ({ key, keyCode, isComposing, repeat }) => {
  if (repeat || (key !== 'Escape' && key !== 'Process')) return;
  choosingText = isComposing || keyCode === 229;
});
hearFirst('keyup', (event) => {
  if (event.key !== 'Escape') return;
  if (choosingText) event.stopImmediatePropagation();
  choosingText = false;
});

// Escape is the back key, at its release: so an open <Modal>, which listens on the document,
// hears it earlier and keeps it to itself.
globalThis.addEventListener?.('keyup', (event) => {
  if (event.key === 'Escape') askBackKeyListeners();
});

/** Presses the back key of the phone that this page plays. */
export const pressBackKey = () => {
  // The release of an earlier Escape may have gone to another window.
  choosingText = false;
  document.dispatchEvent(new KeyboardEvent('keyup', { key: 'Escape', bubbles: true }));
};
