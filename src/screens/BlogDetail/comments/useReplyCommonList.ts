/*
 * Keeps the replies of one comment and fetches further pages of them. An effect derives the paging
 * cursor from the list after each change, and the next load sends it. Replies the user adds or
 * removes change the list at once and tell the page to adjust its total, without asking the
 * server.
 */
import { useEffect, useRef, useState } from 'react';
import type { Id } from '#/api/calls';
import { commentSecondLevel, type PostComment } from '#/api/comments';
import { showToast } from '#/shell/toast';
import { useOneAtATime } from '#/ui/hooks/useOneAtATime';
import { PAGE_FAILED, withPage } from './paging';

interface Surroundings {
  postId: Id;
  requestId: string;
  onAdd: () => void;
  onReduce: () => void;
}

/** The replies under one comment: those that came with it, further pages, and the user's own. */
export function useReplyCommonList(
  { id: firstCommentId, secondLevels, secondRemainNum }: PostComment,
  { postId, requestId, onAdd, onReduce }: Surroundings,
) {
  const [commonList, setCommonList] = useState(secondLevels ?? []);
  const [unReadCommonCount, setUnread] = useState(secondRemainNum ?? 0);
  const [loading, setLoading] = useState(false);
  // Stays true until a page says otherwise; an answer without haveNextPage counts as having more.
  const hasMore = useRef(true);
  const cursor = useRef<Record<'lastCommentId' | 'topSecondLevelId', Id>>({
    lastCommentId: 0,
    topSecondLevelId: 0,
  }).current;
  const alone = useOneAtATime();

  useEffect(() => {
    // New replies from the comment replace the list, pages loaded since included; an empty
    // delivery leaves it alone.
    if (secondLevels?.length) setCommonList(secondLevels);
  }, [secondLevels]);
  useEffect(() => setUnread(secondRemainNum ?? 0), [secondRemainNum]);

  // A reply that comes alone may be a pinned one from anywhere in the thread: it is no cursor.
  useEffect(() => {
    // The user's own replies are left out, as they do not stand in the server's order. A delivered
    // [5] sets topSecondLevelId to 5 and leaves lastCommentId at 0; once it is [5, 6, 7],
    // lastCommentId becomes 7 and the other stays 5.
    const delivered = commonList.filter(({ manuallyAdd }) => !manuallyAdd);
    const lastId = delivered.at(-1)?.id ?? 0;
    if (delivered.length > 1) cursor.lastCommentId = lastId;
    else cursor.topSecondLevelId = lastId;
  }, [commonList]);

  async function load() {
    if (!hasMore.current) return;
    setLoading(true);
    try {
      const query = { postId, pageSize: 5, firstCommentId, ...cursor, requestId };
      const { success, content } = await commentSecondLevel(query);
      if (!success) return;
      hasMore.current = content?.haveNextPage ?? true;
      // The count is not lowered page by page. Zero at the end is what removes the button for
      // more.
      if (!hasMore.current) setUnread(0);
      setCommonList((listed) => withPage(listed, content?.secondLevels ?? []));
    } catch {
      showToast(PAGE_FAILED);
    } finally {
      setLoading(false);
    }
  }

  function unshiftcommonItem(reply?: PostComment) {
    if (!reply) return;
    setCommonList((listed) => withPage([reply], listed));
    onAdd();
  }

  // Any copy of the reply is taken out first, so it is never listed twice. With [1, 2, 3], a reply
  // 9 to 2 gives [1, 2, 9, 3].
  function insertCommentItem(reply: PostComment, answeredId?: Id) {
    setCommonList((listed) =>
      listed
        .filter(({ id }) => id !== reply.id)
        .flatMap((other) => (other.id === answeredId ? [other, reply] : [other])),
    );
    onAdd();
  }

  function deleteLevleItem(replyId: Id) {
    setCommonList((listed) => listed.filter(({ id }) => id !== replyId));
    onReduce();
  }

  return {
    commonList,
    unReadCommonCount,
    loading,
    // The guard keeps two loads from running with the same cursor.
    loadMoreCommonList: () => alone(load),
    unshiftcommonItem,
    insertCommentItem,
    deleteLevleItem,
  };
}
