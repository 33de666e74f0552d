import { type ReactNode, useEffect, useRef } from 'react';
import type { Id } from '#/api/calls';
import type { ConsultTool } from '#/api/consultTools';
import { FunctionUtils } from '#/navigation/functionUtils';
import { size } from '#/platform/windowSize';
import { FoldingTabs } from '#/ui/foldingTabs/FoldingTabs';
import { useDebounced } from '#/ui/hooks/useDebounced';
import { useFollowPost } from '../postTracking';
import { changeTabKey, hostKey, type Objective, ScrollAction, stateBarKey } from './keys';
import { TAB_BAR_HEIGHT, type ToolBarProps } from './TabBar';
import { TabContent } from './TabContent';

interface Props {
  /** In design units. */
  headerHeight: number;
  renderHeader(): ReactNode;
  renderTabBar(bar: ToolBarProps): ReactNode;
  /** A tab each, named by its `type` as text. */
  tools: ConsultTool[];
  objective: Objective;
  headerColor?: string;
  /** The feed's name in reports. */
  scene?: string;
  initialTabName?: string;
}

/** A feed with one tab a tool under a header that folds away: the square, and the help page. */
export function BaseCommunityList({ tools, objective, scene = '未知', ...look }: Props) {
  const shownTab = useRef('');
  const reportTab = useDebounced(
    () => FunctionUtils.invokeByParams(changeTabKey(objective), shownTab.current, false),
    200,
  );
  useReleasedPosts(tools, objective);

  const toolOf = (name: string) => tools.find(({ type }) => String(type) === name)!;
  return (
    <FoldingTabs
      {...look}
      tabNames={tools.map(({ type }) => String(type))}
      headerHeight={size(look.headerHeight)}
      tabBarHeight={TAB_BAR_HEIGHT}
      renderTabBar={(bar) => look.renderTabBar({ ...bar, tools, objective, scene })}
      renderTab={(name) => <TabContent tool={toolOf(name)} objective={objective} scene={scene} />}
      onTabChange={(name) => {
        shownTab.current = name;
        reportTab();
      }}
    />
  );
}

interface Released {
  postId?: Id | null;
  tool?: { type: number } | null;
}

/** Turns to the tab of a post that was just released, shows how it gets on, and puts it first there. */
function useReleasedPosts(tools: ConsultTool[], objective: Objective) {
  const followPost = useFollowPost();

  function track({ postId, tool }: Released = {}) {
    if (!postId || !tool) return;
    const tab = tools.find(({ type }) => type === tool.type);
    if (tab) FunctionUtils.invoke(changeTabKey(objective), String(tab.type));
    followPost(postId, {
      onState: (state) => FunctionUtils.invoke(stateBarKey(objective), { ...state, postId }),
      // `invoke` would log the post, which may be for its author's eyes only.
      onPublished: (record) => FunctionUtils.get(ScrollAction.getKey(tab, objective))?.(record),
    });
  }
  useEffect(() => FunctionUtils.register(hostKey(objective), track));
}
