/*
 * Draws the row of Explore sections and decides what a tap leads to. The open section belongs to
 * the parent: a tap calls onChange, and the mark moves when defaultTab comes back changed. Charts
 * and the calendar first need birth profiles, so their taps pass through askForOne or askForTwo,
 * which either go on at once or lead to the profile pages with a callback for the way back. Chat
 * and calendar are screens of their own and leave the open section as it is.
 */
import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { reportBuryingPoint } from '#/analytics';
import {
  type CombinArchiveHandle,
  CombinArchivePopup,
} from '#/features/profiles/CombinArchivePopup';
import { add, addThenPick, pick } from '#/features/profiles/gatherProfiles';
import { forgetTaps, withPair, withProfiles } from '#/features/profiles/withProfiles';
import { communityABTest, useConfigSettings } from '#/features/settings/configSettings';
import { useWording } from '#/features/settings/useWording';
import {
  TAB_ASTROLABE,
  TAB_BIRTHDAY,
  TAB_CHAT_CURE,
  TAB_COMBIN,
  TAB_TAROT,
} from '#/navigation/exploreSections';
import { NavigationService } from '#/navigation/service';
import { size } from '#/platform/windowSize';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { useTheme } from '#/ui/theme';
import { touch } from '#/ui/tokens';

interface Props {
  /** The section that shows. */
  defaultTab: string;
  onChange: (tab: string) => void;
}

const functionNames: Record<string, string> = {
  [TAB_TAROT]: 'tarot',
  [TAB_ASTROLABE]: 'xingpan',
  [TAB_COMBIN]: 'hepan',
  [TAB_BIRTHDAY]: 'shengchen',
};
const CHAT_CURE_CODE = 7;

/**
 * A tap with the profiles at hand uses navigate, which keeps Explore beneath the calendar. Coming
 * from the profile pages uses replace, so the calendar takes the place of the page that was on
 * top.
 */
const { navigate, replace } = NavigationService;
const openCalendar = () => replace('BirthdayCalendar');
/**
 * Returns a function, as the profile pages have to be finished before it may run.
 */
const returnTo = (tab: string) => () => communityABTest(NavigationService, tab);

/** The sections side by side. Who lacks the birth profiles for one is led to them first, and then back. */
export function NavigationBar({ defaultTab, onChange }: Props) {
  const theme = useTheme();
  const { comment } = useWording();
  const { hideTarot, hideTarotAndAstroAndHeal } = useConfigSettings();
  const prompt = useRef<CombinArchiveHandle>(null);

  // Entries without isHidden are undefined there and pass the filter, so only tarot and chat can
  // be hidden by the settings.
  const items = [
    { tab: TAB_TAROT, title: comment.tarot, isHidden: hideTarot },
    { tab: TAB_ASTROLABE, title: comment.astrology },
    { tab: TAB_COMBIN, title: comment.compatibility },
    { tab: TAB_BIRTHDAY, title: comment.sizhuBirthday },
    { tab: TAB_CHAT_CURE, title: '聊愈', isHidden: hideTarotAndAstroAndHeal },
  ].filter(({ isHidden }) => !isHidden);

  function onContentChange(tab: string) {
    forgetTaps();
    // Stands before the check for the current tab: chat opens its screen even when it is the
    // marked section. It also has no entry in functionNames and is reported by a code instead.
    if (tab === TAB_CHAT_CURE) {
      navigate('ChatCure');
      reportBuryingPoint('tab_change', { tab_name: CHAT_CURE_CODE });
      return;
    }
    // A tap on the open section is neither reported nor passed on.
    if (tab === defaultTab) return;
    reportBuryingPoint('explore_click_xingpan', { function_name: functionNames[tab] });

    if (tab === TAB_BIRTHDAY) askForOne(() => navigate('BirthdayCalendar'), openCalendar);
    else if (tab === TAB_ASTROLABE) askForOne(() => onChange(tab), returnTo(tab));
    else if (tab === TAB_COMBIN) askForTwo(() => onChange(tab), returnTo(tab));
    else onChange(tab);
  }

  // A pair needs two profiles that exist and two that are chosen, checked in that order. With
  // none, adding comes first; with one, the popup offers to go on or to add. With three profiles
  // of which one is chosen, pick(2) opens; with two chosen it goes on directly.
  function askForTwo(goOn: () => void, pageCb: () => void) {
    const addFirst = () => addThenPick(2, pageCb);
    withPair(({ profilesCount, combinUser }) => {
      if (profilesCount < 1) addFirst();
      else if (profilesCount === 1) prompt.current?.show({ cb: goOn, confirmCb: addFirst });
      else if (combinUser.length < 2) pick(2, pageCb);
      else goOn();
    });
  }

  return (
    <View role="tablist" style={styles.bar}>
      {items.map(({ tab, title }) => {
        const isCurrent = tab === defaultTab;
        // The first colour is for the other tabs and the second for the current one, picked by
        // Number(isCurrent), which is 0 or 1.
        const color = theme.night
          ? ['rgba(255, 255, 255, 0.22)', '#ffffff']
          : ['rgba(0, 0, 0, 0.26)', '#000'];
        return (
          <Touch
            key={tab}
            role="tab"
            aria-selected={isCurrent}
            onPress={() => onContentChange(tab)}
            style={styles.item}
          >
            <Text size={20} bold style={{ color: color[Number(isCurrent)] }}>
              {title}
            </Text>
            <View style={[styles.marker, isCurrent && { backgroundColor: theme.action }]} />
          </Touch>
        );
      })}
      <CombinArchivePopup ref={prompt} />
    </View>
  );
}

/** Goes on with the profile that is chosen for single charts; `pageCb` goes on from its pages. */
function askForOne(goOn: () => void, pageCb: () => void) {
  // Here one profile is enough: none leads to adding, some but none chosen leads to picking one,
  // and otherwise the section opens straight away.
  withProfiles(({ profilesCount, singleUser }) => {
    if (profilesCount < 1) add(pageCb);
    else if (!singleUser.length) pick(1, pageCb);
    else goOn();
  });
}

/**
 * The marker keeps its room under each title and only gains a colour when current, so titles do
 * not move. The bar is never lower than the touch size, however small the window scales it.
 */
const styles = StyleSheet.create({
  bar: { height: Math.max(size(48), touch), flexDirection: 'row', paddingHorizontal: size(10) },
  // Half of the 12 between two items on each side.
  item: { paddingHorizontal: size(6), alignItems: 'center', justifyContent: 'flex-end' },
  marker: {
    width: size(16),
    height: size(4),
    borderRadius: size(2),
    marginTop: size(2),
    marginBottom: size(4),
  },
});
