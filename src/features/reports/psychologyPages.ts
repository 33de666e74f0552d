import { getPsychologyTokenInfo, tokenUpdate } from '#/api/psychology';
import { NavigationService } from '#/navigation/service';
import { rememberUser } from '#/session/user';
import { EXERCISE_TOOL_H5_URL } from '#/shell/environment';
import { settings } from '#/shell/settings';

/** The query keys by which the test pages know the user. Nothing when no login is to be had. */
export async function testLogin() {
  const isSameUser = rememberUser();
  const stored = getPsychologyTokenInfo();
  // It writes its failure down itself.
  const session = stored.sessionId ? stored : await tokenUpdate().catch(() => undefined);
  if (!session?.sessionId || !isSameUser()) return undefined;
  return { userId: session.userId ?? '', sid: session.sessionId };
}

/** The address of a page of the tests, with its query keys in the order given. */
export const testAddress = (page: string, query: Record<string, unknown>) =>
  `${page}?${Object.entries(query)
    .map(([key, value]) => `${key}=${value}`)
    .join('&')}`;

export const exerciseTool = (page: string) =>
  `${EXERCISE_TOOL_H5_URL}/exercise-tool/psychology/${page}`;

/** `isWanted` is asked after the login, which may take a while. */
export async function openTestDescription(packageId: unknown, isWanted: () => boolean) {
  const login = await testLogin();
  if (!login || !isWanted()) return;
  const address = testAddress(exerciseTool('evaluationDescription/toC'), {
    from: 'lumiAppRecommendedTestCard',
    packageId,
    from_source: settings.PSYCHOLOGY_FROM_SOURCE,
    from_leads: settings.PSYCHOLOGY_FROM_LEADS,
    ...login,
  });
  NavigationService.navigate('WebViewContainer', {
    uri: encodeURIComponent(address),
    title: '测评说明',
  });
}
