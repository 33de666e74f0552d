/*
 * Draws two cards side by side, each built from one item of a table. A press on a card opens the
 * item's route and then reports its event, so another way out of the square is another item and no
 * new markup.
 */
import { StyleSheet, View } from 'react-native';
import { reportBuryingPoint } from '#/analytics';
import { NavigationService } from '#/navigation/service';
import { size } from '#/platform/windowSize';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day, space } from '#/ui/tokens';
import { AskingPicture, TreeHolePicture } from './pictures';

/**
 * The route is also the React key of its card, so no two items may share one.
 */
const entries = [
  {
    title: '求助在线等',
    line: '同好帮你分析牌盘',
    Picture: AskingPicture,
    route: 'HelpScreen',
    event: 'community_asking_card_click',
  },
  {
    title: '匿名树洞',
    line: '秘密世界倾诉心事',
    Picture: TreeHolePicture,
    route: 'AnonymousScreen',
    event: 'community_tree_hole_card_click',
  },
];

/** The ways from the square to help and to the tree hole. */
export const HeaderView = () => (
  <View style={styles.row}>
    {entries.map(({ title, line, Picture, route, event }) => (
      <Touch
        key={route}
        label={title}
        onPress={() => {
          NavigationService.navigate(route);
          reportBuryingPoint(event);
        }}
        style={styles.card}
      >
        <View style={styles.words}>
          <Text size={16} bold>
            {title}
          </Text>
          <Text size={11} tone="second" numberOfLines={1}>
            {line}
          </Text>
        </View>
        <Picture side={54} />
      </Touch>
    ))}
  </View>
);

/**
 * Padding of 12 and a card of 90 make the 102 that SquareScreen gives as headerHeight; change them
 * together. Of a card's 166, the paddings and the picture of 54 leave 94 for the words.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    paddingHorizontal: space.margin,
    paddingTop: size(12),
  },
  card: {
    width: size(166),
    height: size(90),
    flexDirection: 'row',
    alignItems: 'center',
    paddingLeft: size(12),
    paddingRight: size(6),
    borderRadius: size(8),
    backgroundColor: day.card,
  },
  words: { flex: 1, gap: size(3) },
});
