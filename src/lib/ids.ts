type Id = string | number | null;

/** One service writes an id as a number, the next as a text. An absent id equals none. */
export const isSameId = (one?: Id, other?: Id) => Boolean(one) && String(one) === String(other);
