/*
 * Puts the two panes under one bar and holds what they share: the open tab, the report chosen for
 * deletion and a count that reloads the tests. Choosing a report opens the delete sheet, and
 * confirming there deletes it on the server before it leaves the list. The tab bar and the link to
 * more tests appear only with `showEvaluation`; without it the reports pane is shown.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { useReducer, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ReportHistoryItem } from '#/api/reports';
import { DeleteSheet } from '#/features/reports/DeleteSheet';
import { deleteReport } from '#/features/reports/deleteReport';
import { listStyles } from '#/features/reports/listStyles';
import { ReportsBar } from '#/features/reports/ReportsBar';
import { useRecommendedTestStatus } from '#/features/reports/useRecommendedTestStatus';
import { useReportsOnSale } from '#/features/reports/useReportsOnSale';
import { showToast } from '#/shell/toast';
import { BottomNavBarPlaceholderCompat } from '#/ui/safeArea';
import { TabItem, Tabs } from '#/ui/Tabs';
import { day } from '#/ui/tokens';
import { UnderlineTabs } from '#/ui/UnderlineTabs';
import { HistoryPane } from './HistoryPane';
import { TestsPane } from './TestsPane';
import { openTestHome } from './testPages';
import { useHistory } from './useHistory';

/**
 * The order must match that of the `TabItem`s below, because a position in this list serves as the
 * tab index.
 */
const tabs = [
  { value: 'report', title: '历史报告' },
  { value: 'test', title: '心理测试' },
] as const;

const allTests = { title: '更多', onPress: () => void openTestHome() };

/** The reports that the user has bought and the psychology tests that they have taken. */
export default function HistoryReports() {
  const { params } = useRoute<RouteProp<{ RecommendReport?: { type?: string } }>>();
  const { showEvaluation } = useRecommendedTestStatus();
  const { reports: onSale } = useReportsOnSale();
  // The number itself has no meaning; a new one changes the key inside `TestsPane`, which mounts
  // and loads its list again.
  const [build, rebuildTests] = useReducer((count: number) => count + 1, 0);
  const { history, hasFailed, load, drop } = useHistory(rebuildTests);
  // The route decides just the first tab, `test` giving 1 and anything else 0; later params do not
  // move it.
  const [currentIdx, setCurrentIdx] = useState(params?.type === 'test' ? 1 : 0);
  const [chosen, setChosen] = useState<ReportHistoryItem>();

  function switchTab(index: number) {
    // Pressing the open tab again must not reload the tests.
    if (index === currentIdx) return;
    setCurrentIdx(index);
    rebuildTests();
  }
  // The sheet calls this without a report when it closes, which clears the choice.
  function choose(report?: ReportHistoryItem) {
    setChosen(report);
    rebuildTests();
  }
  async function remove(report: ReportHistoryItem) {
    try {
      // The report is dropped only after a truthy result. With a falsy one it stays and nothing is
      // said here; a rejection shows the toast.
      if (await deleteReport(report)) drop(report);
    } catch {
      showToast('删除失败');
    }
  }

  // `onRetry` is present only after a failure, since the pane takes its absence to mean that
  // loading goes on.
  const reports = {
    history,
    onSale,
    onDeleteClick: choose,
    onRetry: hasFailed ? load : undefined,
  };
  return (
    <View style={listStyles.page}>
      <ReportsBar title="测试与报告" link={showEvaluation ? allTests : undefined} />
      {showEvaluation && <TabNav currentIdx={currentIdx} onChange={switchTab} />}
      {/* Also without a bar, so that the reports stay as they are when the tests are allowed. */}
      <Tabs tabIndex={showEvaluation ? currentIdx : 0}>
        <TabItem component={HistoryPane} options={reports} />
        <TabItem component={TestsPane} options={{ build }} />
      </Tabs>
      <BottomNavBarPlaceholderCompat />
      <DeleteSheet item={chosen} onClose={() => choose()} onConfirm={remove} />
    </View>
  );
}

interface TabNavProps {
  currentIdx: number;
  onChange: (index: number) => void;
}

/**
 * Translates between the index kept by the page and the value that `UnderlineTabs` works with: a
 * press on `test` is found at position 1 and reported as 1.
 */
const TabNav = ({ currentIdx, onChange }: TabNavProps) => (
  <UnderlineTabs
    items={tabs}
    value={tabs[currentIdx]?.value ?? 'report'}
    onPress={(pressed) => onChange(tabs.findIndex(({ value }) => value === pressed))}
    style={styles.tabs}
  />
);

const styles = StyleSheet.create({ tabs: { backgroundColor: day.card } });
