/*
 * Loads the tests that the user has taken and lists them as cards. The recommended test closes the
 * list in every state, whether loading, failed, empty or filled.
 */
import { ScrollView } from 'react-native';
import { type PsychologyExamRecord, queryTestHistory } from '#/api/psychology';
import { HistoryCard } from '#/features/reports/HistoryCard';
import { listStyles } from '#/features/reports/listStyles';
import { RecommendedTestCard } from '#/features/reports/RecommendedTestCard';
import { useLoaded } from '#/ui/hooks/useLoaded';
import { ErrorState, Loading } from '#/ui/states';
import { EmptyContainer } from './EmptyContainer';
import { openTestResult } from './testPages';

/**
 * Defined outside the component, so that `useLoaded` gets the same function on every render.
 */
const askForTaken = () => queryTestHistory(500);

/** Built afresh, and so loaded anew, whenever `build` changes. */
export const TestsPane = ({ build }: { build: number }) => <TestReportList key={build} />;

function TestReportList() {
  const { content, hasFailed, load } = useLoaded(askForTaken);
  // The list is also empty before the reply, so the checks below look at `content` as well:
  // undefined means loading or failed, and only a reply without exams brings the notice.
  const exams = content?.exams ?? [];
  return (
    <ScrollView contentContainerStyle={listStyles.cards}>
      {content === undefined && (hasFailed ? <ErrorState onRetry={load} /> : <Loading />)}
      {content !== undefined && exams.length === 0 && <EmptyContainer />}
      {exams.map((exam) => (
        <TestReport key={`${exam.packageId} ${exam.versionId}`} report={exam} />
      ))}
      <RecommendedTestCard />
    </ScrollView>
  );
}

/**
 * Unlike a bought report, a taken test gets no `onMore`, so its card offers no deletion.
 */
const TestReport = ({ report }: { report: PsychologyExamRecord }) => (
  <HistoryCard
    title={report.examName ?? ''}
    lines={[`测评时间：${report.lastTestTime ?? ''}`]}
    onOpen={() => void openTestResult(report)}
  />
);
