import { useConfigSettings } from '#/features/settings/configSettings';

export const TabsEnum = {
  LIVE: 'live',
  COMMUNITY_LIST: 'community_list',
  CONSULTATION: 'consultation',
} as const;

export type SubTabKey = (typeof TabsEnum)[keyof typeof TabsEnum];

export interface SubTab {
  id: number;
  type: SubTabKey;
  name: string;
  /** As the reports count it. */
  pageName: string;
}

const all = [
  { type: TabsEnum.LIVE, name: '直播', pageName: 'live_page' },
  { type: TabsEnum.COMMUNITY_LIST, name: '讨论', pageName: 'community_page' },
  { type: TabsEnum.CONSULTATION, name: '1v1咨询', pageName: '1v1_page' },
];

const numbered = (tabs: typeof all): SubTab[] =>
  tabs.map((tab, index) => ({ ...tab, id: index + 1 }));
const withSquare = numbered(all);
const withoutSquare = numbered(all.filter(({ type }) => type !== TabsEnum.COMMUNITY_LIST));

/** The switches arrive after the start, so the list can shrink while the tab is open. */
export function useSubTabs() {
  const { hideExplore, hideFate } = useConfigSettings();
  return hideExplore || hideFate ? withoutSquare : withSquare;
}
