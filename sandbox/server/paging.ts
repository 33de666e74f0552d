import type { PageResult } from '#/api/calls';

type Count = number | string;

/** One page of a list; pages count from 1. */
export function pageOf<Item>(all: Item[], page: Count = 1, size: Count = 20): PageResult<Item> {
  const end = Number(page) * Number(size);
  return { records: all.slice(end - Number(size), end), hasNext: all.length > end };
}

/** The same for the lists that are asked for by `pageNum` and tell how many pages they have. */
export function numberedPage<Item>(all: Item[], query: { pageNum?: Count; pageSize?: Count }) {
  const pageNum = Number(query.pageNum) || 1;
  const pageSize = Number(query.pageSize) || 10;
  const rows = pageOf(all, pageNum, pageSize).records;
  return { rows, pageNum, pageSize, maxPageNum: Math.ceil(all.length / pageSize) };
}
