/*
 * Lays all tabs in one wide row and moves that row sideways, while the header above them shifts
 * with the scroll offset of the focused list. `position` holds the place in the row, and one
 * `Folding` object, shared through context, holds the lists' offsets. Taps on the bar and finished
 * swipes both end in `show`, which slides the row and, for a new tab, hands the header over before
 * it tells the caller. Drags and the wheel on the header go to `folding.scrollBy`, which scrolls
 * the focused list.
 */
import { memo, type ReactNode, useEffect, useMemo, useRef, useState } from 'react';
import {
  Animated,
  Easing,
  PanResponder,
  StyleSheet,
  useWindowDimensions,
  View,
} from 'react-native';
import { anyWay, clipped, ignoreClicks, outOfSight, sideways } from '#/platform/swipes';
import { onWheel } from '#/platform/wheel';
import { useDebounced } from '../hooks/useDebounced';
import { useSidewaysDrag } from '../hooks/useSidewaysDrag';
import { useSteady } from '../hooks/useSteady';
import { InFront } from '../InFront';
import { nativeDriver } from '../styling';
import { Folding, FoldingContext, TabContext } from './folding';

export interface TabBarProps {
  /**
   * Names have to be unique: they are React keys and also the keys under which `Folding` keeps its
   * lists.
   */
  tabNames: string[];
  focusedTab: string;
  onTabPress(name: string): void;
}

interface Props {
  tabNames: string[];
  /** The first tab when absent. */
  initialTabName?: string;
  /** Both are read once. */
  headerHeight: number;
  tabBarHeight: number;
  /** Behind header and tab bar. */
  headerColor?: string;
  renderHeader(): ReactNode;
  renderTabBar(bar: TabBarProps): ReactNode;
  /** Something that holds a `FoldingList`. */
  renderTab(name: string): ReactNode;
  onTabChange?(name: string): void;
}

/** A swipe of this share of the width turns the page. */
const TURNS = 0.18;

/**
 * Lists side by side under one header, which scrolls away while the tab bar stays. All are drawn
 * from the start and keep their places.
 */
export function FoldingTabs({ tabNames, headerHeight, tabBarHeight, ...props }: Props) {
  const [chosen, setChosen] = useState(props.initialTabName);
  // A name that is absent or no longer among the tabs gives -1, which becomes the first tab.
  const index = Math.max(tabNames.indexOf(chosen ?? ''), 0);
  const focusedTab = tabNames[index] ?? '';
  const [folding] = useState(() => new Folding(headerHeight, focusedTab));
  const [{ width, height }, setLayout] = useState<{ width: number; height: number }>(
    useWindowDimensions(),
  );
  /** In pages. */
  const [position] = useState(() => new Animated.Value(index));

  function slideTo(place: number) {
    Animated.timing(position, {
      toValue: place,
      duration: 260,
      easing: Easing.out(Easing.cubic),
      useNativeDriver: nativeDriver,
    }).start();
  }

  const { show } = useSteady({
    show(name = '') {
      const place = tabNames.indexOf(name);
      slideTo(place < 0 ? index : place);
      // An unknown name or the open tab has only slid the row back into place; nothing has
      // changed, so nobody is told.
      if (place < 0 || place === index) return;
      // Goes before `setChosen`, so that the offset already suits the new list when that one
      // starts to drive it.
      folding.focus(name);
      setChosen(name);
      props.onTabChange?.(name);
    },
  });

  const swipe = useSidewaysDrag({
    // The neighbours come into sight during the drag, so their lists have to match the folded
    // header before it starts.
    begin: () => folding.align(),
    // With a width of 400 and page 1 open, a drag of -100 gives 1 + 0.25 = 1.25. The limits keep
    // the row from leaving its first and last page.
    follow: (way) =>
      position.setValue(Math.min(Math.max(index - way / width, 0), tabNames.length - 1)),
    // At a width of 400 the limit is 72: -60 returns to page 1, -100 goes on to page 2. Beyond
    // either end the name is undefined, and `show` slides back.
    letGo: (way) => show(tabNames[Math.abs(way) < width * TURNS ? index : index - Math.sign(way)]),
  });
  const scrollsList = useScrollsList(folding);

  // Keeps its identity until the height changes, so that other renders don't redraw every list
  // that reads the context.
  const frame = useMemo(
    () => ({ folding, topHeight: headerHeight + tabBarHeight, height }),
    [height],
  );
  const translateX = useMemo(() => Animated.multiply(position, -width), [width]);
  // With a header of 200, an offset of 80 moves it up by 80 and one of 500 by no more than 200,
  // which leaves the tab bar at the top.
  const [translateY] = useState(() =>
    folding.offset.interpolate({
      inputRange: [0, headerHeight],
      outputRange: [0, -headerHeight],
      extrapolate: 'clamp',
    }),
  );

  return (
    <FoldingContext value={frame}>
      <View
        style={[styles.fill, clipped]}
        // A page that is hidden has no size, and its lists must not lose theirs.
        onLayout={({ nativeEvent: { layout } }) => layout.width > 0 && setLayout(layout)}
      >
        <Animated.View style={[styles.top, { transform: [{ translateY }] }]}>
          <View style={[anyWay, { backgroundColor: props.headerColor }]} {...scrollsList}>
            <View style={{ height: headerHeight }}>{props.renderHeader()}</View>
            <View style={{ height: tabBarHeight }}>
              {props.renderTabBar({ tabNames, focusedTab, onTabPress: show })}
            </View>
          </View>
        </Animated.View>
        <View style={[styles.fill, sideways]} {...swipe}>
          <Animated.View
            style={[styles.row, { width: width * tabNames.length, transform: [{ translateX }] }]}
          >
            {tabNames.map((name) => (
              <Tab
                key={name}
                name={name}
                isFocused={name === focusedTab}
                render={props.renderTab}
              />
            ))}
          </Animated.View>
        </View>
      </View>
    </FoldingContext>
  );
}

