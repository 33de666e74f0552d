/*
 * Draws the top bar of a page with two tabs: a way back, the tabs and a button for choosing a
 * profile. The active tab belongs to the parent: a press only hands over its index, and the bar
 * looks different once activeTab comes back changed.
 */
import UserRound from 'lucide-react-native/icons/user-round';
import { StyleSheet, View } from 'react-native';
import { useHandleAstrolabeFileBtn } from '#/features/profiles/useAstrolabeJudge';
import { useWording } from '#/features/settings/useWording';
import { NavigationService } from '#/navigation/service';
import { size } from '#/platform/windowSize';
import { useAppSelector } from '#/store';
import { leaveOnce } from '#/ui/BackButton';
import { Glyph } from '#/ui/Glyph';
import { IconButton } from '#/ui/IconButton';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { useTheme } from '#/ui/theme';
import { touch } from '#/ui/tokens';

interface Props {
  /**
   * Position in the list of titles below, 0 or 1.
   */
  activeTab: number;
  setActiveTab: (tab: number) => void;
}

/**
 * Called without its object from here on, so goBack must not depend on this.
 */
const { goBack } = NavigationService;

export function CustomNavigation({ activeTab, setActiveTab }: Props) {
  const theme = useTheme();
  const { comment } = useWording();
  const profilesCount = useAppSelector(({ profiles }) => profiles.profilesCount);
  // Both callbacks are goBack, so whichever of them the hook calls leads away from this page.
  const changeProfile = useHandleAstrolabeFileBtn(profilesCount, 'single', goBack, goBack);
  return (
    <View style={styles.bar}>
      <Touch label="返回" onPress={() => leaveOnce(goBack)} style={styles.back}>
        <Glyph name="back" />
      </Touch>
      <View role="tablist" style={styles.tabs}>
        {[comment.sizhuBirthday, '生辰历'].map((title, tab) => {
          // The marker is drawn for inactive tabs too and merely lacks a colour, so the titles
          // don't shift when the tab changes. Titles serve as keys and therefore have to differ.
          const isActive = tab === activeTab;
          return (
            <Touch
              key={title}
              role="tab"
              aria-selected={isActive}
              onPress={() => setActiveTab(tab)}
              style={styles.tab}
            >
              <Text size={17} bold={isActive} tone={isActive ? 'text' : 'third'}>
                {title}
              </Text>
              <View style={[styles.marker, isActive && { backgroundColor: theme.action }]} />
            </Touch>
          );
        })}
      </View>
      <IconButton icon={UserRound} label="选择档案" onPress={changeProfile} />
    </View>
  );
}

/**
 * The tabs take the width that the buttons leave and are centred within it. Their content sits at
 * the bottom, which keeps the markers on one line.
 */
const styles = StyleSheet.create({
  bar: { height: touch, flexDirection: 'row', alignItems: 'center', paddingHorizontal: size(4) },
  back: { width: touch, height: touch, alignItems: 'center', justifyContent: 'center' },
  tabs: { flex: 1, flexDirection: 'row', justifyContent: 'center' },
  tab: {
    height: touch,
    paddingHorizontal: size(14),
    alignItems: 'center',
    justifyContent: 'flex-end',
  },
  marker: { width: size(18), height: size(3), borderRadius: size(2), marginVertical: size(4) },
});
