/*
 * Chooses between two sets of bottom tabs by the identity of the session, and does the work that
 * goes with having them on screen. Push, the answering of messaging requests and the check-in
 * theme are put off through `afterDrawing`. The settings shape the users' set further, while the
 * agents' set is fixed. Both sets are drawn by the shared `Tabs`, which calls back here when the
 * tab changes.
 */
import { useEffect } from 'react';
import { reportBuryingPoint } from '#/analytics';
import { deleteSession } from '#/features/messaging/deleteSession';
import { ImFetchInfoListener } from '#/features/messaging/imRequests';
import { fetchCheckInTheme } from '#/features/mindfulness/theme';
import { startPush } from '#/features/permissions/push';
import { useConfigSettings } from '#/features/settings/configSettings';
import Home from '#/screens/Home';
import { identityIsCustomer } from '#/session/identity';
import { getTokenInfo } from '#/session/tokenInfo';
import { afterDrawing } from '#/ui/afterDrawing';
import { lazyPage } from '../lazyPage';
import { getTabIcon } from './getTabIcon';
import { JumpWidget } from './JumpWidget';
import { Tab, Tabs } from './Tabs';
import { useLeavingByBackKey } from './useLeavingByBackKey';

/**
 * These are made once, at module level: made during a drawing, each would be a new component type
 * every time, and React would mount the page afresh and lose its state.
 */
const LiveBroadcast = lazyPage(() => import('#/screens/LiveBroadcast'));
const Explore = lazyPage(() => import('#/screens/Explore'));
const InstantMessagingPage = lazyPage(() => import('#/screens/InstantMessagingPage'));
const Mine = lazyPage(() => import('#/screens/Mine'));
const CustomerMine = lazyPage(() => import('#/screens/CustomerMine'));
const YouthHome = lazyPage(() => import('#/screens/YouthHome'));
const YouthMine = lazyPage(() => import('#/screens/YouthMine'));

/** The bar never opens it. */
const YouthExplore = () => null;

/** As the reports count them; any other is 0. */
const tabCodes = new Map([
  ['Home', 1],
  ['LiveBroadcast', 2],
  ['CommunityList', 3],
  ['Explore', 4],
  ['InstantMessaging', 5],
  ['Mine', 6],
  ['ChatCure', 7],
  ['YouthExplore', 8],
]);

const reportTab = (tab: string) =>
  reportBuryingPoint('tab_change', { tab_name: tabCodes.get(tab) ?? 0 });

/**
 * `messagesTab` has to equal the `name` of the messages screen in both sets, because `Tabs`
 * compares it with the route name to decide when to refresh the conversations.
 */
const common = { getTabIcon, messagesTab: 'InstantMessaging', onSwitch: reportTab };

/** The tabs of ordinary users and of customer-service agents. */
export default function TabNavigator() {
  useLeavingByBackKey();
  useCheckInTheme();
  useEffect(() => {
    // Undefined until the deferred callback has run, hence the optional call in the cleanup;
    // `cancel` covers the time before that.
    let stopAnswering: (() => void) | undefined;
    const cancel = afterDrawing(() => {
      startPush();
      stopAnswering = ImFetchInfoListener(deleteSession);
    });
    return () => {
      cancel();
      stopAnswering?.();
    };
  }, []);

  return identityIsCustomer() ? <AgentTabs /> : <UserTabs />;
}

function useCheckInTheme() {
  const { userId } = getTokenInfo();
  useEffect(() => {
    // Without a user id nothing is fetched; another id at a later drawing runs the effect again. A
    // failed fetch is dropped, so the tabs go on without it.
    if (userId) return afterDrawing(() => fetchCheckInTheme().catch(() => {}));
  }, [userId]);
}

const AgentTabs = () => (
  <Tabs {...common} initialRouteName="InstantMessaging">
    <Tab.Screen
      name="InstantMessaging"
      component={InstantMessagingPage}
      options={{ title: '消息' }}
    />
    <Tab.Screen name="Mine" component={CustomerMine} options={{ title: '我的' }} />
  </Tabs>
);

function UserTabs() {
  const settings = useConfigSettings();
  const { isYouth, hideIm } = settings;
  // One flag of the three is enough: with only `hideTarotAndAstroOnline` set, the Explore tab is
  // left out as well.
  const hidesExplore =
    settings.hideExplore || settings.hideTarotAndAstroOnline || settings.hideTarotAndAstroAndHeal;

  // Youth mode gives Home, YouthExplore and Mine; otherwise there are Home, LiveBroadcast and
  // Mine, with Explore and InstantMessaging unless hidden. Home and Mine keep their route names in
  // both modes and change only the component, so navigating by name works in either.
  return (
    <>
      <Tabs {...common} initialRouteName="Home">
        <Tab.Screen
          name="Home"
          component={isYouth ? YouthHome : Home}
          options={{ title: '首页' }}
        />
        {!isYouth && (
          <Tab.Screen name="LiveBroadcast" component={LiveBroadcast} options={{ title: '在线' }} />
        )}
        {isYouth && (
          <Tab.Screen name="YouthExplore" component={YouthExplore} options={{ title: '探索' }} />
        )}
        {!isYouth && !hidesExplore && (
          <Tab.Screen name="Explore" component={Explore} options={{ title: '探索' }} />
        )}
        {!isYouth && !hideIm && (
          <Tab.Screen
            name="InstantMessaging"
            component={InstantMessagingPage}
            options={{ title: '消息' }}
          />
        )}
        <Tab.Screen
          name="Mine"
          component={isYouth ? YouthMine : Mine}
          options={{ title: '我的' }}
        />
      </Tabs>
      <JumpWidget />
    </>
  );
}
