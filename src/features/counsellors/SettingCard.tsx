import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { Card } from '#/ui/Card';
import { Text } from '#/ui/Text';
import { space } from '#/ui/tokens';

interface Props {
  title: string;
  /** A quiet word beside the title. */
  note?: string;
  hint?: string;
  children: ReactNode;
}

/** One part of a page on which a counsellor keeps their public page up to date. */
export const SettingCard = ({ title, note, hint, children }: Props) => (
  <Card style={styles.card}>
    <View style={styles.head}>
      <Text size={16} bold role="heading">
        {title}
        {note && (
          <Text size={14} tone="second" style={styles.note}>
            {note}
          </Text>
        )}
      </Text>
      {hint && (
        <Text size={12} tone="third">
          {hint}
        </Text>
      )}
    </View>
    {children}
  </Card>
);

const styles = StyleSheet.create({
  card: { marginTop: space.gap, padding: size(16), gap: space.gap },
  head: { gap: size(2) },
  note: { fontWeight: '400' },
});
