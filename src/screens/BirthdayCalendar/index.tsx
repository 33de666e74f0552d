/*
 * Holds the summary and the chart as two tabs under one navigation bar. useHindrance decides
 * whether they are drawn at all: it returns undefined once a profile is chosen, and otherwise the
 * element that takes their place. The number of the active tab lives here and is shared by the
 * bar, the link inside the summary, the reported page name and the watermark.
 */
import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Birthday } from '#/features/birthChart/Birthday';
import { paper } from '#/features/birthChart/palette';
import { pick } from '#/features/profiles/gatherProfiles';
import { NavigationService, navigate } from '#/navigation/service';
import { size } from '#/platform/windowSize';
import { store, useAppSelector } from '#/store';
import { areProfilesKnown, whenProfilesKnown } from '#/store/known';
import { Button } from '#/ui/Button';
import { Point } from '#/ui/Point';
import { Screen } from '#/ui/Screen';
import { StarRing } from '#/ui/StarRing';
import { Empty, ErrorState, Loading } from '#/ui/states';
import { gradient } from '#/ui/styling';
import { FixedTheme } from '#/ui/theme';
import { space } from '#/ui/tokens';
import { CustomNavigation } from './CustomNavigation';
import { TabSwitch } from './TabSwitch';

/**
 * Indexed by tab, so the order must match that of bodies: 0 is the summary, 1 the chart.
 */
const pageNames = ['characters_page', 'characters_calender_page'];

export default function BirthdayCalendar() {
  const [activeTab, setActiveTab] = useState(0);
  const hindrance = useHindrance();
  const bodies = [
    <TabSwitch key="summary" setActiveTab={setActiveTab} />,
    <Birthday key="chart" />,
  ];

  // Both tabs stay mounted and the inactive one is only hidden, so each keeps its state when the
  // user switches. The watermark is drawn over the chart and lets touches through.
  return (
    <FixedTheme value={paper}>
      <Screen>
        <Point pageName={pageNames[activeTab]!} />
        <CustomNavigation activeTab={activeTab} setActiveTab={setActiveTab} />
        <View style={styles.body}>
          {hindrance ??
            bodies.map((body, tab) => (
              <ScrollView
                key={tab}
                showsVerticalScrollIndicator={false}
                style={tab !== activeTab && styles.hidden}
                contentContainerStyle={tab === 0 ? styles.summary : styles.chart}
              >
                {body}
              </ScrollView>
            ))}
          {activeTab === 1 && (
            <View style={styles.watermark} pointerEvents="none">
              <StarRing size={size(300)} color={paper.action} />
            </View>
          )}
        </View>
      </Screen>
    </FixedTheme>
  );
}

/** What stands in place of the charts while nobody is chosen, and the way to somebody. */
function useHindrance() {
  // Reads the store, so the charts appear as soon as a profile is chosen, wherever that happens.
  const { hasProfiles, singleUser } = useAppSelector(({ profiles }) => profiles);
  const isKnown = useAppSelector(areProfilesKnown);
  const [hasFailed, setFailed] = useState(false);
  // The outcome is read from the store after the wait, not from isKnown, which still holds the
  // value of the render that started the call.
  async function load() {
    setFailed(false);
    await whenProfilesKnown();
    setFailed(!areProfilesKnown(store.getState()));
  }
  // Runs each time the screen gains focus. The void keeps the promise from being returned, since
  // an effect may only return a cleanup function. The empty dependencies do no harm: load uses
  // only a state setter and the store.
  useFocusEffect(useCallback(() => void load(), []));

  // The order matters: a chosen profile is enough even before the rest is known, and "no profiles"
  // may be said only once they are known.
  if (singleUser.length) return undefined;
  if (!isKnown) return hasFailed ? <ErrorState onRetry={load} /> : <Loading />;
  if (!hasProfiles)
    return (
      <Empty text="暂无档案，快去添加吧～">
        <Button title="添加档案" onPress={() => navigate('ModifyArchive')} />
      </Empty>
    );
  return (
    <Empty text="请选择档案">
      <Button title="去选择" onPress={() => pick(1, NavigationService.goBack)} />
    </Empty>
  );
}

const styles = StyleSheet.create({
  body: { flex: 1, ...gradient(`linear-gradient(${paper.page}, #F3E5D2)`) },
  hidden: { display: 'none' },
  summary: { paddingHorizontal: space.margin, paddingTop: size(8) },
  // Seven columns need the room.
  chart: { paddingHorizontal: size(8), paddingTop: size(8) },
  watermark: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    opacity: 0.08,
  },
});
