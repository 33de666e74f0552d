/*
 * Loads one post by the id in the route and shows it with a like button below.
 * `useYouthBlogDetail` turns the answer into plain fields with empty defaults, so the pieces can
 * be drawn before anything has arrived. `useLike` starts from those numbers and then supplies the
 * count and state that both the footer and the picture viewer show. A deleted post is checked
 * before a failed load, and either one replaces the content and the footer.
 */
import { useRoute } from '@react-navigation/native';
import { ScrollView, StatusBar, StyleSheet, View } from 'react-native';
import type { Id } from '#/api/calls';
import { YouthNav } from '#/features/account/youth/YouthNav';
import { useLike } from '#/features/community/useLike';
import { YouthPostFooter } from '#/features/community/YouthPostFooter';
import { size } from '#/platform/windowSize';
import { useInsets } from '#/ui/Screen';
import { Empty, ErrorState } from '#/ui/states';
import { useTheme } from '#/ui/theme';
import { space } from '#/ui/tokens';
import { YouthMainContent, YouthPublishTime, YouthTopic, YouthUserInfoBar } from './pieces';
import { useYouthBlogDetail } from './useYouthBlogDetail';
import { YouthMediaCard } from './YouthMediaCard';

/** A post to read and to like, for youth mode. */
export default function YouthBlogDetail() {
  // The route must carry a `postId`; there is no fallback for a missing one.
  const { postId } = useRoute().params as { postId: Id };
  const theme = useTheme();
  const insets = useInsets();
  const detail = useYouthBlogDetail(postId);
  const { user, blogTitle, blogContent, topic, blogImgUrls, publishTime, interactionData } = detail;
  // The favourite fields of `interactionData` hold the likes here. The same pair goes to the
  // viewer as likes and as favourites, and both of its buttons call `toggleLike`, so they cannot
  // drift apart.
  const { likes, isLiked, toggleLike } = useLike(postId, interactionData, {
    likes: interactionData.favoriteCount,
    isLiked: interactionData.isFavorite,
  });

  return (
    <View style={[styles.page, { backgroundColor: theme.card }]}>
      <StatusBar barStyle={theme.night ? 'light-content' : 'dark-content'} />
      <YouthNav title="帖子详情" />
      {detail.isDelete ? (
        <Empty text="内容已删除，去逛逛别的吧～" />
      ) : detail.hasFailed ? (
        <ErrorState onRetry={detail.load} />
      ) : (
        <>
          <ScrollView style={styles.scroll} contentContainerStyle={styles.content}>
            <YouthUserInfoBar {...user} />
            <YouthMainContent title={blogTitle} content={blogContent} />
            <YouthTopic {...topic} />
            {blogImgUrls.length > 0 && (
              <YouthMediaCard
                imgs={blogImgUrls}
                post={{ likes, isLiked, favorites: likes, isFavorite: isLiked, comments: 0 }}
                onLikePress={toggleLike}
                onFavoritePress={toggleLike}
              />
            )}
            <YouthPublishTime time={publishTime} />
          </ScrollView>
          <View style={[styles.foot, { borderColor: theme.line, paddingBottom: insets.bottom }]}>
            <YouthPostFooter favoriteCount={likes} isFavorite={isLiked} onLikePress={toggleLike} />
          </View>
        </>
      )}
    </View>
  );
}

/**
 * The scroll area takes the free height, which keeps the foot at the lower edge even under a short
 * post. The bottom inset is added in the foot, so its background reaches the screen edge.
 */
const styles = StyleSheet.create({
  page: { flex: 1 },
  scroll: { flex: 1 },
  content: { gap: size(16), paddingHorizontal: space.margin, paddingVertical: size(12) },
  foot: { borderTopWidth: 1, paddingHorizontal: space.margin },
});
