import { PostType } from '#/api/postCodes';

/** The `type` with which the editor is opened. */
export const NAVIGATION_TYPES = {
  TREE_HOLE: PostType.ANONYMOUS,
  ASK: PostType.QUESTION,
  UPDATES: PostType.DYNAMIC,
} as const;
