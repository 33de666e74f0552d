/*
 * Holds the state of the drawer's content and passes it down. The tab bar sets the kind, the date
 * picker for that kind sets the period, and useFateIndex turns profile, period and pull state into
 * the index that the score and the details show. The heavier parts wait for useDetailsDue, and
 * some time after closing the drawer is put back to its first tab and to the top. Two keys in
 * FunctionUtils let code elsewhere close the drawer or add an archive.
 */
import { useNavigation } from '@react-navigation/native';
import { memo, useEffect, useRef, useState } from 'react';
import { type ScrollView, StyleSheet, View } from 'react-native';
import { reportBuryingPoint } from '#/analytics';
import type { CounselorLiveItem } from '#/api/live';
import {
  FUNCTION_KEY_HOME_ADD_ARCHIVE,
  FUNCTION_KEY_HOME_LUCK_CLOSE,
  FunctionUtils,
} from '#/navigation/functionUtils';
import { DragScrollView } from '#/platform/dragScroll';
import { inert } from '#/platform/inert';
import { size } from '#/platform/windowSize';
import { store, useAppSelector } from '#/store';
import { isProfileListKnown } from '#/store/known';
import { selectFateProfile } from '#/store/profiles';
import { useSteady } from '#/ui/hooks/useSteady';
import { useToday } from '#/ui/hooks/useToday';
import { later } from '#/ui/later';
import { space } from '#/ui/tokens';
import { DatePicker } from './DatePicker';
import { FateScore } from './FateScore';
import { LoadingWrapper } from './LoadingWrapper';
import { addUserArchive, NullAchive } from './NullAchive';
import { PeriodTabBar, type PeriodTabs } from './PeriodTabBar';
import { type Period, periodTypes, TabsEnum } from './periods';
import { maskFortuneManager, PullState } from './pull';
import { useFateIndex } from './useFateIndex';
import { Wrapper } from './Wrapper';

// Each waits for an idle moment whenever it is placed, so they stay placed while the drawer is closed.
const FateDetails = later(async () => (await import('./details')).FateDetails);
/**
 * The three share one module, so once one has imported it the others find it loaded.
 */
const UserNav = later(async () => (await import('./details')).UserNav);
const OnlineQuestionCard = later(async () => (await import('./details')).OnlineQuestionCard);

interface Props {
  isPulledDown: boolean;
  resetDrawer(): void;
  liveDetail?: CounselorLiveItem;
}

/** The feed is back in its place by then. */
const CLOSED_AFTER = 380;

