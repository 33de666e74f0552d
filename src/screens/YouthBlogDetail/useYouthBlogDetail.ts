import { useReducer, useState } from 'react';
import type { Id } from '#/api/calls';
import { type CommunityUser, getPostDetail, type PostDetail } from '#/api/posts';
import { logger } from '#/shell/logger';
import { useAskingEffect } from '#/ui/hooks/useAskingEffect';

const nobody: CommunityUser = { userId: 0, nickname: '', avatar: '' };

function read({ user, post, interactionStatus }: PostDetail) {
  return {
    user: user ?? nobody,
    blogTitle: post?.title ?? '',
    blogContent: post?.content ?? '',
    topic: { topicId: post?.topicId ?? 0, topicTitle: post?.topicTitle ?? '' },
    blogImgUrls: post?.imageUrls ?? [],
    publishTime: post?.time ?? '',
    /** Likes: youth mode knows no favourites. */
    interactionData: {
      favoriteCount: interactionStatus?.likes ?? 0,
      isFavorite: Boolean(interactionStatus?.isLike),
    },
    isDelete: post?.isDelete ?? false,
  };
}

/** A post by its id; empty until it is there, and when it does not come. */
export function useYouthBlogDetail(postId: Id) {
  const [detail, setDetail] = useState(() => read({}));
  const [hasFailed, setHasFailed] = useState(false);
  const [tries, tryAgain] = useReducer((count: number) => count + 1, 0);
  useAskingEffect(
    (isCurrent) => {
      setHasFailed(false);
      getPostDetail(postId).then(
        ({ success, content }) => isCurrent() && success && setDetail(read(content ?? {})),
        (error) => {
          logger.error('useYouthBlogDetail', error);
          if (isCurrent()) setHasFailed(true);
        },
      );
    },
    [postId, tries],
  );
  return { ...detail, retry: hasFailed ? tryAgain : undefined };
}
