import { defaultAvatar } from '#/api/constants';
import { FollowStatus, LiveStatus, VisibilityState } from '#/api/postCodes';
import type { CommunityPost, CommunityPostItem, CommunityUser } from '#/api/posts';
import { copyOf } from './postCopy';

/** A record that a card can be drawn of. */
export interface FeedRecord extends CommunityPostItem {
  post: CommunityPost;
  user: CommunityUser;
}

/** A record is filled in once, so that its card is not drawn again with every page. */
const filledIn = new WeakMap<CommunityPostItem, FeedRecord>();

function fillIn({ user, live, comment }: CommunityPostItem, post: CommunityPost): FeedRecord {
  // Its card may be drawn much later, and is to know of the likes given meanwhile.
  copyOf(post);
  return {
    user: {
      userId: 'default',
      nickname: '用户',
      avatar: defaultAvatar,
      userType: 0,
      followStatus: FollowStatus.UNFOLLOWED,
      ...user,
    },
    live: { liveStatus: LiveStatus.NOT_LIVE, ...live },
    post,
    comment,
  };
}

/**
 * Fills in what the server left out of author and room; what it sent stands, even a null.
 * `post` and `comment` stay the same objects: the user's likes are kept with them.
 */
export function normalisePosts(records?: (CommunityPostItem | null)[] | null): FeedRecord[] {
  if (!Array.isArray(records)) return [];
  return records.flatMap((record) => {
    if (!record?.post) return [];
    const filled = filledIn.get(record) ?? fillIn(record, record.post);
    filledIn.set(record, filled);
    return filled;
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
