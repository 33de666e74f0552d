/*
 * Draws the bought reports, or the state of their loading, above the reports on sale. It keeps no
 * state of its own: the lists and the retry come from the parent. Opening a report is handled here
 * through `openHistoryItem`, while a wish to delete is passed up.
 */
import { ScrollView } from 'react-native';
import type { ReportHistoryItem, ReportSummary } from '#/api/reports';
import { HistoryCard } from '#/features/reports/HistoryCard';
import { listStyles } from '#/features/reports/listStyles';
import { ReportItem } from '#/features/reports/ReportItem';
import { ReportType } from '#/features/reports/reportTypes';
import { useConfigSettings } from '#/features/settings/configSettings';
import { SectionTitle } from '#/ui/SectionTitle';
import { ErrorState, Loading } from '#/ui/states';
import { EmptyContainer } from './EmptyContainer';
import { openHistoryItem } from './openHistoryItem';

interface Props {
  /** Undefined until it has come. */
  history?: ReportHistoryItem[];
  /**
   * Drawn whatever the state of the history, even while that loads or has failed.
   */
  onSale?: ReportSummary[];
  onDeleteClick: (report: ReportHistoryItem) => void;
  /** Asks again, after a failure. */
  onRetry?: () => void;
}

/** What the user has bought, and what else there is. */
export function HistoryPane({ history, onSale, onDeleteClick, onRetry }: Props) {
  const { hideTarot } = useConfigSettings();
  // Without a history, the presence of `onRetry` decides between the error and the loading sign,
  // so the parent must leave it out while loading. An empty list shows the notice. The key joins
  // both ids, so reports that share a `uuid` but differ in `compositeDetailId` stay apart.
  return (
    <ScrollView contentContainerStyle={listStyles.cards}>
      {!history && (onRetry ? <ErrorState onRetry={onRetry} /> : <Loading />)}
      {history?.length === 0 && <EmptyContainer />}
      {history?.map((report) => (
        <ReportItemComponent
          key={`${report.uuid} ${report.compositeDetailId}`}
          report={report}
          onCheckReport={() => openHistoryItem(report)}
          onDeleteClick={() => onDeleteClick(report)}
        />
      ))}
      {!hideTarot && <SectionTitle title="推荐报告" />}
      {!hideTarot && onSale?.map((report) => <ReportItem key={report.id} item={report} />)}
    </ScrollView>
  );
}

interface ItemProps {
  report: ReportHistoryItem;
  onCheckReport: () => void;
  onDeleteClick: () => void;
}

function ReportItemComponent({ report, onCheckReport, onDeleteClick }: ItemProps) {
  const lines = [`购买时间：${report.time ?? ''}`];
  // A report of type `PAIR` shows its purchase time alone, without an expiry.
  if (report.reportType !== ReportType.PAIR) lines.push(`有效期至：${report.endTime ?? ''}`);
  return (
    <HistoryCard title={report.title} lines={lines} onOpen={onCheckReport} onMore={onDeleteClick} />
  );
}
