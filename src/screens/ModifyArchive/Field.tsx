/*
 * Lays out one titled form line: the title takes a fixed-width column and the children follow it
 * in the same line, so the controls of neighbouring fields start level.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { Text } from '#/ui/Text';

/** A form's `Row` whose value is more than a text. */
export const Field = ({ title, children }: { title: string; children: ReactNode }) => (
  <View style={styles.row}>
    <Text tone="second" style={styles.title}>
      {title}
    </Text>
    {children}
  </View>
);

const styles = StyleSheet.create({
  row: { minHeight: size(52), flexDirection: 'row', alignItems: 'center', gap: size(10) },
  title: { width: size(78) },
});
