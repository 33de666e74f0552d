import {
  CardStyleInterpolators,
  type StackNavigationOptions,
  TransitionSpecs,
} from '@react-navigation/stack';
import { Easing } from 'react-native';
import { forModalPresentationIOS } from '#/navigation/overlay';
import type { RouteEntry } from '#/navigation/routes';
import { CustomBackButton } from '#/ui/CustomBackButton';
import { fonts } from '#/ui/styling';
import { titleBar } from '#/ui/tokens';

const flat = { borderBottomWidth: 0, shadowColor: 'transparent', elevation: 0 };

/** In a browser a long page would otherwise outgrow the window and scroll its header away. */
const cardStyle = { flex: 1, minHeight: 0 };

/** What holds for every page that does not say otherwise. */
export const stackOptions: StackNavigationOptions = {
  headerShown: true,
  headerBackButtonDisplayMode: 'minimal',
  headerLeft: () => <CustomBackButton />,
  cardStyle,
  cardStyleInterpolator: CardStyleInterpolators.forHorizontalIOS,
  transitionSpec: {
    open: TransitionSpecs.TransitionIOSSpec,
    close: TransitionSpecs.TransitionIOSSpec,
  },
};

const glide = {
  animation: 'timing',
  config: { duration: 600, easing: Easing.out(Easing.poly(4)) },
} as const;

/** A page that slides up over the one before it, which stays in sight and so has to stay drawn. */
const sheet: StackNavigationOptions = {
  presentation: 'transparentModal',
  cardStyle: { ...cardStyle, backgroundColor: 'transparent' },
  cardStyleInterpolator: forModalPresentationIOS,
  transitionSpec: { open: glide, close: glide },
};

export const pageOptions = (route: RouteEntry, statusBar: number): StackNavigationOptions => ({
  title: route.title,
  ...(route.headerShown === false && { headerShown: false }),
  ...(route.gestureEnabled === false && { gestureEnabled: false }),
  ...(route.headerTintColor && {
    headerTintColor: route.headerTintColor,
    headerLeft: () => <CustomBackButton type="block" />,
  }),
  ...(route.sheet && sheet),
  headerTitleAlign: 'center',
  headerStyle: {
    ...flat,
    height: statusBar + titleBar.height,
    ...route.headerStyle,
  },
  headerTitleStyle: { ...fonts.title, ...titleBar.type, color: '#000000' },
});
