/*
 * Shows one list of chart types in two ways, as a strip that scrolls sideways and as a wrapped
 * panel below it. Both get their entries from `chips`, so marking and pressing work alike in them.
 * The chosen tab belongs to the parent: a press goes out through `onCheck`, and a changed
 * `checkedTab` moves the mark and the strip. Only whether the panel is open is kept here.
 */
import { useEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View, type ViewStyle } from 'react-native';
import { useWording } from '#/features/settings/useWording';
import { inert } from '#/platform/inert';
import { size, windowSize } from '#/platform/windowSize';
import { useBackKey } from '#/ui/hooks/useBackKey';
import { TapOutside } from '#/ui/TapOutside';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day, touch } from '#/ui/tokens';
import { type ChartTab, tabs, tabs_s } from './chartTypes';
import { Icon } from './Icon';
import { useLook } from './looks';
import type { CheckModeProps } from './types';

/** What a chip takes up in the strip, on the whole. */
const CHIP = size(75);

/**
 * The types of chart to choose from: a strip, or all at once under its arrow. That panel lies over
 * what follows, so the chart draws the switch above its siblings.
 */
export function AstrolabeCheckMode(props: CheckModeProps) {
  const { style, astrolabeType, checkedTab, fileManageState, fileManage, onCheck } = props;
  const look = useLook(style);
  const { comment } = useWording();
  const [open, setOpen] = useState(false);
  const close = () => setOpen(false);
  // Back closes the panel while it is open; otherwise no handler is given.
  useBackKey(open ? close : undefined);

  const isSingle = astrolabeType === 'single';
  const list = isSingle ? tabs : tabs_s;
  // The tab is found by its name, not its `type`. An unknown name gives -1, which is raised to 0,
  // so the first chip is marked.
  const index = Math.max(
    0,
    list.findIndex(({ name }) => name === checkedTab.name),
  );

  const strip = useRef<ScrollView>(null);
  // Reckons with an average width instead of measuring. Before scaling, index 4 aims at 300 - 37.5
  // = 262.5, and index 0 at -37.5, which is raised to 0.
  const centre = (animated: boolean) =>
    strip.current?.scrollTo({ x: Math.max(0, index * CHIP - CHIP / 2), animated });
  // Glides to a new choice. The jump without animation belongs to `onContentSizeChange`, when the
  // chips have just got their widths.
  useEffect(() => centre(true), [index]);

  function choose(tab: ChartTab) {
    // Asked before anything else: if `fileManageState` says no, `fileManage` takes over, the panel
    // stays as it is and no choice goes out.
    if (!fileManageState()) return fileManage();
    // Comparing the objects is enough, as both come out of the same `list`.
    if (tab === list[index]) return;
    close();
    onCheck({ checkMode: tab });
  }

  // This `style` is the press area's and hides the component's own: the strip passes `place`, the
  // panel `cell`.
  const chips = (style: ViewStyle) =>
    list.map((tab, at) => (
      <Touch key={tab.type} onPress={() => choose(tab)} aria-selected={at === index} style={style}>
        <View style={[styles.chip, at === index && { backgroundColor: day.action }]}>
          <Text style={{ color: at === index ? day.onAction : look.text }}>{tab.name}</Text>
        </View>
      </Touch>
    ));

  return (
    <View style={[styles.switch, { backgroundColor: look.ground }]}>
      {/* Only out of sight under the heading, so that it stays where it was scrolled to. */}
      <View style={[styles.room, open && styles.unseen]} {...inert(open)}>
        <ScrollView
          ref={strip}
          horizontal
          nestedScrollEnabled
          showsHorizontalScrollIndicator={false}
          onContentSizeChange={() => centre(false)}
          style={keepsSwipes}
          contentContainerStyle={styles.strip}
        >
          {chips(styles.place)}
        </ScrollView>
      </View>
      {open && (
        <Text bold style={[styles.heading, { color: look.time }]}>
          所有{isSingle ? '个人盘' : comment.compatibility}
        </Text>
      )}
      <Touch
        label={open ? '收起' : '展开'}
        aria-expanded={open}
        onPress={() => setOpen(!open)}
        style={styles.arrow}
      >
        <Icon picture={look.down} side={20} flipped={open} />
      </Touch>
      {open && (
        <View style={styles.below}>
          <View style={styles.cover}>
            <TapOutside onPress={close} />
          </View>
          <View style={[styles.panel, { backgroundColor: look.ground }]}>{chips(styles.cell)}</View>
        </View>
      )}
    </View>
  );
}

/** A browser would else go on to the next page of the room at the strip's end. */
const keepsSwipes = { overscrollBehaviorX: 'contain' } as ViewStyle;

/**
 * `below` is out of the flow and starts at the switch's lower edge, so opening the panel shifts
 * nothing. The cover needs a height of its own, since `below` is only as tall as the panel.
 */
const styles = StyleSheet.create({
  switch: { height: touch, flexDirection: 'row', alignItems: 'center', zIndex: 1 },
  room: { flex: 1 },
  unseen: { opacity: 0 },
  strip: { paddingLeft: size(12), alignItems: 'center' },
  place: { height: touch, paddingHorizontal: size(4), justifyContent: 'center' },
  cell: { paddingTop: size(16), paddingHorizontal: size(8) },
  chip: {
    height: size(26),
    borderRadius: size(13),
    paddingHorizontal: size(12),
    justifyContent: 'center',
  },
  heading: { position: 'absolute', left: size(16) },
  arrow: { width: touch, height: touch, alignItems: 'center', justifyContent: 'center' },
  below: { position: 'absolute', left: 0, right: 0, top: touch },
  cover: {
    position: 'absolute',
    left: 0,
    right: 0,
    top: 0,
    height: windowSize.height,
    backgroundColor: 'rgba(0, 0, 0, 0.6)',
  },
  panel: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    paddingHorizontal: size(8),
    paddingBottom: size(16),
  },
});
