import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Id } from '#/api/calls';
import { size } from '#/platform/windowSize';
import { useAppSelector } from '#/store';
import { FixedTheme } from '#/ui/theme';
import { BaseBirthday } from './BaseBirthday';
import { FleetingBirthday } from './FleetingBirthday';
import { paper } from './palette';
import { TabSwitch } from './TabSwitch';

const views = [BaseBirthday, FleetingBirthday];

interface Props {
  /** Whose chart to show; without one, that of the profile chosen for single charts. */
  singleUserParams?: { id: Id }[];
  birthdayStyle?: 'default' | 'colorful' | (string & {});
  isTeacher?: boolean;
  /** Under this key of the command bus the host takes pictures of the chart on show. */
  shotKey?: string;
}

const nobody: { id: Id }[] = [];

/** Somebody's birth chart: the four pillars (基本), and the same in the flow of time (流盘). */
export function Birthday({
  singleUserParams = nobody,
  birthdayStyle = 'default',
  isTeacher = false,
  shotKey = '',
}: Props) {
  const singleUser = useChosenProfile(singleUserParams);
  const [activeTab, setActiveTab] = useState(0);
  const [opened, setOpened] = useState([0]);

  function changeTab(tab: number) {
    setActiveTab(tab);
    if (!opened.includes(tab)) setOpened([...opened, tab]);
  }
  return (
    <FixedTheme value={paper}>
      <TabSwitch activeTab={activeTab} onChange={changeTab} birthdayStyle={birthdayStyle} />
      <View style={!isTeacher && styles.space}>
        {views.map(
          (Chart, tab) =>
            opened.includes(tab) && (
              // Hidden, not closed: the chart and what is chosen in it stay.
              <View key={tab} style={tab !== activeTab && styles.hidden}>
                <Chart
                  active={tab === activeTab}
                  singleUser={singleUser}
                  isTeacher={isTeacher}
                  shotKey={shotKey}
                />
              </View>
            ),
        )}
      </View>
    </FixedTheme>
  );
}

/** The host's profile goes before the user's own choice, and nobody never replaces somebody. */
function useChosenProfile(given: { id: Id }[]) {
  const stored = useAppSelector(({ profiles }) => profiles.singleUser);
  const [chosen, setChosen] = useState(nobody);
  useEffect(() => {
    if (given.length) setChosen(given);
  }, [given]);
  useEffect(() => {
    if (!given.length && stored.length) setChosen(stored);
  }, [stored]);
  return chosen;
}

const styles = StyleSheet.create({
  space: { paddingBottom: size(40) },
  hidden: { display: 'none' },
});
