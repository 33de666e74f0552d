/*
 * Lets the user pick interest tags and sends the picked codes, or an empty list when they skip.
 * `useTagList` owns the list and the choice, `useSaveTags` sends it, and both ways out close the
 * popup through the key it is registered under. The save is started without being awaited, so the
 * page goes away whatever the answer will be. Which look the tags get depends on how many there
 * are.
 */
import ArrowRight from 'lucide-react-native/icons/arrow-right';
import { ScrollView, StyleSheet, View } from 'react-native';
import { reportBuryingPoint } from '#/analytics';
import type { InterestTag } from '#/api/interestTags';
import { getMatchPopupStatus } from '#/features/matching/popupStatus';
import { FunctionUtils, USER_INTEREST_TAG_SELECTION_POPUP } from '#/navigation/functionUtils';
import { size } from '#/platform/windowSize';
import { StarRing } from '#/ui/StarRing';
import { BottomNavBarPlaceholderCompat, TopStatusBarPlaceholderCompat } from '#/ui/safeArea';
import { ErrorState } from '#/ui/states';
import { gradient } from '#/ui/styling';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { Theme, useTheme } from '#/ui/theme';
import { night, space, touch } from '#/ui/tokens';
import { useSaveTags } from './useSaveTags';
import { useTagList } from './useTagList';

/** With more tags than this they are drawn small, three in a row. */
const MOST_LARGE_TAGS = 14;

/**
 * Shared by both ways out: hides the popup, then asks for the state of the matching popup without
 * waiting for it.
 */
function goHome() {
  FunctionUtils.invoke(USER_INTEREST_TAG_SELECTION_POPUP, false);
  void getMatchPopupStatus();
}

/**
 * The choice starts with the tags already stored, so the button can be enabled without a single
 * tap. When loading fails, `retry` is set and the error state stands above whatever list there is.
 */
export function InterestSelectionScreen() {
  const { list, retry, selectedTags, toggleTag } = useTagList();
  const { saveTags } = useSaveTags();
  // The page has closed by the time the answer comes, and the client tells of a failure.
  const save = (codes: string[]) => void saveTags(codes).catch(() => {});

  // Reached only through the button, which is disabled while nothing is chosen, so this path does
  // not send an empty list. The codes go out in the order in which they were chosen.
  const explore = () => {
    save(selectedTags);
    goHome();
    reportBuryingPoint('onboarding_explore_click', { tages: selectedTags });
  };
  // Sends an empty list even when tags are marked on the page, so neither those taps nor the
  // choice loaded at the start are passed on.
  const skip = () => {
    goHome();
    save([]);
    reportBuryingPoint('onboarding_skip_click');
  };

  return (
    <Theme mode="night">
      <View style={[styles.page, gradient('linear-gradient(200deg, #462693, #191822 55%)')]}>
        <StarRing size={size(300)} style={styles.upperRing} />
        <StarRing size={size(240)} style={styles.lowerRing} />
        <TopStatusBarPlaceholderCompat />
        <Touch onPress={skip} style={styles.skip}>
          <Text tone="second">跳过</Text>
        </Touch>
        <View style={styles.head}>
          <Text tone="second">选择感兴趣的标签（可多选）</Text>
          <Text size={28} serif bold role="heading" tone="gold">
            为你推荐个性化内容
          </Text>
        </View>
        <ScrollView style={styles.fill} contentContainerStyle={styles.tags}>
          {retry && <ErrorState onRetry={retry} />}
          {list.map((tag) => (
            <Tag
              key={tag.skillSaveName}
              tag={tag}
              isSelected={selectedTags.includes(tag.skillSaveName)}
              isSmall={list.length > MOST_LARGE_TAGS}
              onPress={() => toggleTag(tag.skillSaveName)}
            />
          ))}
        </ScrollView>
        <ExploreButton disabled={!selectedTags.length} onPress={explore} />
        <BottomNavBarPlaceholderCompat />
      </View>
    </Theme>
  );
}

/**
 * `isSmall` is the same for the whole list: 14 tags are all drawn large, 15 are all drawn small.
 */
interface TagProps {
  tag: InterestTag;
  isSelected: boolean;
  isSmall: boolean;
  onPress: () => void;
}

/**
 * Holds no choice itself: the look and the checked state both follow `isSelected`, and a tap comes
 * back as a new value from `useTagList`.
 */
function Tag({ tag, isSelected, isSmall, onPress }: TagProps) {
  const theme = useTheme();
  return (
    <Touch
      role="checkbox"
      aria-checked={isSelected}
      onPress={onPress}
      style={[
        styles.tag,
        isSmall && styles.small,
        { backgroundColor: isSelected ? theme.action : 'rgba(187, 194, 227, 0.14)' },
      ]}
    >
      <Text size={isSmall ? 14 : 16} bold={isSelected} center numberOfLines={1}>
        {tag.skillShowName}
      </Text>
    </Touch>
  );
}

/**
 * Kept apart from the screen because `useTheme` has to run below the `Theme` that the screen
 * itself renders; called in the screen, it would not see the night mode set there.
 */
function ExploreButton({ disabled, onPress }: { disabled: boolean; onPress: () => void }) {
  const theme = useTheme();
  return (
    <Touch
      onPress={onPress}
      disabled={disabled}
      style={[styles.explore, { backgroundColor: theme.action }, disabled && styles.disabled]}
    >
      <Text size={16} bold tone="onAction">
        开始探索
      </Text>
      <ArrowRight size={size(20)} color={theme.onAction} />
    </Touch>
  );
}

/**
 * Both tag widths fill the same row. Two large ones take 165 + 12 + 165 = 342, three small ones 3
 * × 106 + 2 × 12 = 342, each before `size` scales it. Change a width or the column gap and the
 * other layout no longer lines up. The radii are half of the heights, which gives the round ends;
 * the page cuts off the rings, which reach beyond its edges.
 */
const styles = StyleSheet.create({
  fill: { flex: 1 },
  page: {
    flex: 1,
    paddingHorizontal: space.margin,
    overflow: 'hidden',
    backgroundColor: night.page,
  },
  upperRing: { position: 'absolute', right: size(-120), top: size(-110), opacity: 0.45 },
  lowerRing: { position: 'absolute', left: size(-110), bottom: size(-90), opacity: 0.2 },
  skip: {
    alignSelf: 'flex-end',
    minWidth: touch,
    height: touch,
    alignItems: 'center',
    justifyContent: 'center',
  },
  head: { gap: size(4), marginTop: size(8), marginBottom: size(20) },
  tags: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    columnGap: size(12),
    rowGap: size(12),
    paddingBottom: size(16),
  },
  tag: {
    width: size(165),
    height: size(56),
    borderRadius: size(28),
    paddingHorizontal: size(10),
    alignItems: 'center',
    justifyContent: 'center',
  },
  small: { width: size(106), height: touch, borderRadius: touch / 2 },
  explore: {
    height: size(48),
    borderRadius: size(24),
    marginVertical: size(16),
    flexDirection: 'row',
    gap: size(8),
    alignItems: 'center',
    justifyContent: 'center',
  },
  disabled: { opacity: 0.4 },
});
