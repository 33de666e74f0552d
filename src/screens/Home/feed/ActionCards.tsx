/*
 * Draws the row of entries to the readings and, below it, up to two wider cards. Settings decide
 * what is shown: one flag removes the whole block, others take away the reading entries or tarot
 * alone, and the healing entry stays as long as the block does. The quick question card is paired
 * with the tests or with the community, depending on `showEvaluation`. A tap on an entry runs its
 * `open`, which comes from `./entries` or, for the pair chart, from the caller, and reports its
 * name.
 */
import Calendar from 'lucide-react-native/icons/calendar-days';
import Cards from 'lucide-react-native/icons/gallery-vertical-end';
import Endless from 'lucide-react-native/icons/infinity';
import Healing from 'lucide-react-native/icons/message-circle-heart';
import Orbit from 'lucide-react-native/icons/orbit';
import Portrait from 'lucide-react-native/icons/scan-heart';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { getHomeQuestions } from '#/api/home';
import { useRecommendedTestStatus } from '#/features/reports/useRecommendedTestStatus';
import { useConfigSettings } from '#/features/settings/configSettings';
import { useWording } from '#/features/settings/useWording';
import { size } from '#/platform/windowSize';
import { useContent } from '#/ui/hooks/useContent';
import { gradient } from '#/ui/styling';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day, fade, radius, space } from '#/ui/tokens';
import { useChosenMode } from '#/ui/useChosenMode';
import {
  openBirthChart,
  openChart,
  openHealing,
  openLovePortrait,
  openSection,
  reportEntry,
} from './entries';
import { CommunityCard, QuickAskCard, TestCard } from './SubCards';

/** The way to every reading, and two wider cards below it. */
export const ActionCards = memo(function ActionCards({ goCombin }: { goCombin: () => void }) {
  const settings = useConfigSettings();
  const { showEvaluation } = useRecommendedTestStatus();
  const questions = useContent(getHomeQuestions);

  // Stays below the hooks: React needs the same hooks to run at each render, also when a changed
  // setting hides the block.
  if (settings.hideTarotAndAstroAndHeal) return null;
  // With `hideExplore` set, for example, only the healing entry is left above, and the lower row
  // appears only if `showEvaluation` is true, with the test card alone.
  const hasReadings = !settings.hideExplore && !settings.hideTarotAndAstroOnline;

  return (
    <View style={styles.block}>
      <Entries
        hasReadings={hasReadings}
        hasTarot={hasReadings && !settings.hideTarot}
        goCombin={goCombin}
      />
      {(hasReadings || showEvaluation) && (
        <View style={styles.cards}>
          {hasReadings && <QuickAskCard questions={questions} />}
          {showEvaluation ? <TestCard /> : <CommunityCard />}
        </View>
      )}
    </View>
  );
});

interface EntriesProps {
  hasReadings: boolean;
  hasTarot: boolean;
  goCombin: () => void;
}

/**
 * Memoized apart from the cards, so the arrival of the questions does not redraw the entries,
 * provided that the caller passes the same `goCombin`.
 */
const Entries = memo(function Entries({ hasReadings, hasTarot, goCombin }: EntriesProps) {
  const { comment } = useWording();
  return (
    <View style={styles.entries}>
      {hasTarot && <Entry name="tarot" label={comment.tarot} open={() => openSection('tarot')} />}
      {hasReadings && (
        <>
          <Entry name="xingpan" label={comment.astrology} open={openChart} />
          <Entry name="hepan" label={comment.compatibility} open={goCombin} />
          <Entry name="love_portrait_introduce" label="真爱画像" open={openLovePortrait} />
          <Entry name="shengchen" label={comment.birthday} open={openBirthChart} />
        </>
      )}
      <Entry name="liaoyu" label="聊愈" open={openHealing} />
    </View>
  );
});

/** By the names under which the entries are reported. */
const looks = {
  tarot: { Icon: Cards, color: day.action },
  xingpan: { Icon: Orbit, color: '#5B7DEB' },
  hepan: { Icon: Endless, color: day.danger },
  love_portrait_introduce: { Icon: Portrait, color: '#D65FB4' },
  shengchen: { Icon: Calendar, color: '#E58E2E' },
  liaoyu: { Icon: Healing, color: '#45B37B' },
};

interface EntryProps {
  /**
   * Both the key into `looks` and the name sent with the report, so renaming a key also changes
   * what is reported.
   */
  name: keyof typeof looks;
  label: string;
  open: () => void;
}

function Entry({ name, label, open }: EntryProps) {
  const { Icon, color } = looks[name];
  const tint = fade(color, 0.12);
  // On the night's grey ground a plain tint would look muddy.
  const ground =
    useChosenMode() === 'night'
      ? { backgroundColor: day.card, ...gradient(`linear-gradient(${fade(color, 0.03)}, ${tint})`) }
      : { backgroundColor: tint };

  function press() {
    // These two are reported from this page, before their question for a profile covers it.
    const reportsFirst = name === 'xingpan' || name === 'shengchen';
    // A tap on `xingpan` reports and then opens; a tap on `hepan` opens and then reports. Neither
    // order waits for work that `open` leaves running.
    if (reportsFirst) reportEntry(name);
    open();
    if (!reportsFirst) reportEntry(name);
  }

  // Labels of more than two characters get the smaller size to fit on one line: "聊愈" is drawn at
  // 13, "真爱画像" at 11.
  return (
    <Touch onPress={press} style={[styles.entry, ground]}>
      <Text size={label.length > 2 ? 11 : 13} bold numberOfLines={1} style={styles.label}>
        {label}
      </Text>
      <Icon size={size(26)} color={color} strokeWidth={1.6} />
    </Touch>
  );
}

/**
 * Six entries of 52 with five gaps of 6.2 take 343 in the units given to `size`; a seventh entry
 * or a wider gap has to be reckoned against the width of the row.
 */
const styles = StyleSheet.create({
  block: { paddingHorizontal: space.margin, paddingTop: space.gap, gap: space.gap },
  entries: { flexDirection: 'row', gap: size(6.2) },
  entry: {
    width: size(52),
    height: size(72),
    gap: size(5),
    paddingBottom: size(2),
    borderRadius: radius.card,
    alignItems: 'center',
    justifyContent: 'center',
  },
  label: { lineHeight: size(20) },
  cards: { flexDirection: 'row', justifyContent: 'space-between' },
});
