/*
 * Shows a button that carries the drawer's profile and tab over to the chart. A tap selects the
 * profile, stores which chart is wanted, starts the navigation and then calls resetDrawer.
 */
import { StyleSheet } from 'react-native';
import { communityABTest, useConfigSettings } from '#/features/settings/configSettings';
import { useWording } from '#/features/settings/useWording';
import { NavigationService } from '#/navigation/service';
import { size } from '#/platform/windowSize';
import { setDataSync } from '#/shell/storage';
import { useAppDispatch, useAppSelector } from '#/store';
import { selectProfile } from '#/store/profiles';
import { Glyph } from '#/ui/Glyph';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { useDrawerColors } from './colors';
import { TabsEnum } from './periods';

const transit = { name: '行运', type: 'transit' };
const thirdProgressed = { name: '三限', type: 'thirdProgressed' };

interface Props {
  currentTab: TabsEnum;
  resetDrawer(): void;
}

/** Leads to the chart that the fortune on show was read from. */
export function StarDetailBtn({ currentTab, resetDrawer }: Props) {
  const dispatch = useAppDispatch();
  const profile = useAppSelector((state) => state.profiles.fateProfile);
  const colors = useDrawerColors();
  const { comment } = useWording();
  // A hook call inside the condition, which works because it runs on every render and no hook
  // follows the early return.
  if (useConfigSettings().hideTarot) return null;

  function goSingleTab() {
    // With no fate profile the store's selection stays as it is.
    if (profile) dispatch(selectProfile(profile));
    // MOON alone leads to thirdProgressed; DAY and the remaining tabs get transit.
    const chart = currentTab === TabsEnum.MOON ? thirdProgressed : transit;
    // Written before the navigation starts, so a page that reads this key while opening finds the
    // new choice.
    setDataSync('LS_ASTROLABE_CHECKEDTAB_single', JSON.stringify(chart));
    communityABTest(NavigationService, 'astrolabe');
    resetDrawer();
  }

  return (
    <Touch onPress={goSingleTab} style={[styles.button, { backgroundColor: colors.faint }]}>
      <Text tone="action">{`查看${comment.astrology}`}</Text>
      <Glyph name="forward" size={size(16)} color={colors.actionText} />
    </Touch>
  );
}

const styles = StyleSheet.create({
  button: {
    width: size(100),
    height: size(36),
    paddingLeft: size(14),
    borderTopLeftRadius: size(18),
    borderBottomLeftRadius: size(18),
    flexDirection: 'row',
    alignItems: 'center',
    gap: size(2),
  },
});
