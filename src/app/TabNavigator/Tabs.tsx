import { type BottomTabBarProps, createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { type NavigationState, useIsFocused, useNavigationState } from '@react-navigation/native';
import { type ReactNode, Suspense, useRef } from 'react';
import { View } from 'react-native';
import { MsgCountView } from '#/features/messaging/MsgCountView';
import { FUNCTION_KEY_NEW_MSG, FunctionUtils } from '#/navigation/functionUtils';
import { nativeMethod } from '#/shell/nativeCalls';
import { afterDrawing } from '#/ui/afterDrawing';
import { InFront } from '#/ui/InFront';
import { Screen } from '#/ui/Screen';
import { unseen } from '#/ui/styling';
import { AnimatedTabBar, type GetTabIcon, TabBarProvider } from '#/ui/tabBar';

export const Tab = createBottomTabNavigator();

interface Props {
  initialRouteName: string;
  getTabIcon: GetTabIcon;
  /** The tab that shows the shell's conversations. */
  messagesTab: string;
  /** Called after the user, or a link, has changed to another tab. */
  onSwitch?: (tab: string) => void;
  /** `Tab.Screen`s; a title is the tab's label too. */
  children: ReactNode;
}

/** A set of tabs with their bar. */
export function Tabs({ initialRouteName, getTabIcon, messagesTab, onSwitch, children }: Props) {
  const shown = useRef<string>(undefined);

  function follow({ routes, index }: NavigationState) {
    const before = shown.current;
    const tab = routes[index]!.name;
    shown.current = tab;
    // The first one is no change, and neither is a tab that comes or goes beside the open one.
    if (before === undefined || before === tab) return;
    afterDrawing(() => {
      if (tab === messagesTab) refreshMessages();
      onSwitch?.(tab);
    });
  }

  return (
    <TabBarProvider>
      <Tab.Navigator
        initialRouteName={initialRouteName}
        screenOptions={{ headerShown: false }}
        screenListeners={{ state: ({ data }) => follow(data.state as NavigationState) }}
        // Of its own for each tab: the bar stays while a page's code is on its way.
        screenLayout={({ children, route }) => (
          <TabPage name={route.name}>
            <Suspense fallback={<Screen />}>{children}</Suspense>
          </TabPage>
        )}
        tabBar={(bar: BottomTabBarProps) => (
          <AnimatedTabBar {...bar} getTabIcon={getTabIcon} Badge={MsgCountView} />
        )}
      >
        {children}
      </Tab.Navigator>
    </TabBarProvider>
  );
}

const fill = { flex: 1 };

/**
 * A browser would go on painting a tab that lies behind another, and let the keyboard into it.
 * The chosen tab stays in sight without the focus: it shows through a sheet that lies over it.
 */
function TabPage({ name, children }: { name: string; children: ReactNode }) {
  const isFocused = useIsFocused();
  const isChosen = useNavigationState(({ routes, index }) => routes[index]?.name === name);
  return (
    <View testID={isChosen ? 'page' : undefined} style={[fill, !isChosen && unseen]}>
      <InFront when={isFocused}>{children}</InFront>
    </View>
  );
}

function refreshMessages() {
  nativeMethod('imSwitchToTab').catch(() => {}); // Written down by the call itself.
  FunctionUtils.invoke(FUNCTION_KEY_NEW_MSG);
}
