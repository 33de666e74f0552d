/*
 * Draws the row of pills for a tabbed feed and keeps the marked one in view. A press only asks the
 * feed to turn; once the feed has turned, it sends the tab's name back over the command bus with
 * false, and that moves the mark. A command without that false comes from elsewhere, so it turns
 * the feed as well. The tint is a separate view, driven by how far the header has folded.
 */
import { useEffect, useRef, useState } from 'react';
import { Animated, type ScrollView, StyleSheet, View } from 'react-native';
import { reportBuryingPoint } from '#/analytics';
import type { ConsultTool } from '#/api/consultTools';
import { FunctionUtils } from '#/navigation/functionUtils';
import { DragScrollView } from '#/platform/dragScroll';
import { size } from '#/platform/windowSize';
import type { TabBarProps } from '#/ui/foldingTabs/FoldingTabs';
import { useFolding } from '#/ui/foldingTabs/folding';
import { space } from '#/ui/tokens';
import { PILL_ROW_PADDING, Pill } from '../Pill';
import { HelpMonitoringView } from './HelpNav';
import { changeTabKey, type Objective } from './keys';
import { PostStateBarNew } from './PostStateBarNew';

/**
 * The feed's layout is given this same height, and the banner hangs right below it, so all of them
 * move together when it changes.
 */
export const TAB_BAR_HEIGHT = size(50);

export interface ToolBarProps extends TabBarProps {
  tools: ConsultTool[];
  objective: Objective;
  scene: string;
}

/** The pills of a tabbed feed. The mark does not follow a press but the feed, which reports its page. */
export function TabBar({
  tabNames,
  focusedTab,
  onTabPress,
  tools,
  objective,
  scene,
}: ToolBarProps) {
  // The prop counts only at the first render; afterwards `changeTab` alone moves the mark.
  const [marked, setMarked] = useState(focusedTab);
  const strip = useRef<ScrollView>(null);
  // Left edge of each pill by tab name, filled in as the pills are laid out. It is a ref because a
  // new measure needs no redraw.
  const lefts = useRef(new Map<string, number>());

  // `press` is false when the feed reports a turn it has already made; calling `onTabPress` then
  // would ask for the same turn again. A name that is not among the tabs moves nothing.
  function changeTab(name: string, press = true) {
    if (tabNames.includes(name)) {
      setMarked(name);
      if (press) onTabPress(name);
      // With room before it for the pill on its left.
      strip.current?.scrollTo({ x: Math.max((lefts.current.get(name) ?? 0) - size(120), 0) });
    }
    // Tab names are numbers as text, and the report counts one higher: "0" is sent as 1, and the
    // following tab, "-1", as 0.
    reportBuryingPoint('community_tab_switch', { tab_type: Number(name) + 1, scene });
  }
  // Without a dependency list this registers again after every render, so a command meets the
  // current `tabNames`, `scene` and `onTabPress`.
  useEffect(() => FunctionUtils.register(changeTabKey(objective), changeTab));

  return (
    <View>
      {objective === 'help' && <HelpMonitoringView />}
      <DragScrollView
        ref={strip}
        horizontal
        role="tablist"
        showsHorizontalScrollIndicator={false}
        contentContainerStyle={styles.strip}
      >
        {tabNames.map((name) => (
          <Pill
            key={name}
            title={tools.find(({ type }) => String(type) === name)?.name ?? ''}
            isMarked={name === marked}
            onPress={() => onTabPress(name)}
            onLayout={({ nativeEvent }) => lefts.current.set(name, nativeEvent.layout.x)}
          />
        ))}
      </DragScrollView>
      <View pointerEvents="box-none" style={styles.banner}>
        <PostStateBarNew objective={objective} />
      </View>
    </View>
  );
}

/** A tint for behind the pills, which shows once the header has folded away. */
export function TabColorView() {
  const { offset, height } = useFolding().folding;
  // The tint comes in over the last unit of folding. With a header of 200 it is clear up to 199
  // and full at 200; clamping holds it at 0 and 1 outside that range.
  const opacity = offset.interpolate({
    inputRange: [height - 1, height],
    outputRange: [0, 1],
    extrapolate: 'clamp',
  });
  return <Animated.View pointerEvents="none" style={[styles.tint, { opacity }]} />;
}

const styles = StyleSheet.create({
  strip: { height: TAB_BAR_HEIGHT, paddingHorizontal: PILL_ROW_PADDING },
  banner: { position: 'absolute', top: TAB_BAR_HEIGHT, left: space.margin, right: space.margin },
  tint: {
    position: 'absolute',
    left: 0,
    right: 0,
    height: TAB_BAR_HEIGHT,
    backgroundColor: '#F8F0FF',
  },
});
