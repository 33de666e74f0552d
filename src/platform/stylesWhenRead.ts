/** A phone keeps its styles as they are. */
export {};
