/** The codes in which the community service describes posts and people. */

export const PostType = {
  /** In the tree hole, under an alias. */
  ANONYMOUS: 1,
  /** Asks for help with a reading. */
  QUESTION: 2,
  DYNAMIC: 3,
} as const;

export const UserType = { REGULAR: 1, CONSULTANT: 2 } as const;

export const LiveStatus = { NOT_LIVE: 0, LIVE: 1, ENDED: 2 } as const;

export const FollowStatus = {
  UNFOLLOWED: 0,
  FOLLOWED: 1,
  MUTUAL_FOLLOW: 2,
  CANNOT_FOLLOW: 10,
} as const;

export const VoteState = { VOTED: 1, NOT_VOTED: 2 } as const;

export const VisibilityState = { PUBLIC: 1, FANS_ONLY: 2, PRIVATE: 3 } as const;

export const InteractionState = { NOT_LIKED: 0, LIKED: 1, NOT_FAVORITED: 0, FAVORITED: 1 } as const;

/** Where the label under a post leads. */
export const InquiryType = {
  DEFAULT: 0,
  TAROT: 1,
  ASTROLABE: 2,
  COMBIN: 3,
  BIRTH: 4,
  ZIWEI: 5,
  CONSULTANT: 10,
} as const;

/** How far a released post has come. */
export const PublishState = { UPLOADING: 1, PUBLISHED: 2, REJECTED: 3, GONE: 4 } as const;

export const PostListType = { SQUARE: 1, FOLLOWING: 2, TOPIC: 3, TREE_HOLE: 4, HELP: 5 } as const;

export const RankType = { HOTTEST: 1, NEWEST: 2 } as const;

/** The three lists of messages. */
export const MessageType = { LIKES: 1, FOLLOWS: 3, COMMENTS: 4 } as const;

export const ActionType = { LIKE: 1, FAVORITE: 2, FOLLOW: 3, COMMENT: 4 } as const;

/** What of the user's it was done to. */
export const ProductType = { POST: 1, COMMENT: 2 } as const;

/** The `FollowStatus` that only messages know: they follow the user, who does not follow back. */
export const FOLLOWS_ME = 3;
