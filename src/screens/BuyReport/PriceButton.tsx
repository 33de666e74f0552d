/*
 * Draws a button that joins a title, an optional price, an optional second price and whatever the
 * caller puts after them. While `waits` is set it shows a spinner and passes on no press handler,
 * so the caller's `onPress` can't be reached through it.
 */
import type { ReactNode } from 'react';
import { ActivityIndicator, StyleSheet } from 'react-native';
import { size } from '#/platform/windowSize';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day } from '#/ui/tokens';

interface Props {
  title: string;
  /**
   * Comes with its currency sign, for it is merely joined to the title: `立即解锁` and `¥9.9` give
   * `立即解锁 ¥9.9`. Missing or empty, it leaves the title alone.
   */
  price?: string;
  /** Struck through. */
  basePrice?: string;
  /** A press does nothing meanwhile. */
  waits?: boolean;
  onPress: () => void;
  /** After the words. */
  children?: ReactNode;
}

/** The page's one strong action, with what it costs. */
export const PriceButton = ({ title, price, basePrice, waits, onPress, children }: Props) => (
  <Touch onPress={waits ? undefined : onPress} aria-busy={waits} style={styles.button}>
    {waits && <ActivityIndicator size="small" color={day.onAction} aria-hidden />}
    <Text size={16} bold tone="onAction">
      {price ? `${title} ${price}` : title}
    </Text>
    {basePrice ? (
      <Text size={12} tone="onAction" style={styles.before}>
        {basePrice}
      </Text>
    ) : null}
    {children}
  </Touch>
);

/**
 * The colours come from the `day` tokens and not from the theme, so the button looks the same at
 * night.
 */
const styles = StyleSheet.create({
  button: {
    height: size(48),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: size(6),
    borderRadius: size(24),
    backgroundColor: day.action,
  },
  before: { opacity: 0.7, textDecorationLine: 'line-through' },
});
