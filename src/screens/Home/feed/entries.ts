import { reportBuryingPoint } from '#/analytics';
import { getPsychologyTokenInfo, TEST_CATEGORY, tokenUpdate } from '#/api/psychology';
import type { CombinArchiveHandle } from '#/features/profiles/CombinArchivePopup';
import { withProfiles } from '#/features/profiles/withProfiles';
import { exerciseTool, testAddress } from '#/features/reports/psychologyPages';
import { communityABTest } from '#/features/settings/configSettings';
import { RoomUtils } from '#/navigation/roomUtils';
import { NavigationService, navigate, rootNavigationRef } from '#/navigation/service';
import { rememberUser } from '#/session/user';
import { showToast } from '#/shell/toast';

// Where the feed's cards lead. What follows a form may run when the tabs have been replaced, so
// none of this goes through the home page's own navigation.

const { replace } = NavigationService;

const isHomeInFront = () => rootNavigationRef.getCurrentRoute()?.name === 'Home';

/** A second tap, made before the page of the first has covered the feed, opens no second copy. */
function push(name: string, params?: object) {
  if (isHomeInFront()) NavigationService.push(name, params);
}

export const reportEntry = (function_name: string) =>
  reportBuryingPoint('home_click_function', { function_name });

export const openSection = (tab: string) => communityABTest(NavigationService, tab);

export function openChart() {
  const pageCb = () => openSection('astrolabe');
  withProfiles(({ profilesCount, singleUser }) => {
    if (profilesCount < 1) push('ModifyArchive', { pageCb });
    else if (!singleUser.length) push('ArchiveManage', { select: 1, pageCb });
    else pageCb();
  });
}

export function openBirthChart() {
  const pageCb = () => replace('BirthdayCalendar');
  withProfiles(({ profilesCount, singleUser }) => {
    if (profilesCount < 1) push('ModifyArchive', { pageCb });
    else if (!singleUser.length) push('ArchiveManage', { select: 1, pageCb });
    else push('BirthdayCalendar');
  });
}

/** `prompt` chooses the pair, or asks for a second profile. */
export function openCompatibility(prompt: CombinArchiveHandle | null) {
  const finish = () => openSection('combin');
  const choosePair = () => replace('ArchiveManage', { select: 2, pageCb: finish });
  const addProfile = () => navigate('ModifyArchive', { pageCb: choosePair });
  withProfiles(({ profilesCount }) => {
    if (profilesCount === 0) addProfile();
    else prompt?.show({ cb: finish, confirmCb: addProfile });
  });
}

export const openLovePortrait = () => push('LovePortraitIntroduce', {});

export const openHealing = () => push('ChatCure');

export function openQuickAsk() {
  push('MasterQuickAskScreen', {});
  reportEntry('quick_ask');
}

export function openCommunity() {
  RoomUtils.backTabs({ screen: 'LiveBroadcast', params: { tab: 'community_list' } });
  reportEntry('community');
}

let isLoggingIn = false;

/** The tests have logins of their own, and their page is of no use without one. */
async function testSession() {
  const stored = getPsychologyTokenInfo();
  if (stored.sessionId) return stored;
  const isSameUser = rememberUser();
  isLoggingIn = true;
  // It writes its failure down itself.
  const session = await tokenUpdate().catch(() => undefined);
  isLoggingIn = false;
  if (!isSameUser()) return undefined;
  if (!session) showToast('心理测试暂时无法打开，请稍后再试');
  return session;
}

export async function openTests() {
  const session = !isLoggingIn && (await testSession());
  // The login may have taken a while, in which the user has gone elsewhere.
  if (!session || !isHomeInFront()) return;
  const query = { firstCategoryId: TEST_CATEGORY, sid: session.sessionId, userId: session.userId };
  const address = testAddress(exerciseTool('lumiTestHome'), query);
  push('WebViewContainer', { uri: encodeURIComponent(address), showSafeArea: true });
  reportBuryingPoint('assessment_homepage_click', { function_name: '1' });
}
