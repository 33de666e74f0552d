/*
 * Draws the bar of period tabs in two layers that share their styles and the Tabs component.
 * PeriodTabBar is the visible one and owns the current tab; TabNavWrap has only touch areas and
 * sends each tap by key through FunctionUtils to the handler that PeriodTabBar registers. Taps on
 * either layer therefore end in handleTabPress, which checks for profiles, opens the drawer if
 * needed and switches after a short delay. A parent can also switch directly through the ref.
 */
import { type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { withProfiles } from '#/features/profiles/withProfiles';
import { useConfigSettings } from '#/features/settings/configSettings';
import { useWording } from '#/features/settings/useWording';
import { FUNCTION_KEY_HOME_LUCK, FunctionUtils } from '#/navigation/functionUtils';
import { NavigationService } from '#/navigation/service';
import { inert } from '#/platform/inert';
import { size } from '#/platform/windowSize';
import { isProfileListKnown } from '#/store/known';
import { useToday } from '#/ui/hooks/useToday';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { space } from '#/ui/tokens';
import { useDrawerColors } from './colors';
import { HomeMusicContainer } from './HomeMusicContainer';
import { TabsEnum } from './periods';
import { Sign, SignTouch } from './Sign';
import { StarDetailBtn } from './StarDetailBtn';

const PRESS_TAB = 'TabNavWrap.handleTabPress';
/**
 * The feed's drawer also uses this to work out when the scrolled feed reaches the bar, and then
 * removes the unseen layer.
 */
export const BAR_HEIGHT = size(36 + 8);

/**
 * The order matters: a tap is passed on as an index into this list, also between the two layers.
 */
const tabs = [
  { type: TabsEnum.DAY, wording: 'tab_day' },
  { type: TabsEnum.WEEK, wording: 'tab_week' },
  { type: TabsEnum.MOON, wording: 'tab_month' },
] as const;

export interface PeriodTabs {
  setTab(type: TabsEnum): void;
}

interface Props {
  ref: Ref<PeriodTabs>;
  isPulledDown: boolean;
  onChange(type: TabsEnum): void;
  resetDrawer(): void;
}

/** Day, week and month. While the drawer is closed it lies under the feed and is only seen. */
export function PeriodTabBar({ ref, isPulledDown, onChange, resetDrawer }: Props) {
  const [current, setCurrent] = useState(TabsEnum.DAY);
  const switching = useRef<ReturnType<typeof setTimeout>>(undefined);
  const showsSign = useShowsSign();
  // Used as the key of Sign, so a new day mounts a fresh one.
  const today = useToday();

  function setTab(type: TabsEnum) {
    setCurrent(type);
    onChange(type);
  }

  // With a closed drawer, week or month opens it and then switches, while day only switches. In
  // the open drawer each tap only switches.
  function handleTabPress(index: number) {
    const { type } = tabs[index]!;
    const show = (opens: boolean) => {
      if (opens) FunctionUtils.invoke(FUNCTION_KEY_HOME_LUCK);
      // The new strip is drawn once the feed has slid away.
      clearTimeout(switching.current);
      // A new tap replaces the one still waiting: week and then month within 300 ms switches to
      // month only.
      switching.current = setTimeout(() => setTab(type), 300);
    };
    // After the form the drawer is opened for any tab, day included, since show gets true.
    const pageCb = () => {
      NavigationService.goBack();
      show(true);
    };
    withProfiles(({ profilesCount }) => {
      if (profilesCount) show(!isPulledDown && type !== TabsEnum.DAY);
      else NavigationService.navigate('ModifyArchive', { pageCb });
    }, isProfileListKnown);
  }

  useImperativeHandle(ref, () => ({ setTab }));
  // Without a dependency list this registers anew after every render, so a tap from the other
  // layer meets a handler with the current isPulledDown. The returned remover takes the old one
  // away first.
  useEffect(() => FunctionUtils.register(PRESS_TAB, handleTabPress));
  // Keeps a waiting switch from setting state after unmounting.
  useEffect(() => () => clearTimeout(switching.current), []);

  return (
    <View style={styles.bar} {...inert(!isPulledDown)}>
      <Tabs current={current} onPress={handleTabPress} />
      {isPulledDown && <StarDetailBtn currentTab={current} resetDrawer={resetDrawer} />}
      <View style={[styles.controls, isPulledDown && styles.hidden]}>
        <HomeMusicContainer />
        <Sign key={today} isShown={showsSign} />
      </View>
    </View>
  );
}

/** Lies unseen over the feed, just where the bar shows through it, and takes the bar's taps. */
export function TabNavWrap() {
  // Both layers ask the same hook, so there is no touch area for a sign that is not drawn.
  const showsSign = useShowsSign();
  return (
    <View style={styles.bar} pointerEvents="box-none">
      <Tabs onPress={(index) => FunctionUtils.invoke(PRESS_TAB, index)} />
      <View style={styles.controls}>
        <HomeMusicContainer unseen />
        {showsSign && <SignTouch />}
      </View>
    </View>
  );
}

/**
 * A single one of these flags is enough to hide the sign.
 */
function useShowsSign() {
  const flags = useConfigSettings();
  return !(
    flags.hideTarot ||
    flags.hideExplore ||
    flags.hideTarotAndAstroOnline ||
    flags.hideTarotAndAstroAndHeal
  );
}

/** Without a current one, only their places. */
function Tabs({ current, onPress }: { current?: TabsEnum; onPress(index: number): void }) {
  // A tab's width comes from the length of its wording, not from the drawn text, so the unseen
  // layer gets the same places without any: two characters give 2 × 20 + 12 = 52.
  const { home } = useWording();
  const colors = useDrawerColors();
  return (
    <View style={styles.tabs}>
      {tabs.map(({ type, wording }, index) => (
        <Touch
          key={type}
          label={home[wording]}
          aria-selected={current && type === current}
          onPress={() => onPress(index)}
          style={[styles.tab, { width: size(20 * home[wording].length + 12) }]}
        >
          {current && (
            <Text
              size={20}
              bold
              allowFontScaling={false}
              style={[styles.label, type !== current && { color: colors.dimmed }]}
            >
              {home[wording]}
            </Text>
          )}
        </Touch>
      ))}
    </View>
  );
}

/**
 * The 6 taken off the left margin is half of the 12 spare units in a tab's width, so a centred
 * label of full-width characters starts right at space.margin.
 */
const styles = StyleSheet.create({
  bar: {
    height: BAR_HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  tabs: { flexDirection: 'row', marginLeft: space.margin - size(6) },
  tab: { height: BAR_HEIGHT, alignItems: 'center', justifyContent: 'center' },
  label: { lineHeight: size(28) },
  controls: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: size(10),
    marginRight: space.margin,
  },
  hidden: { display: 'none' },
});
