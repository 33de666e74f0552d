import {
  addBackKeyListener,
  askBackKeyListeners,
  type BackKeyListener,
  type BackKeyRank,
} from './backKeyListeners';

export const onBackKey = (listener: BackKeyListener, rank: BackKeyRank = 'page') =>
  addBackKeyListener(listener, rank);

// Escape also ends the choice of a Chinese input method; that one belongs to the text field.
let choosingText = false;
globalThis.addEventListener?.('keydown', (event) => {
  if (event.key === 'Escape') choosingText = event.isComposing;
});

// Escape is the back key, at its release: so an open <Modal>, which listens on the document,
// hears it earlier and keeps it to itself.
globalThis.addEventListener?.('keyup', (event) => {
  if (event.key !== 'Escape') return;
  if (!choosingText) askBackKeyListeners();
  choosingText = false;
});

/** Presses the back key of the phone that this page plays. */
export const pressBackKey = () => {
  document.dispatchEvent(new KeyboardEvent('keyup', { key: 'Escape', bubbles: true }));
};
