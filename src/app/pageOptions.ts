import {
  CardStyleInterpolators,
  type StackNavigationOptions,
  TransitionSpecs,
} from '@react-navigation/stack';
import { Easing } from 'react-native';
import { forModalPresentationIOS } from '#/navigation/overlay';
import type { RouteEntry } from '#/navigation/routes';

/** In a browser a long page would otherwise outgrow the window and scroll its header away. */
const cardStyle = { flex: 1, minHeight: 0 };

/** What holds for every page that does not say otherwise. */
export const stackOptions: StackNavigationOptions = {
  headerShown: true,
  // `PageHeader` draws it, within the page.
  header: () => null,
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

export const pageOptions = (route: RouteEntry): StackNavigationOptions => ({
  title: route.title,
  ...(route.headerShown === false && { headerShown: false }),
  ...(route.gestureEnabled === false && { gestureEnabled: false }),
  ...(route.sheet && sheet),
  headerStyle: route.headerStyle,
  headerTintColor: route.headerTintColor,
});
