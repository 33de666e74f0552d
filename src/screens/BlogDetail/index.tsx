/*
 * Draws a post's page. The post and its comments are loaded side by side by two hooks, and what
 * they return is handed down to the cards, the comment list and the bars. One composer and one
 * action panel, mounted at the end of the tree, serve the post as well as its comments, so
 * whatever they act on must be passed along each time they are opened. The post decides what is
 * drawn: a deleted one leaves a notice, and until it has come a loading or error state stands for
 * the whole page.
 */
import { useEffect } from 'react';
import { StatusBar, StyleSheet, View } from 'react-native';
import { reportBuryingPoint } from '#/analytics';
import { PostType } from '#/api/postCodes';
import { COMMENTS_CLOSED, checkBlack } from '#/features/community/checkBlack';
import { CommentIpt } from '#/features/community/composer/CommentIpt';
import { useCommonDrawer } from '#/features/community/composer/useCommonDrawer';
import { size, windowSize } from '#/platform/windowSize';
import { hideLoading, showLoading } from '#/shell/loading';
import { EmptyContent } from '#/ui/EmptyContent';
import { FooterText } from '#/ui/FooterText';
import { NormalEmptyText } from '#/ui/NormalEmptyText';
import { PullRefreshScrollView } from '#/ui/PullRefreshScrollView';
import { CaptureKeys, ScreenshotView } from '#/ui/ScreenshotView';
import { ErrorState, Loading } from '#/ui/states';
import { day, space } from '#/ui/tokens';
import { ActionBar } from './ActionBar';
import { ActionCode, ActionType, type CommentActionRequest } from './actions/entries';
import { PanelDrawer } from './actions/PanelDrawer';
import { useActionPanel } from './actions/useActionPanel';
import { CommentBar } from './comments/CommentBar';
import { CommentList } from './comments/CommentList';
import { useFirstLevelCommonList } from './comments/useFirstLevelCommonList';
import { Nav } from './Nav';
import { type DetailParams, useDetailParams } from './params';
import { MainContent, MediaCard, PublishTime, Topic } from './post/body';
import { InquiryBar } from './post/InquiryBar';
import { UserInfoBar } from './post/UserInfoBar';
import { VotingCard } from './post/VotingCard';
import { useBlogDetail } from './useBlogDetail';
import { useLikeAndFavorite } from './useLikeAndFavorite';

/** A post with its comments. Opened again with other parameters, it starts afresh. */
export default function BlogDetail() {
  const params = useDetailParams();
  const { postId, fromType, topFirstLevelId, topSecondLevelId } = params;
  // The key joins all four parameters, so post 7 opened at its comments gives "7,comment,,". A
  // change in any of them makes React drop Detail with all its state and mount a new one, which is
  // why the code below can treat its parameters as fixed.
  return (
    <View style={styles.page}>
      <StatusBar barStyle="dark-content" />
      <Detail key={[postId, fromType, topFirstLevelId, topSecondLevelId].join()} {...params} />
    </View>
  );
}

