/*
 * Shows the user's own posts under four tabs, one for all kinds and one for each of three.
 * PostTabs gets the list of tabs together with the path to load from, and calls renderBar with the
 * value of the open tab and a function to open another. The bar is drawn from the same list, so
 * pills and lists cannot drift apart.
 */
import { StyleSheet, View } from 'react-native';
import { PostType } from '#/api/postCodes';
import { MY_POSTS } from '#/features/community/lists/PostTab';
import { PostTabs } from '#/features/community/lists/PostTabs';
import { PILL_ROW_PADDING, Pill } from '#/features/community/Pill';
import { size } from '#/platform/windowSize';

const tabs = [
  { value: 'all', title: '全部', params: { postType: 0 } },
  { value: 'dynamics', title: '动态', params: { postType: PostType.DYNAMIC } },
  { value: 'treeholes', title: '树洞', params: { postType: PostType.ANONYMOUS } },
  { value: 'questions', title: '问问', params: { postType: PostType.QUESTION } },
];

/** What a customer has written, by kind. */
export default function DynamicsScreen() {
  return (
    <PostTabs
      tabs={tabs}
      path={MY_POSTS}
      type="Dynamics"
      scene="我的动态"
      renderBar={(open, onPress) => (
        <View role="tablist" style={styles.bar}>
          {tabs.map(({ value, title }) => (
            <Pill
              key={value}
              title={title}
              isMarked={value === open}
              onPress={() => onPress(value)}
            />
          ))}
        </View>
      )}
    />
  );
}

/**
 * The side padding is shared with the pills' own file, so a change there reaches this bar as well.
 */
const styles = StyleSheet.create({
  bar: { height: size(50), flexDirection: 'row', paddingHorizontal: PILL_ROW_PADDING },
});
