/*
 * Lists the pair reports the user has bought and lets them be deleted one at a time. The menu of a
 * card puts its entry into chosen, which is handed to the delete sheet; confirming there runs
 * remove. The loaded content is never changed: the ids of deleted reports are gathered beside it
 * and filtered out at each draw.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { type CompositeHistoryEntry, getCompositeHistory } from '#/api/reports';
import { DeleteSheet } from '#/features/reports/DeleteSheet';
import { deleteReport } from '#/features/reports/deleteReport';
import { listStyles } from '#/features/reports/listStyles';
import { ReportsBar } from '#/features/reports/ReportsBar';
import { ReportType } from '#/features/reports/reportTypes';
import { RoomUtils } from '#/navigation/roomUtils';
import { size } from '#/platform/windowSize';
import { EmptyContent } from '#/ui/EmptyContent';
import { FooterText } from '#/ui/FooterText';
import { useLoaded } from '#/ui/hooks/useLoaded';
import { BottomNavBarPlaceholderCompat } from '#/ui/safeArea';
import { ErrorState, Loading } from '#/ui/states';
import { MyHistoryReport } from './MyHistoryReport';

/**
 * Falls back to the Home tab when goBack reports that it did not go back.
 */
const leave = () => RoomUtils.goBack() || RoomUtils.backTabs({ screen: 'Home' });

/** The user's reports about pairs. */
export default function PurchaseHistory() {
  const { content, hasFailed, load } = useLoaded(getCompositeHistory);
  // With reports 7 and 8 loaded and 7 in here, only 8 is drawn. No new request is needed, and a
  // later load cannot bring 7 back to the screen.
  const [deleted, setDeleted] = useState<unknown[]>([]);
  const [chosen, setChosen] = useState<CompositeHistoryEntry>();
  const entries = (content?.compositeList ?? []).filter(
    ({ compositeDetailId }) => !deleted.includes(compositeDetailId),
  );

  async function remove({ compositeDetailId }: CompositeHistoryEntry) {
    const report = { reportType: ReportType.PAIR, compositeDetailId };
    // The request has told the user of its failure.
    if (!(await deleteReport(report).catch(() => false))) return;
    // Adds to the newest list rather than the one seen when the request began, so two deletions
    // that overlap both keep their ids.
    setDeleted((others) => [...others, compositeDetailId]);
  }

  // The empty text waits for an answer, so it does not flash up during loading. It also appears
  // once the last entry has been deleted.
  return (
    <View style={listStyles.page}>
      <ReportsBar title="我的报告" onBack={leave} />
      <ScrollView contentContainerStyle={listStyles.cards}>
        {content === undefined && (hasFailed ? <ErrorState onRetry={load} /> : <Loading />)}
        {content !== undefined && entries.length === 0 && (
          <EmptyContent emptyText="未购买过报告" emptyStyle={styles.nothing} />
        )}
        {entries.map((entry) => (
          <MyHistoryReport
            key={entry.compositeDetailId}
            entry={entry}
            onMore={() => setChosen(entry)}
          />
        ))}
        {entries.length > 0 && <FooterText textStyle={listStyles.footer} />}
        <BottomNavBarPlaceholderCompat />
      </ScrollView>
      <DeleteSheet item={chosen} onClose={() => setChosen(undefined)} onConfirm={remove} />
    </View>
  );
}

const styles = StyleSheet.create({ nothing: { marginTop: size(160) } });
