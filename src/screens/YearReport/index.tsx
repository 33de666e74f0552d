/*
 * Lists the reports that `useReportsOnSale` delivers, one card each, below a bar that links to the
 * earlier reports. The end of the list shows the state of loading: a footer, an error with a
 * retry, or a spinner.
 */
import { ScrollView, View } from 'react-native';
import { listStyles } from '#/features/reports/listStyles';
import { ReportItem } from '#/features/reports/ReportItem';
import { ReportsBar } from '#/features/reports/ReportsBar';
import { useReportsOnSale } from '#/features/reports/useReportsOnSale';
import { navigate } from '#/navigation/service';
import { FooterText } from '#/ui/FooterText';
import { BottomNavBarPlaceholderCompat } from '#/ui/safeArea';
import { ErrorState, Loading } from '#/ui/states';

const history = { title: '历史报告', onPress: () => navigate('RecommendReport') };

/** The reports on sale. */
export default function YearReport() {
  // Reports that are there win over a failure, so the error shows only without a list. An empty
  // list still counts as loaded and gets the footer.
  const { reports, hasFailed, load } = useReportsOnSale();
  return (
    <View style={listStyles.page}>
      <ReportsBar title="报告" link={history} />
      <ScrollView contentContainerStyle={listStyles.cards}>
        {reports?.map((report) => (
          <ReportItem key={report.id} item={report} />
        ))}
        {reports ? (
          <FooterText textStyle={listStyles.footer} />
        ) : hasFailed ? (
          <ErrorState onRetry={load} />
        ) : (
          <Loading />
        )}
        <BottomNavBarPlaceholderCompat />
      </ScrollView>
    </View>
  );
}
