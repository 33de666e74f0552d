import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { Moving } from '#/ui/Moving';
import { gradient } from '#/ui/styling';

interface CardProps {
  /** Design lengths. */
  width: number;
  height: number;
  /** Of one sweep of the light. */
  ms: number;
  children: ReactNode;
}

/** Stands where a card will be, while a light sweeps over it. */
export function SkeletonCard({ width, height, ms, children }: CardProps) {
  const sweep = [
    { at: 0, x: -size(width) },
    { at: 1, x: size(width) },
  ];
  return (
    <View style={[styles.card, { width: size(width), height: size(height) }]}>
      {children}
      <Moving frames={sweep} to={1} ms={ms} loop style={styles.light} />
    </View>
  );
}

/** Stands for a text, a picture or a button; a pill unless told otherwise. */
export const Block = ({
  width,
  height = 16,
  radius = height / 2,
}: Record<'width', number> & Partial<Record<'height' | 'radius', number>>) => (
  <View
    style={[styles.block, { width: size(width), height: size(height), borderRadius: size(radius) }]}
  />
);

export const Blocks = ({ spread, children }: { spread?: boolean; children: ReactNode }) => (
  <View style={[styles.row, spread && styles.spread]}>{children}</View>
);

const styles = StyleSheet.create({
  card: {
    padding: size(12),
    borderRadius: size(12),
    justifyContent: 'space-between',
    overflow: 'hidden',
    backgroundColor: 'rgba(255, 255, 255, 0.55)',
  },
  light: {
    position: 'absolute',
    inset: 0,
    ...gradient('linear-gradient(90deg, #E9E1FF00 15%, #E9E1FF80, #E9E1FF00 85%)'),
  },
  block: { backgroundColor: '#F4EEFE' },
  row: { flexDirection: 'row', alignItems: 'center', gap: size(10) },
  spread: { justifyContent: 'space-between' },
});
