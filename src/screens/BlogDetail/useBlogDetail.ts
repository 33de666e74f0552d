import { useEffect, useRef, useState } from 'react';
import type { Id } from '#/api/calls';
import {
  FollowStatus,
  InquiryType,
  LiveStatus,
  PostType,
  UserType,
  VisibilityState,
} from '#/api/postCodes';
import { type CommunityUser, getPostDetail, type PostDetail } from '#/api/posts';
import { isMe } from '#/session/user';
import { hideLoading } from '#/shell/loading';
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

/** One post, taken apart for the page. It is empty until it is there, and when it does not come. */
export function useBlogDetail({ postId = 0 }: { postId?: Id }) {
  // Followed already, so that no button shows before the author is known.
  const [detail, setDetail] = useState(() =>
    read({ user: { ...nobody, followStatus: FollowStatus.FOLLOWED } }),
  );
  const [isDelete, setIsDelete] = useState(false);
  const [hasFailed, setHasFailed] = useState(false);
  const scrollViewRef = useRef<PullRefreshHandle>(null);

  async function fetchDetail() {
    setHasFailed(false);
    try {
      const { content } = await getPostDetail(postId);
      if (!content || content.post?.isDelete) setIsDelete(true);
      else setDetail(read(content));
    } catch {
      setHasFailed(true);
    } finally {
      hideLoading();
    }
  }
  useEffect(() => {
    void fetchDetail();
  }, [postId]);

  function handleMeasure(y: number) {
    if (y >= HEADROOM) scrollViewRef.current?.scrollToPosition(y - HEADROOM);
  }

  return { ...detail, isDelete, hasFailed, scrollViewRef, fetchDetail, handleMeasure };
}
