/*
 * Lays out the section for a single person as one scrolling page: chart, consultation, reading and
 * recommended reports. The hooks do the work: the loader of the reading is handed to the hook for
 * pulling down, whose results then drive the scroll view and the sections. Until there is an
 * answer the reading's place shows a loading state, while the other sections are drawn regardless.
 */
import { DepthConsultation } from '#/features/counsellors/DepthConsultation';
import { RecommendationBanner } from '#/features/reports/RecommendationBanner';
import { PullRefreshScrollView } from '#/ui/PullRefreshScrollView';
import { Loading } from '#/ui/states';
import { ChosenChart } from './ChosenChart';
import { Interpret } from './Interpret';
import { useChangePeople } from './useChangePeople';
import { useNatalReading } from './useNatalReading';
import { usePulledSelection } from './usePulledSelection';

interface Props {
  astrolabeFreeState?: boolean;
  subTab?: string;
}

/** The chart of one person, what it says, and who can say more. */
export function Astrolabe(_: Props) {
  const { answer, load, retry } = useNatalReading();
  // The two keys serve as React keys: a changed one discards its section and mounts it afresh. The
  // chart gets pulls as a plain prop instead, so it keeps its state.
  const { pulling, pulls, consultationKey, reportsKey } = usePulledSelection(load);
  const changePeople = useChangePeople('single');
  return (
    <PullRefreshScrollView {...pulling} enableLoadMore={false}>
      <ChosenChart astrolabeType="single" pulls={pulls} />
      <DepthConsultation key={consultationKey} skills={2} />
      {answer ? (
        <Interpret
          title="本命解读"
          defaultNatalProfile={answer.profile}
          data={answer.reading}
          onArchive={changePeople}
          onRetry={answer.isLost ? retry : undefined}
        />
      ) : (
        <Loading />
      )}
      <RecommendationBanner key={reportsKey} scrollEnabled={false} />
    </PullRefreshScrollView>
  );
}
