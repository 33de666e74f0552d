type Listener = () => boolean | undefined;

const listeners: Listener[] = [];

export function onBackKey(listener: Listener): () => void {
  // A wrapper of its own, so that one function may listen twice and each remover takes off its own.
  const own: Listener = () => listener();
  listeners.push(own);
  return () => {
    const index = listeners.indexOf(own);
    if (index >= 0) listeners.splice(index, 1);
  };
}

// Escape also ends the choice of a Chinese input method; that one belongs to the text field.
let choosingText = false;
globalThis.addEventListener?.('keydown', (event) => {
  if (event.key === 'Escape') choosingText = event.isComposing;
});

// Escape is the back key, at its release: so an open <Modal>, which listens on the document,
// hears it earlier and keeps it to itself.
globalThis.addEventListener?.('keyup', (event) => {
  if (event.key !== 'Escape') return;
  if (!choosingText) [...listeners].reverse().some((listener) => listener() === true);
  choosingText = false;
});

/** Presses the back key of the phone that this page plays. */
export const pressBackKey = () => {
  document.dispatchEvent(new KeyboardEvent('keyup', { key: 'Escape', bubbles: true }));
};
