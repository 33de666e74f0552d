/** Of every card, face or back. */
export const width = 300;
export const height = 480;
