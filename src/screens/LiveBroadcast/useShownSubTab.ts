import { type RouteProp, useFocusEffect, useNavigation, useRoute } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { reportBuryingPoint } from '#/analytics';
import { useSteady } from '#/ui/hooks/useSteady';
import { type SubTab, type SubTabKey, TabsEnum } from './subTabs';

interface Params {
  tab?: string;
  /** Skills to filter the counsellors by. A link can only bring a text, which is one skill. */
  labels?: string[] | string;
}

/** Always a new list: the same skills handed over again filter again. */
const skillsOf = (labels: Params['labels']) => [labels || []].flat();

/** The sub-tab that the user, or a page or link that led here, has asked for last. */
export function useShownSubTab(tabs: SubTab[]) {
  const navigation = useNavigation();
  const { params } = useRoute<RouteProp<{ LiveBroadcast: Params | undefined }>>();
  const [skills, setSkills] = useState(() => skillsOf(params?.labels));
  const [key, setKey] = useState<SubTabKey>(TabsEnum.LIVE);

  const position = tabs.findIndex(({ type }) => type === key);
  if (position < 0) setKey(TabsEnum.LIVE);

  const { switchTo } = useSteady({
    switchTo(wanted: string) {
      const tab = tabs.find(({ type }) => type === wanted);
      if (!tab || tab.type === key) return;
      setKey(tab.type);
      reportBuryingPoint('live_broadcast', { function_name: '顶部Tab切换', tab_name: tab.name });
      if (tab.type === TabsEnum.COMMUNITY_LIST) reportBuryingPoint('community_page_exposure');
    },
  });

  useFocusEffect(
    useCallback(() => {
      const { tab, labels } = params ?? {};
      if (!tab) return;
      const frame = requestAnimationFrame(() => {
        if (labels) setSkills(skillsOf(labels));
        switchTo(tab);
        // The other parameters are the square's.
        navigation.setParams({ tab: '', labels: undefined } as object);
      });
      return () => cancelAnimationFrame(frame);
    }, [params]),
  );

  return { tabIndex: Math.max(position, 0), skills, switchTo };
}
