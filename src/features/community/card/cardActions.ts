/*
 * Makes the handlers for one card from its record. Opening the post and opening its comments both
 * run through `navigateToBlogDetail`, and both send a report after it. Likes and favourites go to
 * the copy from `copyOf`, and the picture viewer is given the same toggles, so card and viewer act
 * on one state.
 */
import type { Id } from '#/api/calls';
import { ImageUtils } from '#/features/viewer/imageUtils';
import { rememberPage } from '#/navigation/rememberPage';
import { NavigationService } from '#/navigation/service';
import { COMMENTS_CLOSED, checkBlack } from '../checkBlack';
import { openAuthor } from '../openAuthor';
import { copyOf } from '../postCopy';
import type { FeedRecord } from '../records';
import { reportPost } from './reportPost';

/** What the taps on a card do. `onOpened` follows every opening of the post. */
export function cardActions(record: FeedRecord, scene: string, onOpened?: () => void) {
  const { user, comment } = record;
  const { postId } = record.post;
  const copy = copyOf(record.post);

  function navigateToBlogDetail(params: object) {
    NavigationService.navigate('BlogDetail', { postId, ...params });
    onOpened?.();
  }

  function openPost() {
    navigateToBlogDetail({ fromType: '' });
    reportPost(record.post, 'post_card_click', { user_id: user.userId, enter_from: scene });
  }

  function openComments(topFirstLevelId?: Id) {
    navigateToBlogDetail({ topFirstLevelId, topSecondLevelId: 0, fromType: 'comment' });
    reportPost(record.post, 'post_card_comment_click', {
      first_level_id: topFirstLevelId,
      second_level_id: 0,
    });
  }

  async function handleMessagePress() {
    // Has to be taken before the wait, while the tapped card's page is still in front.
    const isSamePage = rememberPage();
    const mayComment = await checkBlack({ userId: user.userId, laheiText: COMMENTS_CLOSED });
    // `checkBlack` remembers the page anew when it runs again after an unblock; this test compares
    // with the page of the tap itself.
    if (mayComment && isSamePage()) openComments(comment?.id);
  }

  const handleUserPress = () => openAuthor(user);

  /** Both reject when nothing came of them, which the picture viewer needs to know. */
  const handleLikePress = () => copy.toggle('like');
  const handleFavoritePress = () => copy.toggle('favorite');

  function handleImagePress(initialIndex: number) {
    // Read at the moment of the tap, not when the handlers were made, so the viewer starts from
    // the counts and marks the copy holds by then.
    const { imageUrls, favorites, comments, likes, isFavorite, isLike } = copy.read();
    ImageUtils.bigImage({
      images: imageUrls ?? [],
      initialIndex,
      enableLongPress: true,
      showFooter: true,
      footerProps: {
        favorites,
        comments,
        likes,
        isFavorite: isFavorite === 1,
        isLiked: isLike === 1,
        onFavoritePress: handleFavoritePress,
        onLikePress: handleLikePress,
        // Without a comment on the card the first-level id is 0 here, while `handleMessagePress`
        // passes undefined.
        onCommentPress: () => openComments(comment?.id ?? 0),
      },
    });
  }

  return {
    openPost,
    handleMessagePress,
    handleUserPress,
    handleLikePress,
    handleFavoritePress,
    handleImagePress,
  };
}
