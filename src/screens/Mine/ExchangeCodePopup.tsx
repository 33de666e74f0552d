/*
 * Lets the user enter an exchange code in a sheet and then shows the rights it brought in a
 * dialog. The state and the exchange itself live in useExchange; the code here draws whichever of
 * the two steps is current and passes input and presses back. A parent starts it through the ref's
 * open. The input is filtered down to code characters, with special care for input methods that
 * compose text.
 */
import Check from 'lucide-react-native/icons/check';
import Gift from 'lucide-react-native/icons/gift';
import { type Ref, useEffect, useImperativeHandle, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ExchangeRight } from '#/api/coupons';
import { isComposing, onComposed } from '#/platform/composing';
import { size } from '#/platform/windowSize';
import { Button } from '#/ui/Button';
import { DialogBox } from '#/ui/DialogBox';
import { Input } from '#/ui/Input';
import { LuMiModal } from '#/ui/LuMiModal';
import { Sheet } from '#/ui/Sheet';
import { TapOutside } from '#/ui/TapOutside';
import { Text } from '#/ui/Text';
import { day, fade } from '#/ui/tokens';
import { onlyCode, useExchange } from './useExchange';

/**
 * The handle offers no way to pass a code in or to learn the outcome.
 */
export interface ExchangeCodeHandle {
  open(): void;
  close(): void;
}

export function ExchangeCodePopup({ ref }: { ref?: Ref<ExchangeCodeHandle> }) {
  // One value, shown, names the current step, so the sheet and the result are never visible
  // together.
  const { shown, code, rights, setCode, handleExchange, open, close } = useExchange();
  useImperativeHandle(ref, () => ({ open, close }));

  // Both parts stay in the tree and only their visibility changes. The same close serves the
  // sheet, the dialog, its backdrop and the handle.
  return (
    <>
      <Sheet
        visible={shown === 'sheet'}
        onClose={close}
        title="活动兑换码"
        bottom={<Button title="确认兑换" disabled={!code} onPress={handleExchange} />}
      >
        <Text size={12} tone="second" center style={styles.hint}>
          兑换成功后可在【我的】-【明细】中查看
        </Text>
        <CodeField code={code} onChange={setCode} onSubmit={handleExchange} />
      </Sheet>
      <LuMiModal
        visible={shown === 'result'}
        onClose={close}
        animationIn="zoomIn"
        animationOut="zoomOut"
      >
        <TapOutside onPress={close} />
        <Result rights={rights} onClose={close} />
      </LuMiModal>
    </>
  );
}

/**
 * The code is held by the parent; the field reports each change and shows what comes back.
 */
interface FieldProps {
  code: string;
  onChange: (code: string) => void;
  onSubmit: () => void;
}

/** Drops what is no part of a code, but not from under an input method that is still composing. */
function CodeField({ code, onChange, onSubmit }: FieldProps) {
  // The wrapping view is what onComposed gets to watch, so it has to stay around the input.
  const frame = useRef<View>(null);
  // During composing, the text goes into the state unfiltered, since changing it then would
  // disturb the input method. This filters it once the composing is over. What onComposed returns
  // serves as the effect's clean-up, and a changed onChange subscribes anew.
  useEffect(() => onComposed(frame.current, (text) => onChange(onlyCode(text))), [onChange]);
  return (
    <View ref={frame} style={styles.field}>
      <Input
        value={code}
        placeholder="输入兑换码"
        keyboardType="email-address"
        returnKeyType="done"
        autoCapitalize="none"
        autoComplete="off"
        autoCorrect={false}
        onChange={({ nativeEvent: change }) =>
          onChange(isComposing(change) ? change.text : onlyCode(change.text))
        }
        onSubmitEditing={onSubmit}
        style={styles.input}
      />
    </View>
  );
}

/**
 * Draws one row for each right. With an empty list the tick, the heading and the button still
 * appear, so success is told either way.
 */
const Result = ({ rights, onClose }: { rights: ExchangeRight[]; onClose: () => void }) => (
  <DialogBox buttons={<Button title="好的" onPress={onClose} style={styles.grow} />}>
    <View style={styles.seal}>
      <Check size={size(28)} color={day.action} strokeWidth={2.4} />
    </View>
    <Text size={18} bold center role="heading" style={styles.title}>
      兑换成功
    </Text>
    {rights.map(({ rightDesc }, index) => (
      <View key={index} style={styles.right}>
        <Gift size={size(18)} color={day.goldText} strokeWidth={1.7} />
        <Text style={styles.grow}>{rightDesc}</Text>
      </View>
    ))}
  </DialogBox>
);

/**
 * The style grow serves twice: it stretches the dialog's button across its row, and lets a long
 * description wrap beside the gift icon instead of pushing past the edge.
 */
const styles = StyleSheet.create({
  hint: { marginTop: size(-8) },
  field: { marginTop: size(24), marginBottom: size(8) },
  input: { textAlign: 'center', letterSpacing: 1 },
  grow: { flex: 1 },
  seal: {
    alignSelf: 'center',
    width: size(56),
    height: size(56),
    borderRadius: size(28),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: day.chosen,
  },
  title: { marginBottom: size(4) },
  right: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: size(10),
    padding: size(12),
    borderRadius: size(12),
    backgroundColor: fade(day.gold, 0.14),
  },
});
