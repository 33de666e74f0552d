import { useNavigation, useRoute } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import {
  Animated,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  type ScrollView,
} from 'react-native';
import { withProfiles } from '#/features/profiles/withProfiles';
import {
  FUNCTION_KEY_HOME_ADD_ARCHIVE,
  FUNCTION_KEY_HOME_LUCK,
  FunctionUtils,
} from '#/navigation/functionUtils';
import { isProfileListKnown } from '#/store/known';
import { useSteady } from '#/ui/hooks/useSteady';
import { nativeDriver } from '#/ui/styling';
import { useTabBar } from '#/ui/tabBar';
import { maskFortuneManager, PullState, pullStateAt, RESTING_OFFSET } from './pull';

interface Options {
  /** At every step of the feed. */
  onOffset(offset: number): void;
  /** The drawer begins to open. */
  onOpen?(): void;
}

/** Pulling, opening and closing. Only an open or closed drawer is state: a pull draws nothing. */
export function useDrawer({ onOffset, onOpen }: Options) {
  const navigation = useNavigation();
  const { key } = useRoute();
  const { hideTabBar, showTabBar } = useTabBar();
  const [isPulledDown, setPulledDown] = useState(false);
  const feed = useRef<ScrollView>(null);
  const now = useRef({ pull: PullState.RESTING, isReleased: false, isAway: false }).current;
  const [scrolled] = useState(() => new Animated.Value(RESTING_OFFSET));
  /** From 0, the feed in its place, to 1, below the screen. */
  const [away] = useState(() => new Animated.Value(0));

  const slide = (toValue: number) =>
    Animated.timing(away, { toValue, duration: 300, useNativeDriver: nativeDriver });
  const snapBack = (animated = true) => feed.current?.scrollTo({ y: RESTING_OFFSET, animated });

  function setPull(state: PullState) {
    now.pull = state;
    maskFortuneManager.refreshStatus(state);
  }

  function slideAway() {
    if (now.isAway) return;
    now.isAway = true;
    onOpen?.();
    hideTabBar();
    slide(1).start(({ finished }) => {
      if (!finished) return;
      // Out of sight, so that it comes back at rest.
      snapBack(false);
      setPull(PullState.OPENING);
      setPulledDown(true);
    });
  }

  const actions = useSteady({
    open() {
      withProfiles(({ fateProfile }) => {
        // Asked for by a timer, it would take the tab bar from another tab.
        if (!navigation.isFocused()) return;
        if (fateProfile) return slideAway();
        FunctionUtils.invoke(FUNCTION_KEY_HOME_ADD_ARCHIVE);
      }, isProfileListKnown);
      if (!now.isAway) snapBack();
    },
    close() {
      if (!now.isAway) return;
      now.isAway = false;
      setPulledDown(false);
      showTabBar();
      snapBack();
      slide(0).start();
      setPull(PullState.RESTING);
    },
    follow({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) {
      const offset = Math.round(nativeEvent.contentOffset.y);
      onOffset(offset);
      if (now.isAway) return;
      // The swing of a feed that was let go further down is no pull.
      if (offset < RESTING_OFFSET && now.isReleased && now.pull < PullState.PULLING) {
        now.isReleased = false;
        snapBack();
      }
      setPull(pullStateAt(offset));
    },
    hold() {
      now.isReleased = false;
    },
    release() {
      now.isReleased = true;
      if (now.pull === PullState.PULLING) snapBack();
      if (now.pull === PullState.OPENING) actions.open();
    },
    leave() {
      away.stopAnimation();
      if (now.isAway) showTabBar();
    },
  });

  const [onScroll] = useState(() =>
    Animated.event([{ nativeEvent: { contentOffset: { y: scrolled } } }], {
      useNativeDriver: nativeDriver,
      listener: actions.follow,
    }),
  );

  useEffect(() => FunctionUtils.register(FUNCTION_KEY_HOME_LUCK, actions.open), []);
  // No other tab is left without the bar. Under a pushed page the tabs stay as they are.
  useEffect(
    () =>
      navigation.addListener('state', ({ data: { state } }) => {
        if (state.routes[state.index]?.key !== key) actions.close();
      }),
    [navigation, key],
  );
  useEffect(() => actions.leave, []);

  const { open, close, hold, release } = actions;
  const feedProps = { ref: feed, onScroll, onScrollBeginDrag: hold, onScrollEndDrag: release };
  return { isPulledDown, open, close, scrolled, away, feedProps };
}
