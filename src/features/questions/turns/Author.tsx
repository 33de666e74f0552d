/*
 * Lays out the head of a turn: the portrait, and beside it the name with an optional notice below.
 * The notice is put inside a Text, so it must be a string or inline text, not a View; an empty one
 * leaves no blank line.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { Text } from '#/ui/Text';

interface Props {
  portrait: ReactNode;
  nickname?: string | null;
  /** Under the name. */
  notice?: ReactNode;
}

/** The head of a turn. */
export const Author = ({ portrait, nickname, notice }: Props) => (
  <View style={styles.row}>
    {portrait}
    <View style={styles.texts}>
      <Text size={16} bold numberOfLines={1} style={styles.name}>
        {nickname ?? ''}
      </Text>
      {notice ? (
        <Text size={12} tone="second">
          {notice}
        </Text>
      ) : null}
    </View>
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: size(10) },
  texts: { flex: 1 },
  name: { maxWidth: size(200) },
});
