import { defaultAvatar } from '#/api/constants';
import { getMessage, headOf, sentenceOf, truncateText } from '#/lib/messages';
import { identityIsTeacher } from '#/session/identity';
import { showToast } from '#/shell/toast';
import { NavigationService } from './service';

const userTabs = () => (identityIsTeacher() ? 'TeacherTabs' : 'TabNavigator');

function isExistRoute(name: string) {
  return NavigationService.getState()?.routes.some((route) => route.name === name) ?? false;
}

/** Takes every page of that name off the stack. */
function removeRoute(name: string) {
  if (!isExistRoute(name)) return;
  const kept = NavigationService.getState()?.routes.filter((route) => route.name !== name) ?? [];
  if (kept.length) NavigationService.reset(kept, kept.length - 1);
  else NavigationService.reset([{ name: userTabs() }]);
}

/** Back to the lowest page of that name, or to a new one when the stack has none. */
function backTo(name: string) {
  const routes = NavigationService.getState()?.routes ?? [];
  const lowest = routes.findIndex((route) => route.name === name);
  if (lowest < 0) NavigationService.navigate(name);
  else if (lowest < routes.length - 1) NavigationService.reset(routes, lowest);
}

/** Back to the user's tabs; `{ screen, params }` also picks a tab. */
function backTabs(params?: { screen: string; params?: object }) {
  backTo(userTabs());
  if (params) NavigationService.navigate(userTabs(), params);
}

/** Opens a page on top and takes its other copies off the stack, in one step. */
function push(name: string, params?: object) {
  const others = (NavigationService.getState()?.routes ?? []).filter(
    (route) => route.name !== name,
  );
  NavigationService.reset([...others, { name, params }], others.length);
}

export const RoomUtils = {
  showToast: (value: unknown) => showToast(truncateText(sentenceOf(value), 50)),
  getMessage,
  getAvatar: (address?: string | null) => address || defaultAvatar,
  /** A name for narrow places: one unit shorter than `maximum` where it is cut. */
  getName: <Name extends string | null | undefined>(name: Name, maximum = 6) =>
    name && name.length > maximum ? `${headOf(name, maximum - 1)}...` : name,

  isExistRoute,
  removeRoute,
  backTo,
  backTabs,
  push,
  goBack: NavigationService.goBack,

  /** Minimising a live room: its page goes, the room stays joined. */
  removeRoom: () => removeRoute('LiveRoom'),
  backToRoom: () => backTo('LiveRoom'),
};
