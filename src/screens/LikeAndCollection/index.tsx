/*
 * Shows the user's liked and saved posts under two tabs, which read the same path and differ by
 * the listType in their params. PostTabs hands the open value and a press handler to renderBar,
 * which draws the bar.
 */
import { StyleSheet } from 'react-native';
import { MARKED_POSTS } from '#/features/community/lists/PostTab';
import { PostTabs } from '#/features/community/lists/PostTabs';
import { size } from '#/platform/windowSize';
import { day } from '#/ui/tokens';
import { UnderlineTabs } from '#/ui/UnderlineTabs';

/**
 * Feeds both the lists and the bar, so their values cannot drift apart.
 */
const tabs = [
  { value: 'likes', title: '赞', params: { listType: 1 } },
  { value: 'collections', title: '收藏', params: { listType: 2 } },
];

/** The posts that the user has liked, and those they have saved. */
export default function LikeAndCollection() {
  return (
    <PostTabs
      tabs={tabs}
      path={MARKED_POSTS}
      scene="赞和收藏"
      emptyText="内容"
      customStyle={styles.list}
      renderBar={(open, onPress) => (
        <UnderlineTabs items={tabs} value={open} onPress={onPress} style={styles.bar} />
      )}
    />
  );
}

const styles = StyleSheet.create({
  bar: { backgroundColor: day.card },
  list: { paddingTop: size(12) },
});
