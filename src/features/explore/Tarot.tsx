import { useEffect, useState } from 'react';
import { getHotTopic } from '#/api/masters';
import { DepthConsultation } from '#/features/counsellors/DepthConsultation';
import { CardListComponent } from '#/features/tarot/CardListComponent';
import { LuckCard } from '#/features/tarot/daily/LuckCard';
import { HotTopicList } from '#/features/tarot/HotTopicList';
import { builtInTopics, type Topic } from '#/features/tarot/hotTopics';
import { PullRefreshScrollView } from '#/ui/PullRefreshScrollView';

const TAROT_SKILL = 1;

/** The card of the day, what others ask, and the spreads. */
export function Tarot({ tarotFreeState }: { tarotFreeState: boolean }) {
  const [topics, setTopics] = useState<Topic[]>(builtInTopics);
  useEffect(() => {
    getHotTopic().then(
      ({ success, content }) => success && setTopics(content ?? []),
      (error) => console.error('Failed to get tarot data:', error),
    );
  }, []);

  return (
    <PullRefreshScrollView enableRefresh={false} enableLoadMore={false}>
      <LuckCard />
      <HotTopicList list={topics} tarotFreeState={tarotFreeState} />
      <DepthConsultation skills={TAROT_SKILL} />
      <CardListComponent type={1} />
    </PullRefreshScrollView>
  );
}
