import { defaultAvatar } from '#/api/constants';
import { FollowStatus, LiveStatus, VisibilityState } from '#/api/postCodes';
import type { CommunityPost, CommunityPostItem, CommunityUser } from '#/api/posts';

/** A record that a card can be drawn of. */
export interface FeedRecord extends CommunityPostItem {
  post: CommunityPost;
  user: CommunityUser;
}

/**
 * Fills in what the server left out of author and room; what it sent stands, even a null.
 * `post` and `comment` stay the same objects: the user's likes are kept with them.
 */
export function normalisePosts(records?: (CommunityPostItem | null)[] | null): FeedRecord[] {
  if (!Array.isArray(records)) return [];
  return records.flatMap((record) => {
    if (!record?.post) return [];
    const user = {
      userId: 'default',
      nickname: '用户',
      avatar: defaultAvatar,
      userType: 0,
      followStatus: FollowStatus.UNFOLLOWED,
      ...record.user,
    };
    const live = { liveStatus: LiveStatus.NOT_LIVE, ...record.live };
    return { user, live, post: record.post, comment: record.comment };
  });
}

const visibilityTexts: Record<number, string> = {
  [VisibilityState.PUBLIC]: '公开可见',
  [VisibilityState.FANS_ONLY]: '仅粉丝可见',
  [VisibilityState.PRIVATE]: '仅自己可见',
};

export const visibilityText = (visibility?: number | null) =>
  visibilityTexts[visibility ?? 0] ?? '未知';

/** A topic's title as it is shown beside the topic sign. */
export const topicText = (topicTitle?: string | null) => topicTitle?.replace(/^#/, '') ?? '';
