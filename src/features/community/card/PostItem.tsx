import { memo, useEffect } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { InteractionState, PostType } from '#/api/postCodes';
import type { CommunityPostItem } from '#/api/posts';
import { size } from '#/platform/windowSize';
import { Text } from '#/ui/Text';
import { day, space } from '#/ui/tokens';
import { ExpandableText } from '../ExpandableText';
import { usePostCopy } from '../postCopy';
import type { FeedRecord } from '../records';
import { AuthorRow } from './AuthorRow';
import { cardActions } from './cardActions';
import { Footer } from './Footer';
import { NewestComment, Pictures, SeeRange, Vote } from './parts';
import { reportPost } from './reportPost';

interface Props {
  data?: CommunityPostItem | null;
  /** After each opening of the post. */
  onPress?: () => void;
  /** Hides who may see the post. */
  hideSeeRange?: boolean;
  /** The list's name in reports. */
  scene?: string;
}

/** A post in a list. It keeps the page's margins, and a gap to the next one. */
export const PostItem = memo(function PostItem({ data, ...rest }: Props) {
  const { post, user } = data ?? {};
  useEffect(() => {
    if (post) reportPost(post, 'post_card_exposure', { user_id: user?.userId });
  }, [post?.postId]);

  return post && user ? <Card record={{ ...data, post, user }} {...rest} /> : null;
});

/** The card has taken it back, and that is all that the user needs to see. */
const takenBack = () => {};

function Card({
  record,
  onPress,
  hideSeeRange,
  scene = '未知',
}: Omit<Props, 'data'> & { record: FeedRecord }) {
  const post = usePostCopy(record.post);
  const { openPost, ...actions } = cardActions(record, scene, onPress);
  const hasTitle = Boolean(post.title?.trim());

  return (
    // Not a button itself: the buttons lie in it. Nor does it dim: every scroll begins on a card.
    <Pressable role="article" onPress={openPost} style={styles.card}>
      <AuthorRow record={record} onPress={actions.handleUserPress} />
      <View style={styles.body}>
        {hasTitle && (
          <Text size={16} bold numberOfLines={1} style={styles.title}>
            {post.title}
          </Text>
        )}
        {post.content?.trim() ? (
          <ExpandableText text={post.content} maxLines={hasTitle ? 3 : 4} onPress={openPost} />
        ) : null}
        <Pictures
          addresses={post.imageUrls ?? []}
          onPress={actions.handleImagePress}
          onMorePress={openPost}
        />
        {post.vote && <Vote vote={post.vote} onPress={openPost} />}
        {!hideSeeRange && <SeeRange visibility={post.visibility} />}
        {record.comment && (
          <NewestComment comment={record.comment} onPress={actions.handleMessagePress} />
        )}
      </View>
      <Footer
        post={post}
        isFavorite={post.isFavorite === InteractionState.FAVORITED}
        isLiked={post.isLike === InteractionState.LIKED}
        isTreeHole={post.type === PostType.ANONYMOUS}
        onFavoritePress={() => actions.handleFavoritePress().catch(takenBack)}
        onCommentPress={actions.handleMessagePress}
        onLikePress={() => actions.handleLikePress().catch(takenBack)}
      />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  card: {
    marginHorizontal: space.margin,
    marginBottom: size(10),
    paddingHorizontal: size(14),
    paddingTop: size(6),
    paddingBottom: size(2),
    borderRadius: size(12),
    backgroundColor: day.card,
  },
  body: { marginTop: size(2), gap: size(10) },
  title: { marginBottom: -size(5) },
});
