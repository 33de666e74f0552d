/*
 * Draws a dialog about one running order and reports what the user picks. It holds no state: the
 * visibility, the order and both callbacks come from the parent. Putting it off is possible by the
 * first button, by a tap outside and through the modal itself, which all end in `onClose`. The
 * second button and the order row both end in `onCheck`.
 */
import { StyleSheet, View } from 'react-native';
import type { OngoingOrder } from '#/api/home';
import { headOf } from '#/lib/messages';
import { size } from '#/platform/windowSize';
import { Avatar } from '#/ui/Avatar';
import { Button } from '#/ui/Button';
import { DialogBox } from '#/ui/DialogBox';
import { Glyph } from '#/ui/Glyph';
import { LuMiModal } from '#/ui/LuMiModal';
import { TapOutside } from '#/ui/TapOutside';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day, radius } from '#/ui/tokens';

interface Props {
  isVisible: boolean;
  data: OngoingOrder;
  onClose: () => void;
  /**
   * The dialog does not close itself on this path, so the parent has to hide it as well as move
   * on.
   */
  onCheck: () => void;
}

/**
 * Counted by `length`: a name of 6 is drawn whole, while one of 7 is cut by `headOf` and gets
 * three dots.
 */
const LONGEST_NAME = 6;

/** Reminds a customer of a question that is still being answered. */
export function OrderPopup({ isVisible, data, onClose, onCheck }: Props) {
  // `||` and not `??`, so that an empty name gets the general word too. The avatar is given the
  // same name, uncut.
  const name = data.counselorName || '咨询师';
  // Handed to the dialog box as one piece; `flex: 1` in their style gives both buttons the same
  // share of the row.
  const buttons = (
    <>
      <Button title="稍后再说" look="outline" onPress={onClose} style={styles.button} />
      <Button title="立即查看" onPress={onCheck} style={styles.button} />
    </>
  );
  return (
    <LuMiModal visible={isVisible} animationIn="zoomIn" animationOut="zoomOut" onClose={onClose}>
      <TapOutside onPress={onClose} />
      <DialogBox buttons={buttons}>
        <Text size={18} bold center role="heading">
          您有<Text tone="action">进行中</Text>的订单
        </Text>
        <View style={styles.card}>
          <View style={styles.counsellor}>
            <Avatar uri={data.counselorAvatar} name={name} size={24} round />
            <Text bold>
              {name.length > LONGEST_NAME ? `${headOf(name, LONGEST_NAME)}...` : name}
            </Text>
            <Text size={12} tone="second">
              为您提供咨询服务
            </Text>
          </View>
          <Touch onPress={onCheck} style={styles.order}>
            <View style={styles.texts}>
              <Text numberOfLines={1}>{data.question}</Text>
              <Text size={12} tone="third">
                {data.questionTime}
              </Text>
            </View>
            <Glyph name="forward" size={size(16)} color={day.third} />
          </Touch>
        </View>
      </DialogBox>
    </LuMiModal>
  );
}

/**
 * `texts` takes the width that is left in the order row, which keeps the arrow at the right edge
 * however short the question is.
 */
const styles = StyleSheet.create({
  card: {
    marginTop: size(8),
    paddingHorizontal: size(14),
    borderRadius: radius.card,
    backgroundColor: day.raised,
  },
  counsellor: { height: size(48), flexDirection: 'row', alignItems: 'center', gap: size(6) },
  order: {
    paddingVertical: size(12),
    flexDirection: 'row',
    alignItems: 'center',
    gap: size(8),
    borderTopWidth: 1,
    borderTopColor: day.field,
  },
  texts: { flex: 1, gap: size(2) },
  button: { flex: 1, height: 44, paddingHorizontal: 4 },
});
