/*
 * Lays out the pictures of a post as squares, and a tap opens the viewer on the whole set,
 * starting at the tapped one. The viewer's footer gets the counts and handlers of the post.
 */
import { StyleSheet, View } from 'react-native';
import { PostPicture } from '#/features/community/PostPicture';
import type { ImageActionsProps } from '#/features/viewer/ImageActions';
import { ImageUtils } from '#/features/viewer/imageUtils';
import { size } from '#/platform/windowSize';

interface Props
  extends Partial<Pick<ImageActionsProps, 'onLikePress' | 'onCommentPress' | 'onFavoritePress'>> {
  imgs: string[];
  post: Pick<ImageActionsProps, 'likes' | 'isLiked' | 'favorites' | 'isFavorite' | 'comments'>;
}

/**
 * Stands in for handlers the caller leaves out, so the footer receives a function for each of the
 * three.
 */
const nothing = () => {};

/** All pictures of a post: one stands large, several in a grid. */
export function YouthMediaCard({
  imgs,
  post,
  onLikePress = nothing,
  onCommentPress = nothing,
  onFavoritePress = nothing,
}: Props) {
  const open = (initialIndex: number) =>
    ImageUtils.bigImage({
      images: imgs,
      initialIndex,
      enableLongPress: true,
      showFooter: true,
      footerProps: { ...post, onLikePress, onCommentPress, onFavoritePress },
    });
  // Three squares of 109 with two gaps of 8 take 343 units in a row; a single picture gets 200.
  const side = size(imgs.length === 1 ? 200 : 109);
  return (
    <View style={styles.grid}>
      {imgs.map((address, place) => (
        <PostPicture
          key={place}
          uri={address}
          label={`图片${place + 1}`}
          onPress={() => open(place)}
          style={{ width: side, height: side }}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: size(8) },
});
