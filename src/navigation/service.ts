import {
  CommonActions,
  createNavigationContainerRef,
  type NavigationAction,
  type NavigationState,
  type ParamListBase,
  StackActions,
} from '@react-navigation/native';
import { identityIsTeacher } from '#/session/identity';
import { provideMoves } from '#/shell/userPages';

/** The one navigation container; the root stack attaches it. */
export const rootNavigationRef = createNavigationContainerRef<ParamListBase>();

/** A route to open. With a `key`, only the page opened with the same key counts as this one. */
interface PageTarget {
  name: string;
  params?: object;
  key?: string;
}

/** What a user comes back to from everywhere. */
const tabRoutes = ['TabNavigator', 'TeacherTabs'];

const rootState = () =>
  rootNavigationRef.isReady() ? rootNavigationRef.getRootState() : undefined;

/** Shows the last of `routes`; those that stay on the stack keep their pages as they are. */
function setRoutes(state: NavigationState, routes: PageTarget[]) {
  // The container gives a key to every route that comes without one.
  rootNavigationRef.resetRoot({ ...state, routes, index: routes.length - 1 } as NavigationState);
}

function openKeyed(state: NavigationState, { name, params, key }: PageTarget) {
  // Keys must differ over the whole stack, and the same key may serve two kinds of page.
  const routeKey = `${name}/${key}`;
  const found = state.routes.findIndex((route) => route.key === routeKey);
  const below = found < 0 ? state.routes : state.routes.slice(0, found);
  setRoutes(state, [...below, { ...state.routes[found], name, params, key: routeKey }]);
}

/**
 * Moves on the root stack for code that is not a page. Everything is a no-op until the container
 * is ready, and nothing reports failure.
 */
export const NavigationService = {
  /** Back to the route if the stack holds it, with the new params; else a new page on top. */
  navigate(target: string | PageTarget, params: object = {}) {
    const state = rootState();
    if (!state) return;
    const page = typeof target === 'string' ? { name: target, params } : target;
    if (page.key) return openKeyed(state, page);
    // Without `pop` the container would put a second copy on top. And tabs choose a tab only once
    // for one and the same record of params, hence the copy.
    rootNavigationRef.dispatch(
      CommonActions.navigate(page.name, { ...page.params }, { pop: true }),
    );
  },

  push(name: string, params?: object) {
    if (rootState()) rootNavigationRef.dispatch(StackActions.push(name, params));
  },

  /** Puts a page in the place of the one in front. The tabs stay: above them it is a new page. */
  replace(name: string, params?: object) {
    const state = rootState();
    if (!state) return;
    const isOnTabs = tabRoutes.includes(state.routes[state.index]!.name);
    rootNavigationRef.dispatch((isOnTabs ? StackActions.push : StackActions.replace)(name, params));
  },

  /** Answers whether there was a page to go back to. */
  goBack() {
    const state = rootState();
    if (!state?.index) return false;
    // Aimed at the root stack: tabs would take it for a step back to the tab before.
    rootNavigationRef.dispatch({ ...CommonActions.goBack(), target: state.key });
    return true;
  },

  /** Replaces the whole stack, up to the route at `index`, which shows. */
  reset(routes: PageTarget[], index = 0) {
    const state = rootState();
    if (state) setRoutes(state, routes.slice(0, index + 1));
  },

  dispatch(action: NavigationAction) {
    if (rootState()) rootNavigationRef.dispatch(action);
  },

  getState: rootState,
};

export const navigate = NavigationService.navigate;

provideMoves({ navigate, viewerIsCounsellor: identityIsTeacher });
