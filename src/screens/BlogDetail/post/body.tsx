/*
 * Holds the plain parts of a post: its text, topic, pictures and time. They draw from their props
 * alone and keep no state. Text, topic and pictures come out as nothing when the post lacks them,
 * so the page can mount them without asking. Taps lead out of here, to the topic's page or to the
 * picture viewer.
 */
import Hash from 'lucide-react-native/icons/hash';
import { StyleSheet, View } from 'react-native';
import type { Id } from '#/api/calls';
import { PostPicture } from '#/features/community/PostPicture';
import { topicText } from '#/features/community/records';
import { ImageUtils } from '#/features/viewer/imageUtils';
import { navigate } from '#/navigation/service';
import { size } from '#/platform/windowSize';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day } from '#/ui/tokens';
import type { PostMarks } from '../useLikeAndFavorite';

export function MainContent({ title, content }: { title: string; content: string }) {
  // Missing texts arrive as empty strings, which the comparisons below rely on. Without this line
  // an empty box would still take up a gap between its neighbours.
  if (!title && !content) return null;
  return (
    <View style={styles.texts}>
      {title !== '' && (
        <Text size={17} bold numberOfLines={1}>
          {title}
        </Text>
      )}
      {content !== '' && (
        <Text size={15} style={styles.content}>
          {content}
        </Text>
      )}
    </View>
  );
}

export function Topic({ topicId, topicTitle }: { topicId: Id; topicTitle: string }) {
  // A post without a topic carries an empty id, and the link would have no page to lead to.
  if (!topicId) return null;
  return (
    <Touch onPress={() => navigate('TopicScreen', { topicId, topicTitle })} style={styles.topic}>
      <Hash size={size(14)} color={day.action} strokeWidth={2.2} />
      <Text tone="action" numberOfLines={1} style={styles.shrinks}>
        {topicText(topicTitle)}
      </Text>
    </Touch>
  );
}

interface MediaProps extends PostMarks {
  imgs: string[];
  commentCount?: number;
  showCommonIpt: () => void;
}

/** One picture stands large, four in a square, all others in rows of three. */
export function MediaCard({ imgs, commentCount = 0, showCommonIpt, ...marks }: MediaProps) {
  if (!imgs.length) return null;
  // Renames the marks to what the viewer's footer expects. The numbers are those of the render in
  // which the picture was tapped, while the toggles are the very ones that the page's action bar
  // uses.
  const footerProps = {
    likes: marks.likes,
    isLiked: marks.isLike,
    favorites: marks.favorites,
    isFavorite: marks.isFavorite,
    comments: commentCount,
    onLikePress: marks.toggleLike,
    onFavoritePress: marks.toggleFavorite,
    onCommentPress: showCommonIpt,
  };
  // Shared by all the pictures. Each tap adds just its own index, so the viewer gets the whole set
  // and starts at the right one.
  const request = { images: imgs, enableLongPress: true, showFooter: true, footerProps };
  // Four pictures get a box 240 wide: two of 109 with a gap of 8 take 226, and a third would need
  // 343, so they break two by two. Three in a row need those 343, and a single picture is 167
  // wide.
  return (
    <View style={[styles.grid, imgs.length === 4 && styles.square]}>
      {imgs.map((address, initialIndex) => (
        <PostPicture
          key={initialIndex}
          uri={address}
          isCaptured
          label={`图片${initialIndex + 1}`}
          onPress={() => ImageUtils.bigImage({ ...request, initialIndex })}
          style={{ width: size(imgs.length === 1 ? 167 : 109) }}
        />
      ))}
    </View>
  );
}

export const PublishTime = ({ time }: { time: string }) => (
  <Text size={12} tone="third">{`发布于${time}`}</Text>
);

/**
 * The topic's vertical padding of 12 is cancelled by an equal negative margin, so the area to tap
 * grows without pushing the neighbours apart.
 */
const styles = StyleSheet.create({
  texts: { gap: size(6) },
  content: { lineHeight: size(25) },
  topic: {
    alignSelf: 'flex-start',
    flexDirection: 'row',
    alignItems: 'center',
    gap: size(3),
    paddingVertical: size(12),
    marginVertical: -size(12),
  },
  shrinks: { flexShrink: 1 },
  // The spare width keeps a rounding error from breaking the row of three.
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: size(8), marginRight: -size(8) },
  square: { width: size(240) },
});
