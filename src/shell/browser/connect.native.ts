import type { Connection } from './connect';

/** A real phone is driven by hand. */
export const connectPhone = (_connection: Connection) => {};
