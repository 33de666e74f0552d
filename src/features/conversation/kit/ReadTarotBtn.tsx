/*
 * Lays a start button and a link for asking again over the bottom of the page, on a colour
 * gradient. `blackStyle` chooses the colours, the wording of the link and, together with
 * `startBtnText`, whether the star is shown. The start button runs `enterTarotHouse` through a
 * lock, and the link calls `reInput` directly.
 */
import { StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { gradient } from '#/ui/styling';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { fade, touch } from '#/ui/tokens';
import { lookOf } from './look';
import { readsCharts } from './masters';
import { Icon } from './parts';
import type { ReadTarotBtnProps } from './types';
import { useLock } from './useLock';

/**
 * `glow` is the lower end of the gradient, and `busy` fills the button while it is locked.
 */
const violet = { glow: '#462693', busy: '#9B82E8' };
const amber = { glow: '#FFE5D1', busy: '#E5B78E' };

/** In the input bar's place once a question is taken: start the reading, or ask again. */
export function ReadTarotBtn({
  enterTarotHouse,
  reInput,
  master,
  blackStyle,
  startBtnText,
}: ReadTarotBtnProps) {
  const look = lookOf(blackStyle);
  // Any other style, or none, gets the violet set.
  const isYellow = blackStyle === 'yellow';
  const { glow, busy } = isYellow ? amber : violet;
  // The button is not disabled while locked: it changes colour and is marked busy, and a further
  // tap still goes to `run`.
  const { isLocked, run } = useLock(500);

  return (
    <View
      pointerEvents="box-none"
      style={[styles.area, gradient(`linear-gradient(180deg, ${fade(glow, 0)}, ${glow})`)]}
    >
      <Touch
        onPress={() => run(enterTarotHouse)}
        aria-busy={isLocked}
        style={[
          styles.button,
          isLocked ? { backgroundColor: busy, opacity: 0.7 } : { backgroundColor: look.action },
        ]}
      >
        {(!isYellow || startBtnText === '继续解读') && (
          <Icon path="newDesign/dulustar.png" side={24} />
        )}
        <Text size={16} bold tone="onAction">
          {readsCharts(master) ? '开始解读' : startBtnText}
        </Text>
      </Touch>
      <Touch onPress={() => reInput?.()} style={styles.link}>
        <Text style={{ color: look.second }}>{isYellow ? '重新提问' : '重新输入'}</Text>
      </Touch>
    </View>
  );
}

/**
 * The area covers 200 of the page, but `box-none` on it lets touches beside the button and the
 * link through to what lies beneath.
 */
const styles = StyleSheet.create({
  area: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    height: size(200),
    paddingTop: size(42),
    alignItems: 'center',
    gap: size(8),
  },
  button: {
    width: size(343),
    height: size(52),
    borderRadius: size(26),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: size(6),
  },
  link: { height: touch, paddingHorizontal: size(24), justifyContent: 'center' },
});
