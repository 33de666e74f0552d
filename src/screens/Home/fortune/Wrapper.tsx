/*
 * Lays out the drawer's page in layers: the night glow at the back, then the ring, navigation and
 * content moving as one, then the bar at the bottom. The content and the bar follow isPulledDown,
 * while the glow follows the pull state itself and so can start to fade on its own schedule.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { inert } from '#/platform/inert';
import { size } from '#/platform/windowSize';
import { Drawing } from '#/ui/Drawing';
import { Moving } from '#/ui/Moving';
import { useInsets } from '#/ui/Screen';
import { StarRing } from '#/ui/StarRing';
import { gradient } from '#/ui/styling';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { radius } from '#/ui/tokens';
import { useDrawerColors } from './colors';
import { barTop, PullState, usePullState } from './pull';

interface Props {
  /** Slides in above the content once the drawer is open. */
  nav: ReactNode;
  children: ReactNode;
  isPulledDown: boolean;
  resetDrawer(): void;
}

const NAV_HEIGHT = size(44);
/**
 * The ring style takes half of this from the wanted centre to get the corner: left is 56 - 190 =
 * -134 and top is 150 - 190 = -40, both before scaling.
 */
const RING = 380;

/**
 * Closed, everything sits higher by the navigation's height, so its slot takes no room above the
 * content. The slot keeps that height even while nav is empty, so the content doesn't jump when
 * nav arrives.
 */
const makingRoom = [
  { at: 0, y: -NAV_HEIGHT },
  { at: 1, y: 0 },
];

const up = [{ d: 'm6 15 6-6 6 6' }];

/** The drawer's page: its sky, its content, and the bar that leads back to the feed. */
export function Wrapper({ nav, children, isPulledDown, resetDrawer }: Props) {
  const colors = useDrawerColors();
  const insets = useInsets();
  // The inset is added to the height and again given as bottom padding, which leaves the label the
  // full size(48) above the system's edge.
  const bar = { backgroundColor: colors.panel, height: size(48) + insets.bottom };

  return (
    <View style={[styles.page, { backgroundColor: colors.ground, paddingTop: barTop(insets) }]}>
      {colors.night && <NightSky />}
      <Moving frames={makingRoom} to={Number(isPulledDown)} ms={200} style={styles.page}>
        <StarRing
          size={size(RING)}
          color={colors.ring}
          style={[styles.ring, { opacity: colors.night ? 0.28 : 0.16 }]}
        />
        <View style={styles.nav}>{nav}</View>
        {children}
      </Moving>
      <View {...inert(!isPulledDown)}>
        <Touch onPress={resetDrawer} style={[styles.bar, bar, { paddingBottom: insets.bottom }]}>
          <Drawing size={size(18)} box={24} width={1.8} color={colors.actionText} shapes={up} />
          <Text bold tone="action">
            回到首页
          </Text>
        </Touch>
      </View>
    </View>
  );
}

const dimming = [
  { at: 0, opacity: 1 },
  { at: 1, opacity: 0 },
];

/** Glows above the feed, and sinks into the dark as the drawer opens. */
function NightSky() {
  // The pull state is read here and not in Wrapper, so this subscription redraws the sky alone. In
  // each state but OPENING the target is 0, which is full glow.
  const isOpening = usePullState() === PullState.OPENING;
  return (
    <Moving frames={dimming} to={Number(isOpening)} ms={300} style={styles.sky}>
      <View style={styles.glow} />
    </Moving>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  sky: { position: 'absolute', inset: 0, backgroundColor: '#251944' },
  glow: {
    height: size(360),
    ...gradient('radial-gradient(ellipse at 20% 20%, #4B27A0, #4B27A000 70%)'),
  },
  nav: { height: NAV_HEIGHT },
  /** Its middle lies under the score. */
  ring: { position: 'absolute', left: size(56 - RING / 2), top: size(150 - RING / 2) },
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: size(4),
    borderTopLeftRadius: radius.sheet,
    borderTopRightRadius: radius.sheet,
    boxShadow: '0 -4px 16px rgba(40, 20, 100, 0.08)',
  },
});
