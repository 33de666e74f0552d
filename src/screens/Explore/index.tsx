/*
 * Shows one Explore section at a time under the navigation bar. The section comes from a tap in
 * the bar or from the route's params, which are taken over at focus and then emptied. What is free
 * to use is asked again at each focus and handed to the tarot and astrolabe sections. Chat as a
 * section is reached through the params only, because the bar opens it as a separate screen.
 */
import { type RouteProp, useFocusEffect, useNavigation, useRoute } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { ChatCure } from '#/features/conversation/healing/entry/ChatCure';
import { Astrolabe } from '#/features/explore/Astrolabe';
import { ExplorePage } from '#/features/explore/ExplorePage';
import { loadFreeUse } from '#/features/explore/freeUse';
import { TabCombin } from '#/features/explore/TabCombin';
import { Tarot } from '#/features/explore/Tarot';
import { useConfigSettings } from '#/features/settings/configSettings';
import {
  TAB_ASTROLABE,
  TAB_BIRTHDAY,
  TAB_CHAT_CURE,
  TAB_COMBIN,
  TAB_TAROT,
} from '#/navigation/exploreSections';
import { NavigationService } from '#/navigation/service';
import { useHasStayed } from '#/ui/hooks/useHasStayed';
import { Point } from '#/ui/Point';
import { NavigationBar } from './NavigationBar';

interface Params {
  /** The section to show. Links say `activeTab` and `astrolabeType`. */
  tab?: string;
  activeTab?: string;
  subTab?: string;
  astrolabeType?: string;
}

/** Under which names the reports count the sections. */
const pageNames: Record<string, string> = {
  [TAB_TAROT]: 'tarot_page',
  [TAB_ASTROLABE]: 'astrolabe_page',
  [TAB_COMBIN]: 'combined_astrolabe_page',
};

export default function Explore() {
  const { hideTarot } = useConfigSettings();
  const { chosenTab, currentSubTab, setCurrentTab } = useAskedSection();
  // Derived at each render, not stored: with tarot hidden, the starting choice TAB_TAROT shows the
  // astrolabe, and tarot returns if the setting changes back.
  const currentTab = hideTarot && chosenTab === TAB_TAROT ? TAB_ASTROLABE : chosenTab;
  const free = useFreeUse();
  const isFlag = useHasStayed();
  // Chat has no name in the table, so no Point is drawn for it.
  const pageName = pageNames[currentTab];

  return (
    <ExplorePage>
      {isFlag && pageName && <Point pageName={pageName} />}
      <NavigationBar defaultTab={currentTab} onChange={setCurrentTab} />
      {currentTab === TAB_TAROT && <Tarot tarotFreeState={free.tarot} />}
      {currentTab === TAB_ASTROLABE && (
        <Astrolabe astrolabeFreeState={free.astrolabe} subTab={currentSubTab} />
      )}
      {currentTab === TAB_COMBIN && <TabCombin />}
      {currentTab === TAB_CHAT_CURE && <ChatCure isSection />}
    </ExplorePage>
  );
}

/** The section that the user, or a page or link that led here, has asked for last. */
function useAskedSection() {
  const navigation = useNavigation();
  const { params } = useRoute<RouteProp<{ Explore: Params | undefined }>>();
  const [chosenTab, setCurrentTab] = useState(TAB_TAROT);
  const [currentSubTab, setCurrentSubTab] = useState('');

  // The clearing at the end changes params and runs this effect again while the page is still in
  // focus. The clean-up of the sub-section therefore sits in an effect of its own without
  // dependencies; placed here, it would wipe the sub-section just set.
  useFocusEffect(
    useCallback(() => {
      // Uses || because used params are emptied to '' and not removed; ?? would stop at an empty
      // tab and miss activeTab.
      const section = params?.tab || params?.activeTab;
      const subSection = params?.subTab || params?.astrolabeType || '';
      // Also ends the second run after the clearing. Without it that run would reset the
      // sub-section to ''.
      if (!section && !subSection) return;
      // The calendar is a screen, not a section, so the chosen tab stays. A sub-section alone also
      // leaves the tab as it is.
      if (section === TAB_BIRTHDAY) NavigationService.navigate('BirthdayCalendar');
      else if (section) setCurrentTab(section);
      setCurrentSubTab(subSection);
      // Done with: a later visit finds the section where the user left it.
      navigation.setParams({ tab: '', subTab: '', activeTab: '', astrolabeType: '' } as object);
    }, [params]),
  );
  // A sub-section is for one visit only.
  useFocusEffect(useCallback(() => () => setCurrentSubTab(''), []));

  return { chosenTab, currentSubTab, setCurrentTab };
}

/** What is free to use, asked at each visit. */
function useFreeUse() {
  // Until the first answer nothing counts as free. Later, an empty answer leaves the last known
  // state in place.
  const [free, setFree] = useState({ tarot: false, astrolabe: false });
  useFocusEffect(
    useCallback(() => {
      void loadFreeUse().then((now) => now && setFree(now));
    }, []),
  );
  return free;
}
