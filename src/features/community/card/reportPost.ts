import { reportBuryingPoint } from '#/analytics';
import { PostType } from '#/api/postCodes';
import type { CommunityPost } from '#/api/posts';

/** Reports name the user who sends them, so one's own tree-hole post stays out of them. */
export function reportPost({ postId, type, isOwn }: CommunityPost, event: string, details: object) {
  if (type === PostType.ANONYMOUS && isOwn === 1) return;
  reportBuryingPoint(event, { post_id: postId, ...details });
}
