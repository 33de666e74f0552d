import {
  ActivityIndicator,
  FlatList,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { PostType } from '#/api/postCodes';
import type { CommunityPostItem } from '#/api/posts';
import { size } from '#/platform/windowSize';
import { PullDown } from '#/ui/PullDown';
import { useInsets } from '#/ui/Screen';
import { EndOfList } from '#/ui/states';
import { Text } from '#/ui/Text';
import { day } from '#/ui/tokens';
import { PostItem } from '../card/PostItem';
import { END_LINE, postKey } from './PostList';

interface Props {
  data?: (CommunityPostItem | null)[];
  loading?: boolean;
  hasMore?: boolean;
  /** Stands at the end, and holds up further pages. */
  error?: string;
  refreshing?: boolean;
  onRefresh?: () => void;
  onLoadMore?: () => void;
  /** After a card has opened its post. */
  onPress?: () => void;
  customStyle?: StyleProp<ViewStyle>;
  /** With "Dynamics", dynamic posts say who may see them. */
  type?: string;
  /** The list's name in reports. */
  scene?: string;
}

/** The cards of the user's own, liked or saved posts, just as the server sends them. */
export function PostItemList({
  data = [],
  loading = false,
  hasMore = false,
  error,
  refreshing = false,
  onRefresh,
  onLoadMore,
  onPress,
  customStyle,
  type = '',
  scene = '',
}: Props) {
  const { bottom } = useInsets();

  function foot() {
    if (error)
      return (
        <Text size={12} tone="danger" role="alert">
          {error}
        </Text>
      );
    if (loading && hasMore) return <ActivityIndicator size="small" color={day.action} />;
    return !hasMore && data.length > 0 && <EndOfList text={END_LINE} />;
  }

  return (
    <FlatList
      data={data}
      keyExtractor={postKey}
      renderItem={({ item }) => (
        <PostItem
          data={item}
          scene={scene}
          onPress={onPress}
          hideSeeRange={type !== 'Dynamics' || item?.post?.type !== PostType.DYNAMIC}
        />
      )}
      ListFooterComponent={<View style={styles.foot}>{foot()}</View>}
      onEndReached={() => hasMore && !loading && !error && onLoadMore?.()}
      onEndReachedThreshold={0.3}
      refreshControl={<PullDown refreshing={refreshing} onRefresh={onRefresh} />}
      showsVerticalScrollIndicator={false}
      style={styles.list}
      contentContainerStyle={[
        { paddingBottom: bottom },
        !data.length && styles.centred,
        customStyle,
      ]}
    />
  );
}

const styles = StyleSheet.create({
  list: { flex: 1, backgroundColor: day.page },
  centred: { flexGrow: 1, justifyContent: 'center' },
  // As tall whatever it holds: each new length reaches the end anew, and would ask for a failed page in a loop.
  foot: { height: size(52), alignItems: 'center', justifyContent: 'center' },
});
