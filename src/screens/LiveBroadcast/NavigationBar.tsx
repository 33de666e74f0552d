/*
 * Draws a row of sub-tabs with a search button at its end. It keeps no state: a press only reports
 * the tab's type, and the underline moves once the caller passes a new currentTab.
 */
import Search from 'lucide-react-native/icons/search';
import { StyleSheet, View } from 'react-native';
import { reportBuryingPoint } from '#/analytics';
import { navigate } from '#/navigation/service';
import { size } from '#/platform/windowSize';
import { IconButton } from '#/ui/IconButton';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day } from '#/ui/tokens';
import { ink } from './look';
import type { SubTab, SubTabKey } from './subTabs';

interface Props {
  tabs?: SubTab[];
  /**
   * Compared with each tab's type, not with its id. If no tab has this type, none is underlined.
   */
  currentTab: SubTabKey;
  /**
   * Also called for a press on the tab that is already current.
   */
  onChange?: (type: SubTabKey) => void;
  /**
   * Leaves the search button out; the row of tabs then takes its room, since it has flex 1.
   */
  hideSearch?: boolean;
}

function search() {
  navigate('TarotListScreen');
  reportBuryingPoint('live_search_click', { function_name: '搜索' });
}

export const NavigationBar = ({ tabs = [], currentTab, onChange, hideSearch }: Props) => (
  <View style={styles.bar}>
    <View role="tablist" style={styles.tabs}>
      {tabs.map(({ id, type, name }) => {
        const isCurrent = type === currentTab;
        return (
          <Touch
            key={id}
            role="tab"
            aria-selected={isCurrent}
            onPress={() => onChange?.(type)}
            style={styles.tab}
          >
            <Text size={20} bold style={[styles.name, isCurrent && styles.current]}>
              {name}
            </Text>
            {isCurrent && <View style={styles.underline} />}
          </Touch>
        );
      })}
    </View>
    {!hideSearch && <IconButton icon={Search} label="搜索" size={24} onPress={search} />}
  </View>
);

const styles = StyleSheet.create({
  bar: { height: size(48), paddingLeft: size(10), paddingRight: size(6), flexDirection: 'row' },
  tabs: { flex: 1, flexDirection: 'row' },
  tab: { paddingHorizontal: size(6), paddingTop: size(8), alignItems: 'center' },
  name: { lineHeight: size(28), color: ink.faint },
  current: { color: ink.strong },
  underline: {
    width: size(16),
    height: size(4),
    borderRadius: size(2),
    backgroundColor: day.action,
  },
});
