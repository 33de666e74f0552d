import type { PostComment } from '#/api/comments';

export const PAGE_FAILED = '获取评论列表失败';

/** A page may bring what is listed already: a comment that was pinned, or has just been written. */
export const withPage = (listed: PostComment[], page: PostComment[]) => [
  ...listed,
  ...page.filter(({ id }) => !listed.some((comment) => comment.id === id)),
];
