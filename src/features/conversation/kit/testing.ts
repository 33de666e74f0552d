import { act } from 'react';

/** The one text field that is drawn. */
export const field = () => document.querySelector<HTMLInputElement>('textarea,input')!;

export function type(text: string) {
  // React hears only of a value that was set behind its back.
  Object.getOwnPropertyDescriptor(Object.getPrototypeOf(field()), 'value')?.set?.call(
    field(),
    text,
  );
  act(() => void field().dispatchEvent(new Event('input', { bubbles: true })));
}
