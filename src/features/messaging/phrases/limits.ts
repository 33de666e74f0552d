export const MOST_PHRASES = 10;

/** Of a phrase, and of the greeting. */
export const MOST_CHARACTERS = 500;