interface TabProps {
  name: string;
  isFocused: boolean;
  render: Props['renderTab'];
}

const Tab = memo(function Tab({ name, isFocused, render }: TabProps) {
  // A new object at each render would redraw all readers of the context, even with the same name
  // and focus.
  const tab = useMemo(() => ({ name, isFocused }), [name, isFocused]);
  return (
    <View role="tabpanel" style={styles.fill} {...outOfSight(!isFocused)}>
      <TabContext value={tab}>
        <InFront when={isFocused}>{render(name)}</InFront>
      </TabContext>
    </View>
  );
});

/** Less is a tap. */
const SLACK = 8;

/** The header lies over the lists and not in them, so it hands its drags and the wheel on. */
function useScrollsList(folding: Folding) {
  const ref = useRef<View>(null);
  const wasDragged = useRef(false);
  const snapSoon = useDebounced(() => folding.snap(), 120);

  // Made once, so its handlers keep the first render's `letGo`. That works because `useDebounced`
  // holds its timer and latest action in refs.
  const [{ panHandlers }] = useState(() => {
    let followed = 0;
    return PanResponder.create({
      // Runs at the start of a touch to forget the last drag; false leaves the touch to the
      // buttons in the header.
      onStartShouldSetPanResponderCapture() {
        wasDragged.current = false;
        return false;
      },
      // Takes mainly vertical moves: 10 down and 4 across is a drag, 10 down and 12 across is left
      // to others.
      onMoveShouldSetPanResponder: (_, { dx, dy }) => Math.abs(dy) > Math.max(SLACK, Math.abs(dx)),
      onPanResponderGrant() {
        wasDragged.current = true;
        folding.isHeld = true;
        followed = 0;
      },
      onPanResponderMove(_, { dy }) {
        // `dy` is the whole way so far, so only the difference is passed on: -30 and then -50
        // scroll by 30 and then 20.
        folding.scrollBy(followed - dy);
        followed = dy;
      },
      onPanResponderTerminationRequest: () => false,
      onPanResponderRelease: letGo,
      onPanResponderTerminate: letGo,
    });
  });
  function letGo() {
    // The snap comes 120 ms later and does nothing if a new drag has set this again by then.
    folding.isHeld = false;
    snapSoon();
  }

  // The flag outlives the release until the next touch, so a click that ends a drag still finds it
  // true.
  useEffect(() => ignoreClicks(ref.current, () => wasDragged.current), []);
  useEffect(() => onWheel(ref.current, ({ down }) => folding.scrollBy(down)), []);
  return { ref, ...panHandlers };
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  row: { flex: 1, flexDirection: 'row' },
  top: { position: 'absolute', top: 0, left: 0, right: 0, zIndex: 1 },
});
