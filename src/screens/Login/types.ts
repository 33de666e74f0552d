/** Whether the carrier knows this phone's number. Android does not say that it could not be asked. */
export type PhoneLookup = 'asking' | 'found' | 'failed';

/** Runs the action at once, or after the person has agreed to the agreements. */
export type Gate = (action: () => void) => void;

/** A double tap starts one login. */
export type StartLogin = (login: () => Promise<void>) => void;