/** The content of the drawer: the fortune of the chosen profile, for a day, a week or a month. */
export const UserFateCard = memo(function UserFateCard(props: Props) {
  const { isPulledDown, resetDrawer } = props;
  const navigation = useNavigation();
  const profile = useAppSelector((state) => state.profiles.fateProfile);
  // Keeps NullAchive away until the profile list is known; before that a missing profile may only
  // mean that it hasn't loaded.
  const isKnown = useAppSelector(isProfileListKnown);
  const today = useToday();
  const [kind, setKind] = useState(TabsEnum.DAY);
  const [period, setPeriod] = useState<Period>();
  // Set while rendering, so React renders again at once, before any child sees a period that has
  // lost its profile. It can't loop, as period is undefined the next time.
  if (period && !profile) setPeriod(undefined);
  const { index, loading } = useFateIndex(profile, period, isPulledDown);
  const areDetailsDue = useDetailsDue(Boolean(index));
  const tabs = useRef<PeriodTabs>(null);
  const list = useRef<ScrollView>(null);
  const toTop = () => list.current?.scrollTo({ y: 0, animated: false });

  // closeByKey is registered once, by an effect with no dependencies, yet needs the current
  // isPulledDown. A plain closure would keep the value of the first render for good.
  const { pick, changeKind, closeByKey, reset } = useSteady({
    pick(picked: Period) {
      setPeriod(picked);
      reportBuryingPoint('fortune_date_tabchange', { date: picked.reported });
    },
    changeKind(next: TabsEnum) {
      // Choosing the tab that is already on is neither stored nor reported.
      if (next === kind) return;
      setKind(next);
      reportBuryingPoint('fortune_time_tabchange', { time_type: periodTypes[next] });
    },
    closeByKey() {
      // The caller learns from the result whether the drawer took the key: false when it is closed
      // or when another screen has the focus.
      const closes = isPulledDown && navigation.isFocused();
      if (closes) resetDrawer();
      return closes;
    },
    reset() {
      toTop();
      // Reads the store directly because this runs late, after the closing delay, and needs the
      // count of that moment.
      if (kind !== TabsEnum.DAY && !store.getState().profiles.profilesCount)
        store.dispatch(selectFateProfile(-1));
      // Goes through the bar rather than setKind, so that the bar and the content don't part: kind
      // is set in changeKind alone.
      tabs.current?.setTab(TabsEnum.DAY);
    },
  });

  useEffect(() => FunctionUtils.register(FUNCTION_KEY_HOME_LUCK_CLOSE, closeByKey), []);
  useEffect(() => FunctionUtils.register(FUNCTION_KEY_HOME_ADD_ARCHIVE, addUserArchive), []);
  useEffect(() => {
    // A new index starts at the top; when the index goes away the scroll position is left alone.
    if (index) toTop();
  }, [index]);
  useAfterClosing(isPulledDown, reset);

  // The picker's key joins kind and today, so a change of tab or of date mounts a fresh picker
  // without the old one's state. For isCurrentPeriod, no period yet and an offset of 0 both count
  // as current.
  return (
    <Wrapper
      nav={areDetailsDue && <UserNav isPulledDown={isPulledDown} goBack={resetDrawer} />}
      isPulledDown={isPulledDown}
      resetDrawer={resetDrawer}
    >
      <PeriodTabBar
        ref={tabs}
        isPulledDown={isPulledDown}
        onChange={changeKind}
        resetDrawer={resetDrawer}
      />
      {profile && (
        <View style={styles.strip} {...inert(!isPulledDown)}>
          <DatePicker
            key={`${kind} ${today}`}
            type={kind}
            onSelectItem={pick}
            preLimitDate={profile.birthdayStr}
            isWhole={areDetailsDue}
          />
        </View>
      )}
      {profile && (
        <LoadingWrapper loading={loading} isPulledDown={isPulledDown}>
          <DragScrollView
            ref={list}
            testID="fortune"
            scrollEnabled={isPulledDown}
            showsVerticalScrollIndicator={false}
            contentContainerStyle={styles.list}
          >
            <FateScore index={index} />
            <View {...inert(!isPulledDown)}>
              {areDetailsDue && (
                <FateDetails
                  index={index}
                  isCurrentPeriod={!period?.offset}
                  resetDrawer={resetDrawer}
                />
              )}
            </View>
          </DragScrollView>
          {areDetailsDue && <OnlineQuestionCard {...props} />}
        </LoadingWrapper>
      )}
      {!profile && isKnown && (
        <View {...inert(!isPulledDown)}>
          <NullAchive />
        </View>
      )}
    </Wrapper>
  );
});

/** The rest of the drawer is drawn once the start has calmed down, or at the first pull. */
function useDetailsDue(hasIndex: boolean) {
  // Goes from false to true once and never back, so the details stay mounted when the index
  // changes or the drawer closes.
  const [areDue, setDue] = useState(false);
  useEffect(() => {
    if (areDue) return;
    // Without an index no timer runs and only a pull can bring the details. If the index goes
    // within the 1500 ms, the cleanup stops the timer and the next index starts a full wait.
    const timer = hasIndex ? setTimeout(() => setDue(true), 1500) : undefined;
    const unsubscribe = maskFortuneManager.setRefresh((state) => {
      // The comparison also takes in the states ordered after PULLING, in case the first one seen
      // is already further on.
      if (state >= PullState.PULLING) setDue(true);
    });
    return () => {
      clearTimeout(timer);
      unsubscribe();
    };
  }, [hasIndex, areDue]);
  return areDue;
}

/** However the drawer came to close. */
function useAfterClosing(isPulledDown: boolean, work: () => void) {
  const wasOpen = useRef(false);
  useEffect(() => {
    // The ref holds the value of the previous run and starts false, so mounting closed doesn't
    // count as closing. Going from true to false does, once.
    const hasClosed = wasOpen.current && !isPulledDown;
    wasOpen.current = isPulledDown;
    if (!hasClosed) return;
    // Opening the drawer again within the 380 ms changes isPulledDown, and the cleanup then drops
    // the work before it can reset an open drawer.
    const timer = setTimeout(work, CLOSED_AFTER);
    return () => clearTimeout(timer);
  }, [isPulledDown]);
}

const styles = StyleSheet.create({
  strip: { height: size(32) },
  list: { paddingHorizontal: space.margin, paddingBottom: size(88) },
});
