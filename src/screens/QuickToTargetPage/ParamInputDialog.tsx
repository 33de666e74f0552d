/*
 * Shows a text box in a modal that the parent opens through a ref instead of props. `show` stores
 * a request, and its presence is what makes the modal visible; submitting hands the text to that
 * request and closing drops it.
 */
import { type Ref, useImperativeHandle, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { copyAndSay } from '#/features/sharing/copyAndSay';
import { size } from '#/platform/windowSize';
import { Button } from '#/ui/Button';
import { Input } from '#/ui/Input';
import { LuMiModal } from '#/ui/LuMiModal';
import { TapOutside } from '#/ui/TapOutside';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day, radius } from '#/ui/tokens';

interface Request {
  /**
   * Shown above the box, where a tap copies it; without it that part is left out.
   */
  message?: string;
  /**
   * Gets the text as typed, unparsed and possibly empty.
   */
  onSubmit: (text: string) => void;
}

export interface ParamInputHandle {
  show(request: Request): void;
  close(): void;
}

/** Takes the parameters of a page as text, which it keeps until it is submitted. */
export function ParamInputDialog({ ref }: { ref: Ref<ParamInputHandle> }) {
  // `show` is the state setter itself, so a second call while the dialog is open replaces the
  // request and leaves the typed text alone.
  const [request, show] = useState<Request>();
  const [text, setText] = useState('');
  const close = () => show(undefined);
  // The empty list is enough: a state setter stays the same between renders, and `close` uses
  // nothing else.
  useImperativeHandle(ref, () => ({ show, close }), []);

  function submit() {
    // Runs before the reset, so if the callback threw, the text and the dialog would both stay.
    request?.onSubmit(text);
    setText('');
    close();
  }

  const message = request?.message;
  return (
    <LuMiModal
      visible={Boolean(request)}
      onClose={close}
      animationIn="fadeIn"
      animationOut="fadeOut"
    >
      <TapOutside onPress={close} />
      <View style={styles.card}>
        <Text size={17} bold center role="heading">
          输入弹窗
        </Text>
        {message ? (
          <Touch onPress={() => copyAndSay(message, '已复制到剪贴板')}>
            <Text tone="second">{message}</Text>
            <Text size={12} tone="action">
              点击复制
            </Text>
          </Touch>
        ) : null}
        <Input
          multiline
          numberOfLines={5}
          autoCapitalize="none"
          autoCorrect={false}
          placeholder="输入点什么..."
          value={text}
          onChangeText={setText}
        />
        <Button title="提交" onPress={submit} />
      </View>
    </LuMiModal>
  );
}

const styles = StyleSheet.create({
  card: {
    width: size(320),
    gap: size(12),
    padding: size(20),
    borderRadius: radius.card,
    backgroundColor: day.card,
  },
});
