import type { StackCardStyleInterpolator, StackNavigationOptions } from '@react-navigation/stack';
import { type ReactNode, useEffect } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { windowSize } from '#/api/constants';
import { NavigationService } from './service';

/** Views that overlay pages show; a route's params hold only the key. */
const views = new Map<string, ReactNode>();

function newKey() {
  let time = Date.now();
  while (views.has(`overlay_${time}`)) time++;
  return `overlay_${time}`;
}

export function addOverlay(view: ReactNode, key = newKey()) {
  views.set(key, view);
  return key;
}

export const getOverlay = (key: string) => views.get(key);

export const removeOverlay = (key: string) => {
  views.delete(key);
};

const overlayNames = ['Overlay', 'Share', 'History', 'Luck', 'LuckDay'] as const;

/** Shows a view above the current page. It has to offer its own way out, `goBack`. */
export function openOverlay({
  children,
  name = 'Overlay',
}: {
  children: ReactNode;
  name?: (typeof overlayNames)[number];
}) {
  NavigationService.navigate(name, { childrenKey: addOverlay(children) });
}

export const navigationInstance = () => NavigationService;
export const goBack = NavigationService.goBack;

/** The page slides up from the bottom edge, and nothing dims the one below it. */
export const forModalPresentationIOS: StackCardStyleInterpolator = ({ current: { progress } }) => ({
  cardStyle: {
    backgroundColor: 'transparent',
    transform: [
      {
        translateY: progress.interpolate({
          inputRange: [0, 1],
          outputRange: [windowSize.height, 0],
          extrapolate: 'clamp',
        }),
      },
    ],
  },
  overlayStyle: { opacity: 0 },
});

export function OverlayScreen({ route }: { route: { params?: object } }) {
  const { childrenKey = '' } = (route.params ?? {}) as { childrenKey?: string };
  const view = getOverlay(childrenKey);

  useEffect(() => () => removeOverlay(childrenKey), [childrenKey]);

  return (
    <View style={styles.page}>
      <Pressable style={[styles.fill, styles.backdrop]} onPress={goBack} />
      {view && <View style={styles.fill}>{view}</View>}
    </View>
  );
}

const options: StackNavigationOptions = {
  headerShown: false,
  presentation: 'transparentModal',
  cardStyle: { backgroundColor: 'transparent' },
  cardStyleInterpolator: forModalPresentationIOS,
};

/** The overlay pages, for the root stack to declare. */
export const getOverlayScreen = () =>
  overlayNames.map((name) => ({ name, component: OverlayScreen, options }));

const styles = StyleSheet.create({
  page: { flex: 1 },
  fill: StyleSheet.absoluteFill,
  backdrop: { backgroundColor: 'rgba(0, 0, 0, 0.5)' },
});
