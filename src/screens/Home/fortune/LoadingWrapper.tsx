/*
 * Lays a cover with grey outlines over its children while loading in the open drawer. The children
 * stay mounted beneath it, so they keep their state. The cover is mounted too at all times and
 * only changes its opacity, which lets it fade out as well as in.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { Moving } from '#/ui/Moving';
import { radius, space } from '#/ui/tokens';
import { useDrawerColors } from './colors';

interface Props {
  children: ReactNode;
  loading: boolean;
  isPulledDown: boolean;
}

const appearing = [
  { at: 0, opacity: 0 },
  { at: 1, opacity: 1 },
];

/** The outlines of score, bars and two panels. */
const shapes = [
  { width: size(96), height: size(44) },
  { width: size(188), height: size(22) },
  { height: size(88) },
  { height: size(173) },
];

/** In the open drawer, hides the fortune of before while the next one is on its way. */
export function LoadingWrapper({ children, loading, isPulledDown }: Props) {
  const colors = useDrawerColors();
  // Both are needed: loading in a closed drawer covers nothing. The cover comes in 100 ms, goes in
  // 50, and lets touches through as soon as it starts to go.
  const covers = loading && isPulledDown;
  // The outlines are keyed by their height, so two of equal height would clash.
  return (
    <View style={styles.area} aria-busy={covers}>
      {children}
      <Moving
        frames={appearing}
        to={Number(covers)}
        ms={covers ? 100 : 50}
        pointerEvents={covers ? undefined : 'none'}
        style={[styles.cover, { backgroundColor: colors.ground }]}
      >
        {isPulledDown &&
          shapes.map((shape) => (
            <View
              key={shape.height}
              style={[styles.shape, shape, { backgroundColor: colors.faint }]}
            />
          ))}
      </Moving>
    </View>
  );
}

const styles = StyleSheet.create({
  area: { flex: 1 },
  cover: {
    position: 'absolute',
    inset: 0,
    paddingTop: size(6),
    paddingHorizontal: space.margin,
    gap: space.gap,
  },
  shape: { borderRadius: radius.card },
});
