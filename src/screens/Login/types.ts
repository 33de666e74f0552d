/**
 * Whether the carrier knows this phone's number. `silent`: it could not be asked, which Android
 * says only when the number is needed.
 */
export type PhoneLookup = 'asking' | 'found' | 'failed' | 'silent';

/** Runs the action at once, or after the person has agreed to the agreements. */
export type Gate = (action: () => void) => void;

/** A double tap starts one login. */
export type StartLogin = (login: () => Promise<void>) => void;
