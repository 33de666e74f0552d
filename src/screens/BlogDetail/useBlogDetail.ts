import { useMemo, useRef } from 'react';
import type { Id } from '#/api/calls';
import { InquiryType, LiveStatus, PostType, UserType, VisibilityState } from '#/api/postCodes';
import { type CommunityUser, getPostDetail, type PostDetail } from '#/api/posts';
import { isMe } from '#/session/user';
import { hideLoading } from '#/shell/loading';
import { useLoaded } from '#/ui/hooks/useLoaded';
import type { PullRefreshHandle } from '#/ui/PullRefreshScrollView';

/** What is scrolled to comes to stand so far below the top of the screen. */
const HEADROOM = 200;

const nobody: CommunityUser = { userId: '', nickname: '', avatar: '', userType: UserType.REGULAR };

function read({ user, live, loginUser, post, vote, interactionStatus }: PostDetail) {
  return {
    user: { userId: '', ...user, liveStatus: live?.liveStatus ?? LiveStatus.NOT_LIVE },
    postType: post?.postType ?? PostType.ANONYMOUS,
    isSelfPost: isMe(user?.userId),
    loginUserInfo: loginUser ?? nobody,
    blogTitle: post?.title ?? '',
    blogContent: post?.content ?? '',
    topic: { topicId: post?.topicId ?? '', topicTitle: post?.topicTitle ?? '' },
    blogImgUrls: post?.imageUrls ?? [],
    publishTime: post?.time ?? '',
    vote: vote ?? {},
    inquiryData: {
      label: post?.consultType ?? InquiryType.DEFAULT,
      labelName: post?.consultName ?? '',
      labelPic: post?.consultPic ?? '',
    },
    interactionData: interactionStatus ?? {},
    blogVisible: post?.visibility ?? VisibilityState.PUBLIC,
  };
}

/** Nothing when the post is gone, which a refusal says too. */
const askFor = (postId: Id) =>
  getPostDetail(postId)
    .then(({ content }) => ({ content: content?.post?.isDelete ? null : content }))
    .finally(hideLoading);

/** One post, taken apart for the page. It is empty while `isPending`, and when it does not come. */
export function useBlogDetail({ postId = 0 }: { postId?: Id }) {
  const { content, hasFailed, load } = useLoaded(() => askFor(postId));
  const detail = useMemo(() => read(content ?? {}), [content]);
  const scrollViewRef = useRef<PullRefreshHandle>(null);

  function handleMeasure(y: number) {
    if (y >= HEADROOM) scrollViewRef.current?.scrollToPosition(y - HEADROOM);
  }

  return {
    ...detail,
    isPending: content === undefined,
    isDelete: content === null,
    hasFailed,
    scrollViewRef,
    fetchDetail: load,
    handleMeasure,
  };
}
