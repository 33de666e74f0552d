/*
 * Holds the stack of all pages and watches which one is in front. The first route is chosen once,
 * from the plan and the login; after that, every change of the navigation state runs through
 * onStateChange, which feeds analytics, writes the log and remembers the front page in refs. The
 * shell can ask for that page at any time and is answered from the ref. Around the pages lie two
 * wrappers: one guard for the whole stack against a second tap, and for each page its own layer,
 * header and loading state.
 */
import { DefaultTheme, NavigationContainer, type NavigationState } from '@react-navigation/native';
import { createStackNavigator, type StackNavigationOptions } from '@react-navigation/stack';
import { type ReactNode, Suspense, useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { appStateAnalytics, createRouteAnalyticsListener } from '#/analytics';
import type { Id } from '#/api/calls';
import { YouthUtils } from '#/features/account/youthUtils';
import { getOverlayScreen } from '#/navigation/overlay';
import { NavigationService, rootNavigationRef } from '#/navigation/service';
import { onBackKey } from '#/platform/backKey';
import { isAndroid } from '#/platform/device';
import { sandboxOrigin } from '#/platform/origin';
import { onTouchBegin } from '#/platform/touches';
import { identityIsTeacher } from '#/session/identity';
import { isLogin } from '#/session/isLogin';
import { navigationIntegration } from '#/shell/crashReports';
import { logger } from '#/shell/logger';
import { voiceRoomLog } from '#/shell/logUtils';
import nativeBridge from '#/shell/nativeBridge';
import { nativeMethod } from '#/shell/nativeCalls';
import { settings } from '#/shell/settings';
import { PageLayer } from '#/ui/PageLayer';
import { Loading } from './Loading';
import { PageHeader } from './PageHeader';
import { PrivacyPolicyModal } from './PrivacyPolicyModal';
import { pageOptions, stackOptions } from './pageOptions';
import { pages, tabs } from './pages';
import { connectPages } from './phone';
import { SheetPage } from './sheets';
import { openWaiting } from './shellEvents';

const Stack = createStackNavigator();
/**
 * Decided once, as the module loads. Where it is false the stack has no "Sheet" route, so
 * navigating there by that name finds nothing.
 */
const isForSandbox = __DEV__ || settings.PROD_BACKEND === sandboxOrigin();

/** What shows before a page has drawn itself. */
const behindPages = { ...DefaultTheme, colors: { ...DefaultTheme.colors, background: '#FFFFFF' } };

/** Each question has a page of its own, so that one opens above another. */
const questionOf = ({ params }: { params?: { questionId?: Id } }) => String(params?.questionId);

/** Whoever is logged in starts on their tabs, whatever was planned. */
function firstRoute(planned: string) {
  // With "Login" planned, a logged-in teacher gets "TeacherTabs" and a visitor who is not logged
  // in gets "Login".
  if (!isLogin()) return planned;
  return identityIsTeacher() ? 'TeacherTabs' : 'TabNavigator';
}

/** The name of the page in front: of tabs, the tab, and of a tab with pages of its own, that page. */
function frontPage(state: NavigationState): string {
  const top = state.routes[state.index]!;
  if (top.name !== 'TabNavigator' && top.name !== 'TeacherTabs') return top.name;
  // Nested state is missing until the navigator inside has drawn, so the outer name has to do at
  // first; a partial state may lack its index, and then the first route counts. A tab "Home" with
  // a stack that shows "Detail" gives "Detail"; without a stack of its own it gives "Home".
  const tab = top.state?.routes[top.state.index ?? 0];
  if (!tab) return top.name;
  return tab.state?.routes[tab.state.index ?? 0]?.name || tab.name;
}

/** The stack that holds every page. */
export function AppNavigator({ initialRouteName = 'TabNavigator' }: { initialRouteName?: string }) {
  // Kept from the first draw: logging in or out later changes neither this value nor the page
  // shown.
  const [firstPage] = useState(() => firstRoute(initialRouteName));
  // The factory is passed, not called, so React runs it at the first draw only and one listener
  // hears every change.
  const [reportRoute] = useState(createRouteAnalyticsListener);
  // This is the name on top of the stack, the next ref the page really in front, inside tabs too.
  // Both are refs because nothing drawn depends on them.
  const topRoute = useRef<string>(undefined);
  const currentRouteName = useRef<string>(undefined);
  const stopBreadcrumbs = useRef<() => void>(undefined);
  YouthUtils.monitor();

  useEffect(() => {
    appStateAnalytics.init();
    // The reply is a call of its own that carries the shell's params back. It reads the ref when
    // asked, so it names the page of that moment, or undefined as long as no state change has been
    // heard.
    const stopAnswering = nativeBridge.addListener(
      'getCurrentRoute',
      (params: unknown) =>
        nativeMethod('currentRoutePage', {
          currentRouteName: currentRouteName.current,
          params,
        }).catch(() => {}), // Written down by the call itself.
    );
    // An iPhone has no such key: where one is played, it closes popups only.
    const stopBackKey = onBackKey(() => isAndroid && NavigationService.goBack(), 'navigator');
    // Breadcrumbs start in onReady, which may not have run by the time the navigator goes, hence
    // the optional call.
    return () => {
      stopBackKey();
      stopAnswering();
      stopBreadcrumbs.current?.();
      appStateAnalytics.destroy();
    };
  }, []);

  // The container calls this when its navigators are mounted, and from then on the ref can
  // navigate. What has been waiting is opened last, when breadcrumbs and phone pages are already
  // connected.
  const onReady = () => {
    stopBreadcrumbs.current = navigationIntegration.registerNavigationContainer(rootNavigationRef);
    connectPages();
    openWaiting();
  };

  const onStateChange = (state?: NavigationState) => {
    reportRoute(state);
    if (!state) return;
    const { name } = state.routes[state.index]!;
    const before = topRoute.current;
    // Names are compared, not keys: one question page opened above another writes nothing here.
    if (name !== before) {
      topRoute.current = name;
      logger.debug(
        'Opened',
        name,
        'Closed',
        before,
        state.routes.map((route) => route.name).join(),
      );
      voiceRoomLog('[进入页面]', name, '[退出页面]', before);
    }
    const front = frontPage(state);
    // Changing tabs leaves the top route at "TabNavigator" and skips the block above, yet gets
    // past this line with the new tab's name.
    if (front === currentRouteName.current) return;
    currentRouteName.current = front;
    logger.debug('currentRealRoute ==', front);
  };

  // `layout` wraps the navigator once, `screenLayout` every page by itself. That is why a single
  // guard can lie above all pages while each has its own header.
  return (
    <NavigationContainer
      ref={rootNavigationRef}
      theme={behindPages}
      documentTitle={{ formatter: (options) => options?.title || '澄观璐米' }}
      onReady={onReady}
      onStateChange={onStateChange}
    >
      <Stack.Navigator
        initialRouteName={firstPage}
        screenOptions={stackOptions}
        layout={({ children, state }) => (
          <SecondTapGuard depth={state.routes.length} front={state.routes[state.index]!.key}>
            {children}
          </SecondTapGuard>
        )}
        screenLayout={({ children, navigation, options }) => (
          <Page isFocused={navigation.isFocused} options={options}>
            {children}
          </Page>
        )}
      >
        {Object.entries(tabs).map(([name, Tabs]) => (
          <Stack.Screen key={name} name={name} component={Tabs} options={{ headerShown: false }} />
        ))}
        {getOverlayScreen().map((overlay) => (
          <Stack.Screen key={overlay.name} {...overlay} />
        ))}
        <Stack.Screen name="Privacy" component={PrivacyPolicyModal} options={{ title: '' }} />
        {pages.map(({ route, Page }) => (
          <Stack.Screen
            key={route.name}
            name={route.name}
            component={Page}
            options={pageOptions(route)}
            getId={route.name === 'QuestionAndAnswerDetail' ? questionOf : undefined}
          />
        ))}
        {isForSandbox && (
          <Stack.Screen name="Sheet" component={SheetPage} options={{ headerShown: false }} />
        )}
      </Stack.Navigator>
    </NavigationContainer>
  );
}

/**
 * `depth` is the number of pages on the stack and `front` the key of the top one, which differs
 * even between two pages of the same name.
 */
interface GuardProps {
  children: ReactNode;
  depth: number;
  front: string;
}

/** Behind a page that closes, the second tap of two would press what lies there on the page below. */
function SecondTapGuard({ children, ...stack }: GuardProps) {
  const [settled, setSettled] = useState(stack);
  // `settled` is the stack as it last came to rest. Going from three pages to two, this is true in
  // the very draw that closes the page, before any timer has run, and stays so until `settled`
  // catches up 300 ms later. Opening or replacing a page does not lower the depth and raises no
  // guard.
  const isClosing = stack.depth < settled.depth && stack.front !== settled.front;
  const finger = useRef({ pageX: 0, pageY: 0 });
  // The dependencies are the two values because `stack` is a new object at each draw and would
  // restart the timer every time. A second page closed within the 300 ms cancels the first timer
  // and the wait begins again.
  useEffect(() => {
    const timer = setTimeout(setSettled, isClosing ? 300 : 0, stack);
    return () => clearTimeout(timer);
  }, [stack.depth, stack.front]);
  // Half of the guard's 88 is taken off so that the touch lies in its middle: one at 200, 500 is
  // covered from 156 to 244 across and from 456 to 544 down.
  const { pageX, pageY } = finger.current;
  return (
    <View
      style={{ flex: 1 }}
      {...onTouchBegin(({ nativeEvent }) => {
        finger.current = nativeEvent;
      })}
    >
      {children}
      {isClosing && (
        // Unless told otherwise, a phone leaves out a view that shows nothing.
        <View collapsable={false} style={[styles.guard, { left: pageX - 44, top: pageY - 44 }]} />
      )}
    </View>
  );
}

interface PageProps {
  children: ReactNode;
  isFocused: () => boolean;
  options: StackNavigationOptions;
}

/**
 * A header is drawn unless headerShown is exactly false, so leaving it undefined shows one.
 * Suspense sits below the header and inside the page: while a page's code loads, its header is
 * already there and the other pages stay as they are.
 */
function Page({ children, isFocused, options }: PageProps) {
  const hasHeader = options.headerShown !== false;
  return (
    <PageLayer isFocused={isFocused} hasHeader={hasHeader}>
      {hasHeader && <PageHeader {...options} />}
      <View testID="page" style={{ flex: 1 }}>
        <Suspense fallback={<Loading />}>{children}</Suspense>
      </View>
    </PageLayer>
  );
}

const styles = StyleSheet.create({ guard: { position: 'absolute', width: 88, height: 88 } });
