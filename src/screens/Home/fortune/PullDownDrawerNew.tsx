import { Children, type ReactNode, useMemo, useState } from 'react';
import { Animated, Pressable, StyleSheet, View } from 'react-native';
import type { CounselorLiveItem } from '#/api/live';
import { useConfigSettings } from '#/features/settings/configSettings';
import { isAndroid } from '#/platform/device';
import { DragScrollView } from '#/platform/dragScroll';
import { inert } from '#/platform/inert';
import { size } from '#/platform/windowSize';
import { useAppSelector } from '#/store';
import { isProfileListKnown } from '#/store/known';
import { useInsets } from '#/ui/Screen';
import { TopStatusBarPlaceholderCompat } from '#/ui/safeArea';
import { Theme } from '#/ui/theme';
import { radius } from '#/ui/tokens';
import { useChosenMode } from '#/ui/useChosenMode';
import { MaskFortune } from './MaskFortune';
import { BAR_HEIGHT, TabNavWrap } from './PeriodTabBar';
import { barTop, HEAD_HEIGHT, PEEK_HEIGHT, RESTING_OFFSET } from './pull';
import { UserFateCard } from './UserFateCard';
import { useDrawer } from './useDrawer';

interface Props {
  /** The feed's blocks. One that is empty or null keeps its place. */
  children: ReactNode;
  /** No fortune profile is chosen, so there is nothing to pull for. */
  disabled?: boolean;
  /** The third and the sixth block stick at the top. */
  sticky?: boolean;
  /** The room that the open drawer offers. */
  liveDetail?: CounselorLiveItem;
  winHeight: number;
  /** Told at every step whether the feed has come as far as the favourites. */
  setVisableTaLike(isFar: boolean): void;
  /** The drawer begins to open. */
  onOpen?(): void;
  /** What floats over the feed: the guide and the coupons. Not drawn on the plain page. */
  overlay?(isPulledDown: boolean): ReactNode;
}

/** Just enough off white for the feed's white cards to stand out. */
const GROUND = { day: '#F8F8FC', night: '#F0F0F5' };
const FAVOURITES_OFFSET = 1000;
/** The head and the hint come before the blocks. */
const STICKY_ITEMS = [2 + 2, 2 + 5];
const AT_REST = { x: 0, y: RESTING_OFFSET };

/** The home tab's feed, with the fortune behind it: it peeks out above, and a pull opens it. */
export function PullDownDrawerNew(props: Props) {
  if (!useConfigSettings().hideFate) return <Drawer {...props} />;
  return (
    <View style={[styles.page, { backgroundColor: GROUND.day }]}>
      <TopStatusBarPlaceholderCompat />
      {props.children}
    </View>
  );
}

function Drawer({ children, disabled, sticky, liveDetail, winHeight, ...host }: Props) {
  const mode = useChosenMode();
  const isKnown = useAppSelector(isProfileListKnown);
  const insets = useInsets();
  const top = Math.max(0, insets.top - size(8));
  const [isBarFree, setBarFree] = useState(true);
  const { isPulledDown, open, close, scrolled, away, feedProps } = useDrawer({
    onOpen: host.onOpen,
    onOffset(offset) {
      host.setVisableTaLike(offset > FAVOURITES_OFFSET);
      setBarFree(offset < HEAD_HEIGHT - BAR_HEIGHT);
    },
  });
  const moves = useMemo(() => movesOf(scrolled, away, winHeight), [winHeight]);
  const ground = { backgroundColor: GROUND[mode] };

  return (
    <View style={styles.page}>
      <Theme mode={mode}>
        <UserFateCard isPulledDown={isPulledDown} resetDrawer={close} liveDetail={liveDetail} />
      </Theme>

      <Animated.View style={[styles.feed, { top }, moves.feed]} {...inert(isPulledDown)}>
        <Animated.View style={[StyleSheet.absoluteFill, ground, moves.backdrop]} />
        <DragScrollView
          {...feedProps}
          testID="home-feed"
          rests
          contentOffset={AT_REST}
          contentContainerStyle={{ minHeight: RESTING_OFFSET + winHeight }}
          stickyHeaderIndices={sticky ? STICKY_ITEMS : undefined}
          scrollEventThrottle={1}
          showsVerticalScrollIndicator={false}
        >
          <Pressable
            role="button"
            aria-label={disabled && isKnown ? '填写档案查看' : '查看指数详情'}
            onPress={open}
            style={styles.head}
          />
          <Animated.View style={[styles.hint, moves.hint]} pointerEvents="none">
            <Theme mode={mode}>{!disabled && <MaskFortune hide={isPulledDown} />}</Theme>
          </Animated.View>
          {Children.map(children, (block, place) => (
            // A sticky item gets a movement of its own, hence two views.
            <View>
              <Animated.View style={[ground, place === 0 && styles.first, moves.block]}>
                {block}
              </Animated.View>
            </View>
          ))}
          <Animated.View style={[styles.filler, ground, moves.block]} />
        </DragScrollView>
      </Animated.View>

      <View style={[styles.strip, { top: barTop(insets) }]} pointerEvents="box-none">
        {isBarFree && !isPulledDown && <TabNavWrap />}
      </View>
      {host.overlay?.(isPulledDown)}
    </View>
  );
}

/** On Android a pulled feed follows the finger at a quarter of its speed. */
const LAG = isAndroid ? 0.75 : 0;

function movesOf(scrolled: Animated.Value, away: Animated.Value, winHeight: number) {
  const along = (value: Animated.Value, inputRange: number[], outputRange: number[]) => ({
    transform: [{ translateY: value.interpolate({ inputRange, outputRange }) }],
  });
  const rest = RESTING_OFFSET;
  const lag = -LAG * rest;
  /** The ground begins well below the feed's round corners. */
  const below = size(60);
  return {
    feed: along(away, [0, 1], [0, winHeight + 100]),
    block: isAndroid ? along(scrolled, [0, rest, 10000], [lag, 0, 0]) : undefined,
    // The hint stays where it is while the feed begins to slide over it.
    hint: along(scrolled, [0, rest, rest + 100, 10000], [lag, 0, 100, 100]),
    backdrop: along(
      scrolled,
      [0, rest, HEAD_HEIGHT + below, 10000],
      [HEAD_HEIGHT + lag + below, PEEK_HEIGHT + below, 0, 0],
    ),
  };
}

const corners = { borderTopLeftRadius: radius.card, borderTopRightRadius: radius.card };

const styles = StyleSheet.create({
  page: { flex: 1, overflow: 'hidden' },
  feed: { ...corners, position: 'absolute', left: 0, right: 0, bottom: 0, overflow: 'hidden' },
  head: { height: HEAD_HEIGHT, outlineWidth: 0 },
  hint: { position: 'absolute', top: HEAD_HEIGHT, left: 0, right: 0 },
  first: { ...corners, minHeight: radius.card, marginBottom: -size(1) },
  filler: { flexGrow: 1 },
  strip: { position: 'absolute', left: 0, right: 0 },
});
