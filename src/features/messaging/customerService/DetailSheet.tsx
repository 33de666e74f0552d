/*
 * Gives the detail sheets of customer service their common frame and their card of copyable rows.
 * A sheet is as high as its content, with `share` passed on as 0.8.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { CopyableRow } from '#/api/customerService';
import { HighSheet } from '#/features/payments/HighSheet';
import { size } from '#/platform/windowSize';
import { day, radius, space } from '#/ui/tokens';
import { CopyWidget } from './CopyWidget';

interface Props {
  visible: boolean;
  onClose: () => void;
  title: string;
  /** Above the list of orders, whichever was fetched first. */
  zIndex: number;
  children: ReactNode;
}

export const DetailSheet = ({ children, ...sheet }: Props) => (
  <HighSheet {...sheet} fitsContent share={0.8}>
    <View style={styles.content}>{children}</View>
  </HighSheet>
);

/**
 * Missing or `null` rows leave an empty card, so callers can pass details that have not arrived
 * yet.
 */
export const CopyableRows = ({ rows }: { rows?: CopyableRow[] | null }) => (
  <View style={styles.card}>
    {rows?.map((row, index) => (
      <CopyWidget key={index} {...row} />
    ))}
  </View>
);

/**
 * The content may shrink, which lets a long table inside give way instead of running out of the
 * sheet.
 */
const styles = StyleSheet.create({
  content: {
    flexShrink: 1,
    gap: size(10),
    paddingHorizontal: space.margin,
    paddingTop: size(4),
    paddingBottom: size(24),
  },
  card: {
    paddingHorizontal: size(14),
    paddingVertical: size(6),
    borderRadius: radius.card,
    backgroundColor: day.card,
  },
});
