/*
 * Draws one post of the youth list as a card with author, topic, text, up to three pictures and a
 * like button. The card and its text open the detail page, while the pictures open the viewer.
 * `useLike` holds the count and state of the like, and both the footer and the viewer read them
 * from there, so a like given in one shows in the other once drawn again.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { defaultAvatar } from '#/api/constants';
import type { CommunityPost, CommunityPostItem } from '#/api/posts';
import { ExpandableText } from '#/features/community/ExpandableText';
import { PostPicture } from '#/features/community/PostPicture';
import { usePostCopy } from '#/features/community/postCopy';
import { useLike } from '#/features/community/useLike';
import { YouthPostFooter } from '#/features/community/YouthPostFooter';
import { ImageUtils } from '#/features/viewer/imageUtils';
import { ossImgSuffix } from '#/lib/pictures';
import { NavigationService } from '#/navigation/service';
import { size } from '#/platform/windowSize';
import { Avatar } from '#/ui/Avatar';
import { Card } from '#/ui/Card';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { fade } from '#/ui/tokens';

const SHOWN_PICTURES = 3;

/**
 * An item without a post or an author draws nothing. The check stands outside `Post` so that the
 * hooks in there run on every render and always have a record.
 */
export function YouthPostItem({ data: { post, user } }: { data: CommunityPostItem }) {
  return post && user ? <Post post={post} user={user} /> : null;
}

function Post({
  user,
  ...record
}: {
  post: CommunityPost;
  user: NonNullable<CommunityPostItem['user']>;
}) {
  // Everything below reads this copy and not the record handed in, so use `post` for new fields
  // too.
  const post = usePostCopy(record.post);
  const { postId, topicTitle } = post;
  const title = post.title ?? '';
  const content = post.content ?? '';
  // The record marks a like with the number 1; the comparison turns it into a boolean, and a
  // missing value counts as not liked.
  const { likes, isLiked, toggleLike } = useLike(postId, post, {
    likes: post.likes,
    isLiked: post.isLike === 1,
  });
  const open = () => NavigationService.navigate('YouthBlogDetail', { postId });

  // Passes all pictures, not just the three on the card, so `initialIndex` is a place in the full
  // list. The addresses go without the suffix that the card adds to its own.
  const openPictures = (initialIndex: number) =>
    ImageUtils.bigImage({
      images: post.imageUrls ?? [],
      initialIndex,
      enableLongPress: true,
      showFooter: true,
      footerProps: {
        favorites: post.favorites,
        comments: post.comments,
        likes,
        isFavorite: post.isFavorite === 1,
        isLiked,
        // Nothing is kept as a favourite in youth mode.
        onFavoritePress() {},
        onCommentPress: open,
        onLikePress: toggleLike,
      },
    });

  return (
    // Not a button itself: the buttons lie in it.
    <Touch role="article" onPress={open}>
      <Card style={styles.card}>
        <View style={styles.head}>
          <Avatar uri={user.avatar || defaultAvatar} name={user.nickname} size={32} round />
          <Text bold numberOfLines={1} style={styles.name}>
            {user.nickname}
          </Text>
          {topicTitle && (
            // Takes the touch from the card: youth mode has no pages for topics.
            <Pressable accessible={false} tabIndex={-1} style={styles.topic}>
              <Text size={12} tone="action" numberOfLines={1}>
                #{topicTitle.replace(/^#/, '')}
              </Text>
            </Pressable>
          )}
        </View>
        {title && (
          <Text size={16} bold numberOfLines={2} style={styles.part}>
            {title}
          </Text>
        )}
        {content.trim() && (
          <View style={styles.part}>
            <ExpandableText text={content} maxLines={title.trim() ? 3 : 4} onPress={open} />
          </View>
        )}
        <Pictures addresses={post.imageUrls ?? []} onPress={openPictures} />
        <YouthPostFooter favoriteCount={likes} isFavorite={isLiked} onLikePress={toggleLike} />
      </Card>
    </Touch>
  );
}

interface PicturesProps {
  addresses: string[];
  onPress: (place: number) => void;
}

/**
 * Always lays out three cells of equal width, so one picture takes a third of the row and not all
 * of it. With five pictures `hidden` is 2 and the third cell carries "+2"; with two it is -1, so
 * there is no badge and the third cell stays blank.
 */
function Pictures({ addresses, onPress }: PicturesProps) {
  if (!addresses.length) return null;
  const hidden = addresses.length - SHOWN_PICTURES;
  return (
    <View style={[styles.part, styles.pictures]}>
      {Array.from({ length: SHOWN_PICTURES }, (_, place) => {
        const address = addresses[place];
        // Holds the width of a cell without a picture; left out, the others would grow into its
        // room.
        if (!address) return <View key={place} style={styles.picture} />;
        return (
          <PostPicture
            key={place}
            uri={address + ossImgSuffix}
            label={`图片${place + 1}`}
            onPress={() => onPress(place)}
            style={styles.picture}
          >
            {hidden > 0 && place === SHOWN_PICTURES - 1 && (
              <View style={styles.more}>
                <Text size={20} bold tone="onAction">
                  +{hidden}
                </Text>
              </View>
            )}
          </PostPicture>
        );
      })}
    </View>
  );
}

/**
 * `picture` shares the row evenly through `flex: 1`, for pictures and blank cells alike. `more`
 * covers the whole third picture with a half-transparent dark layer, so the number stays readable
 * on bright images.
 */
const styles = StyleSheet.create({
  /** The like below has room of its own. */
  card: { paddingBottom: size(2) },
  head: { flexDirection: 'row', alignItems: 'center', gap: size(8) },
  name: { flexShrink: 1, flexGrow: 1 },
  topic: { maxWidth: '50%' },
  part: { marginTop: size(10) },
  pictures: { flexDirection: 'row', gap: size(6) },
  picture: { flex: 1 },
  more: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: fade('#191822', 0.5),
  },
});
