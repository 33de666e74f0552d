/*
 * Draws the live tab: a navigation bar above panes that share one index. The list from useSubTabs
 * says which sub-tabs exist, and useShownSubTab picks one of them; a choice in the bar goes back
 * through switchTo. The panes must stand in the order of that list, since tabIndex counts in both.
 */
import { StyleSheet, View } from 'react-native';
import { SquareScreen } from '#/features/community/square/SquareScreen';
import { useHasStayed } from '#/ui/hooks/useHasStayed';
import { Point } from '#/ui/Point';
import { Screen } from '#/ui/Screen';
import { TabItem, Tabs } from '#/ui/Tabs';
import { ConsultationScreen } from './consultation/ConsultationScreen';
import { LiveScreen } from './live/LiveScreen';
import { BACKGROUND } from './look';
import { NavigationBar } from './NavigationBar';
import { TabsEnum, useSubTabs } from './subTabs';
import { useShownSubTab } from './useShownSubTab';

export default function LiveBroadcast() {
  const tabs = useSubTabs();
  const { tabIndex, skills, switchTo } = useShownSubTab(tabs);
  // The index is found in this same list and falls back to 0, so there is an entry even when the
  // chosen sub-tab has just gone.
  const { type: currentTab, pageName } = tabs[tabIndex]!;
  const hasStayed = useHasStayed();
  // The square's pane has to go together with its tab: without them the consultation is at index 1
  // instead of 2.
  const hasSquare = tabs.some(({ type }) => type === TabsEnum.COMMUNITY_LIST);

  return (
    <Screen backdrop={<View style={styles.ground} />}>
      {hasStayed && <Point pageName={pageName} />}
      <NavigationBar
        tabs={tabs}
        currentTab={currentTab}
        hideSearch={currentTab === TabsEnum.COMMUNITY_LIST}
        onChange={switchTo}
      />
      <Tabs tabIndex={tabIndex}>
        <TabItem key={TabsEnum.LIVE} component={LiveScreen} options={{ tabIndex }} />
        {hasSquare && (
          <TabItem
            key={TabsEnum.COMMUNITY_LIST}
            component={SquareScreen}
            options={{ bgColor: BACKGROUND }}
          />
        )}
        <TabItem
          key={TabsEnum.CONSULTATION}
          component={ConsultationScreen}
          options={{ skills, tabIndex }}
        />
      </Tabs>
    </Screen>
  );
}

const styles = StyleSheet.create({
  ground: { position: 'absolute', inset: 0, backgroundColor: BACKGROUND },
});
