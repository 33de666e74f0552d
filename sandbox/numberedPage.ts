import type { Call } from './area';

/** The page of a list that `pageNum` and `pageSize` ask for. */
export function numberedPage<Row>(all: Row[], query: Call['query']) {
  const pageNum = Math.max(1, Number(query.pageNum) || 1);
  const pageSize = Math.max(1, Number(query.pageSize) || 10);
  const rows = all.slice((pageNum - 1) * pageSize, pageNum * pageSize);
  return { rows, pageNum, pageSize, maxPageNum: Math.ceil(all.length / pageSize) };
}
