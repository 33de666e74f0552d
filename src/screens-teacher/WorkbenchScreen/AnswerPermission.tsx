/*
 * Shows a dialog that lists conditions, each marked as met or not. The rows come ready from the
 * caller and nothing is fetched or judged here, so they are only as fresh as what was passed in. A
 * tap outside, the modal's own closing and the button all lead to the same onClose, after which
 * the caller has to lower isVisible.
 */
import { StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { Button } from '#/ui/Button';
import { DialogBox } from '#/ui/DialogBox';
import { Glyph } from '#/ui/Glyph';
import { LuMiModal } from '#/ui/LuMiModal';
import { TapOutside } from '#/ui/TapOutside';
import { Text } from '#/ui/Text';
import { day } from '#/ui/tokens';
import type { ConditionRow } from './gates';

interface Props {
  isVisible?: boolean;
  /**
   * The text of a row is also its React key, so no two rows may read the same.
   */
  conditions: ConditionRow[];
  onClose: () => void;
}

/** What the answering square asks of a counsellor, and which of it is met. */
export const AnswerPermission = ({ isVisible = false, conditions, onClose }: Props) => (
  <LuMiModal
    visible={isVisible}
    animationIn="zoomIn"
    animationOut="zoomOut"
    backdropOpacity={0.6}
    onClose={onClose}
  >
    <TapOutside onPress={onClose} />
    <DialogBox
      title="答题广场开放需具备条件"
      buttons={<Button title="我知道了" onPress={onClose} style={styles.fill} />}
    >
      <View role="list" style={styles.rows}>
        {conditions.map((row) => (
          <ConditionItem key={row.text} {...row} />
        ))}
      </View>
    </DialogBox>
  </LuMiModal>
);

/**
 * Colour and glyph tell a screen reader nothing, so the mark is announced as an image labelled
 * '已满足' or '未满足'.
 */
const ConditionItem = ({ text, isMet }: ConditionRow) => (
  <View role="listitem" style={styles.row}>
    <View
      role="img"
      aria-label={isMet ? '已满足' : '未满足'}
      style={[styles.mark, { backgroundColor: isMet ? day.action : day.danger }]}
    >
      <Glyph name={isMet ? 'check' : 'close'} size={size(12)} width={3} color={day.onAction} />
    </View>
    <Text style={styles.fill}>{text}</Text>
  </View>
);

/**
 * On a condition's text, fill takes the width left beside the mark, so a long sentence wraps
 * instead of running out of the row.
 */
const styles = StyleSheet.create({
  fill: { flex: 1 },
  rows: {
    marginTop: size(8),
    padding: size(16),
    gap: size(14),
    borderRadius: size(12),
    backgroundColor: day.raised,
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: size(10) },
  mark: {
    width: size(20),
    height: size(20),
    borderRadius: size(10),
    alignItems: 'center',
    justifyContent: 'center',
  },
});
