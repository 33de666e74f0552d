import { ScrollView, StyleSheet, View } from 'react-native';
import { fetchAnnualReportListApi } from '#/api/reports';
import { navigate } from '#/navigation/service';
import { store } from '#/store';
import { useContent } from '#/ui/hooks/useContent';
import { SectionTitle } from '#/ui/SectionTitle';
import { space } from '#/ui/tokens';
import { ReportItem } from './ReportItem';
import { LIST_SCENE } from './reportTypes';

/** Reports about the people who are chosen, under a reading of theirs. */
export function RecommendationBanner({ scrollEnabled = true }: { scrollEnabled?: boolean }) {
  const cards = useContent(askForReports)?.reports?.map((report) => (
    <ReportItem key={report.id} item={report} />
  ));
  return (
    <View style={[styles.block, scrollEnabled && styles.fill]}>
      <SectionTitle title="推荐报告" more="历史报告" onMore={() => navigate('RecommendReport')} />
      {scrollEnabled ? (
        <ScrollView contentContainerStyle={styles.list}>{cards}</ScrollView>
      ) : (
        <View style={styles.list}>{cards}</View>
      )}
    </View>
  );
}

/** About whoever is chosen now: a section that shows other people is drawn anew, and this list with it. */
function askForReports() {
  const { singleUser, combinUser, reportYear } = store.getState().profiles;
  const pair = combinUser.length >= 2 ? combinUser.map(({ id }) => id) : [];
  return fetchAnnualReportListApi(LIST_SCENE, reportYear, singleUser[0]?.id ?? 0, pair);
}

const styles = StyleSheet.create({
  block: { marginHorizontal: space.margin },
  fill: { flex: 1 },
  list: { gap: space.gap, paddingBottom: space.gap },
});
