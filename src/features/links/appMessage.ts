import { StackActions } from '@react-navigation/native';
import { openSessionPage, type SessionLink } from '#/features/contact/sessionPage';
import { extractParamsFromShortlink, parseUrlParameters } from '#/lib/links';
import { rememberPage } from '#/navigation/rememberPage';
import { NavigationService } from '#/navigation/service';
import { openURL } from '#/platform/openUrl';
import { isLogin } from '#/session/isLogin';
import { isYouth } from '#/session/youthFlag';
import { logger } from '#/shell/logger';
import { showToast } from '#/shell/toast';
import { provideMoves } from '#/shell/userPages';
import { invokeMethod } from './inAppMethods';
import { navigateToPage } from './pagePath';

/** What notifications, banners, chats and web pages send to open something. */
export interface AppMessage extends SessionLink {
  /** The link. */
  activityName?: string;
  /** JSON text; its `url` is the link then, even when it has none. */
  custom?: string;
  /** "1": about an IM conversation, which opens in place of the link … */
  nim?: string;
  /** … unless this is "1". */
  beforeNim?: string;
}

/** The shell sends a message as a record or as its JSON text. */
export function readAppMessage(sent?: AppMessage | string | null): AppMessage {
  if (typeof sent !== 'string') return sent ?? {};
  try {
    return JSON.parse(sent) ?? {};
  } catch (error) {
    console.error('handleAppMessage', error);
    return {};
  }
}

/** What the link says about how its page wants to be shown. */
function webPageOptions(link: string) {
  try {
    const { lumiAppSafeArea, title, replace } = parseUrlParameters(link);
    const count = Number(replace);
    return {
      params: { ...(lumiAppSafeArea === '1' && { showSafeArea: true }), ...(title && { title }) },
      replace: Number.isInteger(count) ? count : 0,
    };
  } catch (error) {
    console.error('parseUrlParameters error', error);
    return { params: {}, replace: 0 };
  }
}

function openWebLink(link: string) {
  const { params, replace } = webPageOptions(link);
  const page = { name: 'WebViewContainer', params: { uri: link, ...params } };
  if (replace === 1) return NavigationService.replace(page.name, page.params);
  if (replace > 1) NavigationService.dispatch(StackActions.pop(replace));
  // With the link as its key, a page that is open already is returned to.
  NavigationService.navigate({ ...page, key: link });
}

function followAppLink(link: string, isWanted: () => boolean) {
  const { action, url, toastInfo, method = '', ...params } = extractParamsFromShortlink(link);
  switch (action) {
    case 'jump':
      return navigateToPage(url, isWanted);
    case 'toast':
      if (toastInfo) showToast(toastInfo);
      return;
    case 'app':
      return openURL(url ?? '');
    case 'custom':
      return invokeMethod(method, params, isWanted);
  }
}

async function route(message: AppMessage, isWanted: () => boolean) {
  if (message.nim === '1' && message.beforeNim !== '1') return openSessionPage(message);
  const link = message.custom ? JSON.parse(message.custom).url : message.activityName;
  if (!link) return;
  if (link.startsWith('http')) openWebLink(link);
  else await followAppLink(link, isWanted);
}

/** For messages that do not come from a tap on a page: what they ask for opens over any page. */
export const fromOutside = () => true;

/**
 * Opens what a message asks for. A live room takes a moment to find, and then opens only over the
 * page of the tap. Nothing happens while nobody is logged in or youth mode is on, and a broken
 * message only leaves a trace in the logs.
 */
export function handleAppMessage(message: AppMessage | string = {}, isWanted = rememberPage()) {
  if (!isLogin() || isYouth()) return;
  route(readAppMessage(message), isWanted).catch((error) => {
    console.error('[handleAppMessage]', error);
    logger.error('[handleAppMessage]', error);
  });
}

provideMoves({ handleAppMessage });
