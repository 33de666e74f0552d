import { useEffect, useRef, useState } from 'react';
import type { Id } from '#/api/calls';
import { commentCount, commentFirstLevel, type PostComment } from '#/api/comments';
import { getTokenInfo } from '#/session/tokenInfo';
import { showToast } from '#/shell/toast';
import { useOneAtATime } from '#/ui/hooks/useOneAtATime';
import type { DetailParams } from '../params';
import { PAGE_FAILED, withPage } from './paging';

const start = { lastCommentId: 0 as Id, lastLikeCount: -1 };

/** A post's first-level comments, page by page, and the count of all its comments. */
export function useFirstLevelCommonList(wanted: Omit<DetailParams, 'fromType'>) {
  const [levelList, setLevelList] = useState<PostComment[]>([]);
  const [userCommentCount, setCount] = useState(0);
  const [hasMore, setHasMore] = useState(true);
  const [loading, setLoading] = useState(false);
  const [loadError, setLoadError] = useState(false);
  const [lacksFirst, setLacksFirst] = useState(false);
  const [requestId, setRequestId] = useState('');
  const listing = useRef({
    requestId: '',
    cursor: start,
    written: 0,
    /** Not known before the first page has come. */
    hasMore: undefined as boolean | undefined,
  }).current;
  const alone = useOneAtATime();

  useEffect(() => {
    const last = levelList.at(-1);
    if (last) listing.cursor = { lastCommentId: last.id, lastLikeCount: last.likes ?? 0 };
  }, [levelList]);

  async function load(reload: boolean) {
    if (reload) {
      listing.requestId = `${getTokenInfo().userId ?? ''}${Date.now()}`;
      listing.cursor = start;
      listing.hasMore = undefined;
      setRequestId(listing.requestId);
    }
    if (listing.hasMore === false) return;
    const writtenBefore = listing.written;
    setLoading(true);
    try {
      const { success, content } = await commentFirstLevel({
        ...wanted,
        pageSize: 10,
        ...listing.cursor,
        requestId: listing.requestId,
      });
      if (!success) return;
      const records = content?.records ?? [];
      listing.hasMore = content?.haveNextPage ?? true;
      setHasMore(listing.hasMore);
      setLoadError(false);
      if (reload) setCount((content?.commentCount ?? 0) + listing.written - writtenBefore);
      // What the user has written before the first page came stays on top.
      const stays = ({ manuallyAdd }: PostComment) => !reload || manuallyAdd;
      if (records.length) setLevelList((listed) => withPage(listed.filter(stays), records));
    } catch {
      showToast(PAGE_FAILED);
      if (reload) setLoadError(true);
    } finally {
      setLoading(false);
      setLacksFirst(listing.hasMore === undefined);
    }
  }

  /** The next page, or the first of a new listing. Dropped while another is on its way. */
  const getCommonList = (reload = false) =>
    alone(() => load(reload || listing.hasMore === undefined));
  useEffect(() => {
    void getCommonList();
  }, []);

  // Only an empty list offers to try again, and the user has just written the first comment in it.
  const isCutOff = lacksFirst && levelList.length > 0;
  useEffect(() => {
    if (isCutOff) void getCommonList();
  }, [isCutOff]);

  const addUserCommentCount = () => setCount((count) => count + 1);
  const reduceUserCommentCount = () => setCount((count) => count - 1);

  function unshiftLevelList(comment: PostComment) {
    listing.written += 1;
    setLevelList((listed) => withPage([comment], listed));
    addUserCommentCount();
  }

  /** Its replies go with it, and only the server knows how many those were. */
  async function deleteLevleItem(commentId: Id) {
    setLevelList((listed) => listed.filter(({ id }) => id !== commentId));
    try {
      const { success, content } = await commentCount(wanted.postId);
      if (success) setCount(content?.commentCount ?? 0);
    } catch {
      showToast('评论数失败');
    }
  }

  return {
    levelList,
    userCommentCount,
    hasMore,
    loading,
    loadError,
    requestId,
    getCommonList,
    unshiftLevelList,
    deleteLevleItem,
    addUserCommentCount,
    reduceUserCommentCount,
  };
}
