/*
 * Stacks the tarot parts in one scroll view with pulling and loading more switched off. The topics
 * come from the server, with a built-in list in their place until then.
 */
import { getHotTopic } from '#/api/masters';
import { DepthConsultation } from '#/features/counsellors/DepthConsultation';
import { CardListComponent } from '#/features/tarot/CardListComponent';
import { LuckCard } from '#/features/tarot/daily/LuckCard';
import { HotTopicList } from '#/features/tarot/HotTopicList';
import { builtInTopics } from '#/features/tarot/hotTopics';
import { useContent } from '#/ui/hooks/useContent';
import { useToday } from '#/ui/hooks/useToday';
import { PullRefreshScrollView } from '#/ui/PullRefreshScrollView';

const TAROT_SKILL = 1;

/** The card of the day, what others ask, and the spreads. */
export function Tarot({ tarotFreeState }: { tarotFreeState: boolean }) {
  // The built-in list replaces null and undefined but not an empty list, which would be passed on
  // as it is.
  const topics = useContent(getHotTopic) ?? builtInTopics;
  // Used as a key below: when the day changes, LuckCard is mounted anew and drops yesterday's
  // state.
  const today = useToday();
  return (
    <PullRefreshScrollView enableRefresh={false} enableLoadMore={false}>
      <LuckCard key={today} />
      <HotTopicList list={topics} tarotFreeState={tarotFreeState} />
      <DepthConsultation skills={TAROT_SKILL} />
      <CardListComponent type={1} />
    </PullRefreshScrollView>
  );
}