function Detail({ postId, fromType, topFirstLevelId, topSecondLevelId }: DetailParams) {
  const detail = useBlogDetail({ postId });
  const { user, postType, isSelfPost, blogTitle, blogContent, blogImgUrls } = detail;
  const marks = useLikeAndFavorite(postId, detail.interactionData);
  const comments = useFirstLevelCommonList({ postId, topFirstLevelId, topSecondLevelId });
  const composer = useCommonDrawer();
  const panel = useActionPanel();
  // The picture card, the comment bar and the action bar all show this one number, so a comment
  // added or removed changes the three together.
  const commentCount = comments.userCommentCount;

  // On the first run the post has not come and userId is empty, so nothing is sent. It runs again
  // when the author's id arrives. postType and isSelfPost are read from the same answer as that
  // id, so they are already right by then and need not be dependencies.
  useEffect(() => {
    // The report names who sends it, and with that the author of one's own tree-hole post.
    const isSecret = isSelfPost && postType === PostType.ANONYMOUS;
    if (user.userId && !isSecret)
      reportBuryingPoint('post_detail_page_exposure', { post_id: postId, author_id: user.userId });
  }, [user.userId]);

  // The check is awaited first, and the composer stays shut unless it passes. No parentId is given
  // here, unlike in a reply, and unshiftLevelList goes along as the callback for the page's own
  // list.
  async function showCommonIpt() {
    if (await checkBlack({ userId: user.userId, laheiText: COMMENTS_CLOSED }))
      composer.commentVisibleChange(true, { postId, cb: comments.unshiftLevelList });
  }

  const openPostActions = () =>
    panel.actionPanelVisibleChange(true, {
      type: ActionType.MORE,
      postId,
      isSelfPost,
      blogImgUrls,
      blogTitle,
      blogContent,
    });

  // The request is spread after the page's own values, so its fields win where both name one.
  // deleteCb comes last and is added just for a first-level comment: with a secondCommentId the
  // condition yields false, which spreads to nothing, and whatever the request brought stays in
  // force.
  const openCommentActions = (request: CommentActionRequest) =>
    panel.actionPanelVisibleChange(true, {
      type: ActionType.COMMONT,
      postId,
      isSelfPost,
      ...request,
      ...(!request.secondCommentId && {
        // Takes the whole first-level entry out of the list held by this page, which would be
        // wrong for a mere reply under it.
        deleteCb: ({ commentId }) => comments.deleteLevleItem(commentId),
      }),
    });

  // Reply is handled here because it needs the composer, which the panel does not know. Every
  // other code goes to the panel's own handler.
  function onActionOption(code: ActionCode) {
    if (code !== ActionCode.Reply) return panel.onOption(code);
    // Read before the panel is told to close below, since these values belong to the opening that
    // is about to end.
    const { commentId, secondCommentId, replyName, replyCb } = panel.getParams() ?? {};
    // The innermost comment is the one answered: a long press on reply 9 under comment 5 gives 9,
    // and one on comment 5 itself, which has no secondCommentId, gives 5.
    const parentId = secondCommentId || commentId;
    composer.commentVisibleChange(true, { postId, parentId, replyName, cb: replyCb });
    panel.actionPanelVisibleChange(false);
  }

  // For the error state of the whole page, where neither the post nor its comments can be seen, so
  // both are asked for again. Passing true sets this call apart from the one for loading more,
  // which passes nothing.
  function loadAgain() {
    void comments.getCommonList(true);
    void detail.fetchDetail();
  }
  // Used by the comment list while the post is already on screen, so the post is left alone.
  // finally takes the loading overlay away whether the request succeeds or fails.
  function retry() {
    showLoading();
    void comments.getCommonList(true).finally(hideLoading);
  }

  // A deleted post has null as its content and one still awaited has undefined, so the two tests
  // cannot both hold. hasFailed is looked at just while there is no content, so the error state
  // does not cover a post that is there.
  if (detail.isDelete) return <Deleted />;
  if (detail.isPending)
    return (
      <>
        <Nav />
        {detail.hasFailed ? <ErrorState onRetry={loadAgain} /> : <Loading />}
      </>
    );
  // The comment bar reports its position to handleMeasure, which scrolls through the ref set here:
  // a y of 650 scrolls to 450, leaving 200 above the bar, and a y below 200 does not scroll at
  // all. The action bar and both drawers stand outside the scroll view, so they neither scroll nor
  // belong to the captured part.
  return (
    <>
      <Nav onMore={openPostActions} />
      <PullRefreshScrollView
        ref={detail.scrollViewRef}
        enableRefresh={false}
        onLoadMore={() => comments.getCommonList()}
      >
        <ScreenshotView captureKey={CaptureKeys.BlogDetail} style={styles.captured}>
          <View style={styles.post}>
            <UserInfoBar
              user={user}
              postType={postType}
              isSelfPost={isSelfPost}
              blogVisible={detail.blogVisible}
            />
            <MainContent title={blogTitle} content={blogContent} />
            <Topic {...detail.topic} />
            <MediaCard
              imgs={blogImgUrls}
              {...marks}
              commentCount={commentCount}
              showCommonIpt={showCommonIpt}
            />
            <VotingCard {...detail.vote} postId={postId} />
            <InquiryBar {...detail.inquiryData} userId={user.userId} aiUser={user.aiUser} />
            <PublishTime time={detail.publishTime} />
          </View>
          <CommentBar
            commentCount={commentCount}
            avatar={detail.loginUserInfo.avatar}
            fromType={fromType}
            showCommonIpt={showCommonIpt}
            distanceChange={detail.handleMeasure}
          />
          <CommentList
            user={user}
            postType={postType}
            comments={comments.levelList}
            loadError={comments.loadError}
            requestId={comments.requestId}
            onRetry={retry}
            onLongPressCommon={openCommentActions}
            commentVisibleChange={composer.commentVisibleChange}
            addUserCommentCount={comments.addUserCommentCount}
            reduceUserCommentCount={comments.reduceUserCommentCount}
          />
          {comments.levelList.length > 0 && (
            <FooterText
              isTop
              loading={comments.loading}
              hasMore={comments.hasMore}
              textStyle={styles.footer}
            />
          )}
        </ScreenshotView>
      </PullRefreshScrollView>
      <ActionBar
        postType={postType}
        {...marks}
        commentCount={commentCount}
        showCommonIpt={showCommonIpt}
      />
      <PanelDrawer
        isVisible={panel.actionPanelVisible}
        actionList={panel.actionList}
        onClose={panel.actionPanelVisibleChange}
        onOptionPress={onActionOption}
      />
      <CommentIpt
        visible={composer.commentVisible}
        visibleChange={composer.commentVisibleChange}
        replyName={composer.replyName}
        onSend={composer.onSendComment}
      />
    </>
  );
}

/**
 * Nav gets no onMore here, as there is no post left to act on. The notice starts a third of the
 * way down the window, at 300 of a height of 900.
 */
const Deleted = () => (
  <>
    <Nav />
    <View style={[styles.deleted, { top: windowSize.height / 3 }]}>
      <EmptyContent>
        <NormalEmptyText text="内容已删除，去逛逛别的吧～" />
      </EmptyContent>
    </View>
  </>
);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: day.card },
  captured: { backgroundColor: day.card },
  post: {
    gap: space.gap,
    paddingTop: size(4),
    paddingBottom: space.margin,
    paddingHorizontal: space.margin,
    borderBottomWidth: size(8),
    borderColor: day.page,
  },
  footer: { color: day.second },
  deleted: { position: 'absolute', left: 0, right: 0 },
});
