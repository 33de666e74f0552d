import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { DepthConsultation } from '#/features/counsellors/DepthConsultation';
import { RecommendationBanner } from '#/features/reports/RecommendationBanner';
import { useAppDispatch } from '#/store';
import { whenPairKnown } from '#/store/known';
import { getCombinAstrolabeInterpreting } from '#/store/profiles';
import { PullRefreshScrollView } from '#/ui/PullRefreshScrollView';
import { SectionTitle } from '#/ui/SectionTitle';
import { space } from '#/ui/tokens';
import { ChosenChart } from './ChosenChart';
import { CompositeChartInterpretation } from './CompositeChartInterpretation';
import { usePulledSelection } from './usePulledSelection';

/** The chart of two people, how they fit, and who can say more. */
export function TabCombin() {
  const dispatch = useAppDispatch();
  const { pulling, pulls, consultationKey, reportsKey } = usePulledSelection(() =>
    dispatch(getCombinAstrolabeInterpreting()),
  );
  // A link leads here without a choice: the reading would name a pair that has no chart.
  useEffect(() => void whenPairKnown(), []);
  return (
    <PullRefreshScrollView {...pulling} enableLoadMore={false}>
      <ChosenChart astrolabeType="combin" pulls={pulls} />
      <DepthConsultation key={consultationKey} skills={3} />
      <View style={styles.reading}>
        <SectionTitle title="整体解读" />
        <CompositeChartInterpretation />
      </View>
      <RecommendationBanner key={reportsKey} scrollEnabled={false} />
    </PullRefreshScrollView>
  );
}

const styles = StyleSheet.create({ reading: { marginHorizontal: space.margin } });
