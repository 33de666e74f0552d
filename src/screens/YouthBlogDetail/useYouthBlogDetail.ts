import { useMemo } from 'react';
import type { Id } from '#/api/calls';
import { type CommunityUser, getPostDetail, type PostDetail } from '#/api/posts';
import { useLoaded } from '#/ui/hooks/useLoaded';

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

/** A post by its id; empty until it is there. */
export function useYouthBlogDetail(postId: Id) {
  const { content, hasFailed, load } = useLoaded(() => getPostDetail(postId), { about: [postId] });
  // Another record would take back the user's own like.
  const detail = useMemo(() => read(content ?? {}), [content]);
  return { ...detail, hasFailed: hasFailed || content === null, load };
}
