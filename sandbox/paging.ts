import type { PageResult } from '#/api/calls';

type Count = number | string;

/** One page of a list; pages count from 1. */
export function pageOf<Item>(all: Item[], page: Count = 1, size: Count = 20): PageResult<Item> {
  const end = Number(page) * Number(size);
  return { records: all.slice(end - Number(size), end), hasNext: all.length > end };
}
