/*
 * Switches between four looks with the state of useReportList: loading, failed, empty and filled.
 * The purchase road is started from the button of the empty look, and fetchReportList serves both
 * as its onPaySuccess and as the retry after a failure.
 */
import { PurchaseRoad } from '#/features/reports/lovePortrait/PurchaseRoad';
import { useSelectArchive } from '#/features/reports/lovePortrait/useSelectArchive';
import { Button } from '#/ui/Button';
import { Screen } from '#/ui/Screen';
import { Empty, ErrorState, Loading } from '#/ui/states';
import { ReportItem } from './ReportItem';
import { useReportList } from './useReportList';

/** The customer's love portraits; without one, the way to the first. */
export default function ReportListScreen() {
  const { list, hasFailed, fetchReportList } = useReportList();
  const road = useSelectArchive({ onPaySuccess: fetchReportList });
  // False while list is still undefined, so the empty text and the purchase button wait for a
  // reply that really has no entries. The error and loading looks depend on !list instead and
  // cannot appear together with them.
  const isEmpty = list?.length === 0;

  return (
    <>
      <Screen
        scroll={!isEmpty}
        bottom={isEmpty && <Button title="解锁查看真爱画像" onPress={road.onSelectArchive} />}
      >
        {isEmpty && <Empty text="暂无结果，快去测试吧~" />}
        {!list && (hasFailed ? <ErrorState onRetry={fetchReportList} /> : <Loading />)}
        {list?.map((entry) => (
          <ReportItem key={entry.reportId} entry={entry} />
        ))}
      </Screen>
      <PurchaseRoad road={road} />
    </>
  );
}
