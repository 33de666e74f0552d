/*
 * Opens the web pages of the psychology tests: their home, and the page that belongs to one test
 * record. Both functions note the current page, wait for a login, and open nothing if there is no
 * login or the page has changed meanwhile. The address built from the login then goes to the
 * shared web view screen.
 */
import { reportBuryingPoint } from '#/analytics';
import { getSkuByPackageId, type PsychologyExamRecord, TEST_CATEGORY } from '#/api/psychology';
import { exerciseTool, testAddress, testLogin } from '#/features/reports/psychologyPages';
import { rememberPage } from '#/navigation/rememberPage';
import { navigate } from '#/navigation/service';
import { EVALUATION_H5_URL } from '#/shell/environment';

const UNPAID = 0;

export async function openTestHome() {
  // Noted before the first wait, so the later check compares with the page where the call began.
  const isSamePage = rememberPage();
  const login = await testLogin();
  if (!login || !isSamePage()) return;
  const { sid, userId } = login;
  const query = { firstCategoryId: TEST_CATEGORY, sid, userId, isBack: 1 };
  const address = testAddress(exerciseTool('lumiTestHome'), query);
  navigate('WebViewContainer', { uri: encodeURIComponent(address), showSafeArea: true });
  reportBuryingPoint('assessment_homepage_click', { function_name: '2' });
}

/** The result of a test that was taken, or the page that sells it. */
export async function openTestResult({ packageId, versionId }: PsychologyExamRecord) {
  const isSamePage = rememberPage();
  // It writes its failure down itself.
  const reply = await getSkuByPackageId({ packageId, versionId }).catch(() => undefined);
  // A failed call has become undefined by now, so it and an unsuccessful reply both end here in
  // silence.
  if (!reply?.success) return;
  // Only now: the call may have renewed the login.
  const login = await testLogin();
  if (!login || !isSamePage()) return;

  const test = { packageId, version: versionId };
  // Only an exact 0 leads to the sales page; a reply without content goes on to the report.
  if (reply.content?.payStatus === UNPAID) {
    const query = { ...test, showMarket: true, pageFromType: 0, ...login };
    const uri = testAddress(`${EVALUATION_H5_URL}/psychology/evaluationDetail`, query);
    return navigate('WebViewContainer', { uri, showSafeArea: true });
  }
  const address = testAddress(exerciseTool('evaluationReport'), {
    from: 'lumiRecommendReport',
    ...test,
    pageFrom: 'historyList',
    isPayConfirm: 0,
    ...login,
  });
  navigate('WebViewContainer', {
    uri: encodeURIComponent(address),
    headerShown: true,
    title: '测评结果',
  });
}
