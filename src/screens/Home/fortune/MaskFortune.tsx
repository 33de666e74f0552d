/*
 * Shows a pill with an arrow and a hint over a gradient that veils the fortune. The hint follows
 * the pull state, and the arrow turns upside down once letting go would open the drawer. Hiding
 * only sets the display style, so the content stays mounted and its single shake is not started
 * anew by closing the drawer.
 */
import { type ReactNode, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { Drawing } from '#/ui/Drawing';
import { Moving } from '#/ui/Moving';
import { gradient } from '#/ui/styling';
import { Text } from '#/ui/Text';
import { useTheme } from '#/ui/theme';
import { fade, radius } from '#/ui/tokens';
import { PullState, usePullState } from './pull';

/**
 * Counts twice in the mask's style: as extra height and as a negative top margin. The mask is thus
 * lifted by this much, and only radius.card of it takes up room in the layout.
 */
const maskHeight = size(89);

const hints = {
  [PullState.RESTING]: '下拉查看详情',
  [PullState.SCROLLED]: '下拉查看详情',
  [PullState.COVERING]: '',
  [PullState.PULLING]: '继续下拉',
  [PullState.OPENING]: '松手进入指数详情',
};

const arrow = [{ d: 'm7 6 5 5 5-5', opacity: 0.45 }, { d: 'm7 13 5 5 5-5' }];

/** Says, right above the feed, what a pull will do. The fortune fades away under it. */
export function MaskFortune({ hide }: { hide: boolean }) {
  const theme = useTheme();
  const state = usePullState();
  const tint = theme.night ? '#2E1F5C' : '#E6E1FD';
  // Below the middle the tint is solid, and the row sits at the bottom, on that solid part.
  const veil = `linear-gradient(${fade(tint, 0)} 24%, ${tint} 50%)`;

  return (
    <View style={[styles.mask, gradient(veil), hide && styles.hidden]}>
      <ShakingWrapper>
        <View style={[styles.row, theme.night ? styles.byNight : styles.pill]}>
          <View style={state === PullState.OPENING && styles.turned}>
            <Drawing size={size(16)} box={24} width={2} color={theme.actionText} shapes={arrow} />
          </View>
          <Text size={12} tone="action">
            {hints[state]}
          </Text>
        </View>
      </ShakingWrapper>
    </View>
  );
}

interface ShakingProps {
  children: ReactNode;
  shakeCount?: number;
  /** Of one move, in milliseconds. */
  shakeDuration?: number;
}

/** Shakes its content once, six seconds after it has appeared. */
function ShakingWrapper({ children, shakeCount = 8, shakeDuration = 300 }: ShakingProps) {
  const [to, setTo] = useState(0);
  // The target goes from 0 to 1 once and stays there, so later renders do not repeat the shake.
  useEffect(() => {
    const timer = setTimeout(() => setTo(1), 6000);
    return () => clearTimeout(timer);
  }, []);

  // Even moves go to 4 and odd ones to -4.
  const shakes = Array.from({ length: shakeCount }, (_, move) => size(move % 2 ? -4 : 4));
  // A 0 at each end makes the content start and stop in its place. Eight shakes give ten frames at
  // 0, 1/9, 2/9 and so on up to 1; over 9 × 300 = 2700 ms each move takes 300.
  const frames = [0, ...shakes, 0].map((y, move) => ({ at: move / (shakeCount + 1), y }));
  return (
    <Moving frames={frames} to={to} ms={(shakeCount + 1) * shakeDuration}>
      {children}
    </Moving>
  );
}

const styles = StyleSheet.create({
  /** It reaches on behind the feed's round corners. */
  mask: {
    height: maskHeight + radius.card,
    marginTop: -maskHeight,
    paddingBottom: radius.card + size(8),
    alignItems: 'center',
    justifyContent: 'flex-end',
  },
  hidden: { display: 'none' },
  row: { flexDirection: 'row', alignItems: 'center', gap: size(2) },
  pill: {
    height: size(26),
    paddingLeft: size(9),
    paddingRight: size(12),
    borderRadius: size(13),
    backgroundColor: '#FFFFFF',
    boxShadow: '0 2px 8px rgba(118, 66, 235, 0.14)',
  },
  byNight: { marginBottom: size(8) },
  turned: { transform: [{ rotate: '180deg' }] },
});
