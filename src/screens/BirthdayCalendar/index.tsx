import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Birthday } from '#/features/birthChart/Birthday';
import { paper } from '#/features/birthChart/palette';
import { navigate } from '#/navigation/service';
import { size } from '#/platform/windowSize';
import { useAppDispatch, useAppSelector } from '#/store';
import { fetchProfiles } from '#/store/profiles';
import { Button } from '#/ui/Button';
import { Point } from '#/ui/Point';
import { Screen } from '#/ui/Screen';
import { StarRing } from '#/ui/StarRing';
import { Empty } from '#/ui/states';
import { gradient } from '#/ui/styling';
import { FixedTheme } from '#/ui/theme';
import { space } from '#/ui/tokens';
import { CustomNavigation } from './CustomNavigation';
import { TabSwitch } from './TabSwitch';

const pageNames = ['characters_page', 'characters_calender_page'];

export default function BirthdayCalendar() {
  const [activeTab, setActiveTab] = useState(0);
  const isNobodyThere = useNobodyThere();
  const bodies = [
    <TabSwitch key="summary" setActiveTab={setActiveTab} />,
    <Birthday key="chart" />,
  ];

  return (
    <FixedTheme value={paper}>
      <Screen>
        <Point pageName={pageNames[activeTab]!} />
        <CustomNavigation activeTab={activeTab} setActiveTab={setActiveTab} />
        <View style={styles.body}>
          {isNobodyThere ? (
            <Empty text="暂无档案，快去添加吧～">
              <Button title="添加档案" onPress={() => navigate('ModifyArchive')} />
            </Empty>
          ) : (
            bodies.map((body, tab) => (
              <ScrollView
                key={tab}
                showsVerticalScrollIndicator={false}
                style={tab !== activeTab && styles.hidden}
                contentContainerStyle={tab === 0 ? styles.summary : styles.chart}
              >
                {body}
              </ScrollView>
            ))
          )}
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

/** Somebody without profiles has no chart, and the list can delete the last one while it shows. */
function useNobodyThere() {
  const dispatch = useAppDispatch();
  const isNobody = useAppSelector(
    ({ profiles }) => !profiles.hasProfiles && !profiles.singleUser.length,
  );
  // Before the profiles have arrived there is nobody either.
  const [isKnown, setKnown] = useState(!isNobody);
  useEffect(() => {
    if (!isNobody) setKnown(true);
    else if (!isKnown)
      dispatch(fetchProfiles())
        .unwrap()
        .then(() => setKnown(true))
        .catch(() => {}); // The failure was shown; the next visit asks again.
  }, [isNobody]);
  return isNobody && isKnown;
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
