/*
 * Draws one question as a card with its title, its payment time and a button for taking it. The
 * entry alone decides the look, and the taking itself is left to the caller.
 */
import { StyleSheet, View } from 'react-native';
import type { GrabSquareEntry } from '#/api/answering';
import { CoinIcon } from '#/features/payments/CoinIcon';
import { size } from '#/platform/windowSize';
import { Button } from '#/ui/Button';
import { Card } from '#/ui/Card';
import { Text } from '#/ui/Text';
import { day } from '#/ui/tokens';

interface Props {
  /**
   * A missing name or type leaves its place in the title empty. canGrab sets both the button's
   * words and whether it can be pressed.
   */
  entry: GrabSquareEntry;
  /**
   * Gets no argument, so the caller binds it to the entry.
   */
  onGrab: () => void;
}

/** One question on offer. */
export const OrderDetail = ({ entry, onGrab }: Props) => (
  <Card style={styles.card}>
    <View style={styles.line}>
      <Text size={16} bold numberOfLines={1} style={styles.title}>
        {`${entry.nickname ?? ''}-${entry.consultTypeName ?? ''}提问`}
      </Text>
      <CoinIcon size={20} />
    </View>
    <Text size={12} tone="second">{`支付时间 ${entry.time ?? ''}`}</Text>
    <View style={styles.footer}>
      <Button
        title={entry.canGrab ? '抢答' : '已被抢'}
        small
        disabled={!entry.canGrab}
        onPress={onGrab}
        style={styles.button}
      />
    </View>
  </Card>
);

const styles = StyleSheet.create({
  card: { paddingHorizontal: size(16), paddingBottom: size(6), gap: size(4) },
  line: { flexDirection: 'row', alignItems: 'center', gap: size(12) },
  title: { flex: 1 },
  footer: {
    marginTop: size(8),
    paddingTop: size(6),
    alignItems: 'flex-end',
    borderTopWidth: 1,
    borderColor: day.line,
  },
  button: { minWidth: size(80) },
});
