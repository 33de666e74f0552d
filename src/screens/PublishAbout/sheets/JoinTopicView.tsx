/*
 * Draws a sheet with a search box above a paged list of topics and hands the chosen topic to the
 * caller. Typed text shows in the box at once, while its search waits for a debounce; rows, paging
 * and the loading flag come from `useTopics`, which ignores a reply once a later request has
 * begun. Each opening empties the box and searches for the empty word, so the list starts again at
 * page one. Reaching the end of the list asks for the next page.
 */
import Search from 'lucide-react-native/icons/search';
import { useLayoutEffect, useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import type { PostTopic } from '#/api/community';
import { topicText } from '#/features/community/records';
import { size, windowSize } from '#/platform/windowSize';
import { useDebounced } from '#/ui/hooks/useDebounced';
import { Input } from '#/ui/Input';
import { PullDown } from '#/ui/PullDown';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day, space } from '#/ui/tokens';
import { TopicMark } from '../parts/TipsView';
import { styles } from '../styles';
import { EditorSheet, type SheetProps } from './EditorSheet';
import { useTopics } from './useTopics';

interface Props extends SheetProps {
  onSelectTopic: (topic: PostTopic) => void;
}

/** Finds the topic for a post. */
export function JoinTopicView({ onSelectTopic, ...sheet }: Props) {
  const { topics, hasMore, loading, search, loadMore } = useTopics();
  const [text, setText] = useState('');
  const [refreshing, setRefreshing] = useState(false);
  // The callback reads `text` instead of taking the word as an argument, so it relies on the hook
  // running the callback of the latest render; an older one would search for the text before the
  // last key.
  const searchSoon = useDebounced(() => sheet.visible && search(text), 300);

  // A layout effect runs before the paint, so a reopened sheet does not flash the word typed last
  // time.
  useLayoutEffect(() => {
    if (!sheet.visible) return;
    setText('');
    void search('');
  }, [sheet.visible]);

  function type(typed: string) {
    setText(typed);
    searchSoon();
  }

  // This flag is kept apart from `loading`, or the pull-down spinner would also turn for searches
  // and further pages. `search` catches a failed request itself, so the flag is taken back then
  // too.
  async function refresh() {
    setRefreshing(true);
    await search('');
    setRefreshing(false);
  }

  function choose(topic: PostTopic) {
    onSelectTopic(topic);
    sheet.onPress();
  }

  const ending = hasMore ? '' : '没有更多数据了';
  // Loading comes first, then emptiness, then the end. Ten topics with `hasMore` true give an
  // empty note, and with `hasMore` false the closing words; no topics give the words for nothing
  // found, whatever `hasMore` says.
  const note = loading ? '加载中...' : topics.length ? ending : '没有找到相关话题';
  return (
    <EditorSheet title="加入话题" height={windowSize.height * 0.72} {...sheet}>
      <View style={own.search}>
        <Input
          placeholder="搜索更多话题"
          returnKeyType="search"
          value={text}
          onChangeText={type}
          right={<Search size={size(18)} color={day.third} />}
        />
      </View>
      <FlatList
        data={topics}
        keyExtractor={({ topicId }) => String(topicId)}
        renderItem={({ item }) => (
          <Touch onPress={() => choose(item)} style={[styles.row, own.topic]}>
            <TopicMark />
            <Text size={15} numberOfLines={1} style={own.name}>
              {topicText(item.title)}
            </Text>
            <Text size={12} tone="third" numberOfLines={1} style={own.desc}>
              {item.desc ?? ''}
            </Text>
          </Touch>
        )}
        // Always equally tall: a list whose length changes would ask for a failed page in a loop.
        ListFooterComponent={
          <Text size={12} tone="third" center style={own.note}>
            {note}
          </Text>
        }
        onEndReached={loadMore}
        onEndReachedThreshold={0.1}
        keyboardShouldPersistTaps="handled"
        refreshControl={<PullDown refreshing={refreshing} onRefresh={refresh} />}
        style={styles.fill}
      />
    </EditorSheet>
  );
}

const own = StyleSheet.create({
  search: { paddingHorizontal: space.margin, paddingBottom: size(4) },
  topic: {
    height: size(54),
    marginHorizontal: space.margin,
    borderBottomWidth: 1,
    borderColor: day.line,
  },
  name: { maxWidth: '60%' },
  desc: { flex: 1, marginLeft: size(8), textAlign: 'right' },
  note: { height: size(56), lineHeight: size(56) },
});
