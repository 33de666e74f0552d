import { type RouteName, roomRoutes, routes } from '#/navigation/routes';
import { lazyPage } from './lazyPage';
import { screens } from './screens';

/** The two sets of tabs, the roots of every logged-in user. */
export const tabs = {
  TabNavigator: lazyPage(() => import('./TabNavigator/TabNavigator')),
  TeacherTabs: lazyPage(() => import('./TeacherTabs')),
};

/** Every page by its route, in the order in which the stack declares them. */
export const pages = [...routes, ...roomRoutes].map((route) => ({
  route,
  Page: lazyPage(screens[route.name]),
}));

const pageOf = (name: string) =>
  name in tabs
    ? tabs[name as keyof typeof tabs]
    : pages.find(({ route }) => route.name === (name as RouteName))?.Page;

/** Fetches a page's code ahead. Never fails: the page itself asks again when it is opened. */
export async function preparePage(name: string) {
  await pageOf(name)
    ?.prepare()
    .catch(() => {});
}
