/*
 * Shows the greeting as text of at most seven lines until the button is pressed, then swaps it for
 * an input with the same message. The text itself lives with the parent: typing goes out through
 * `setMessage`, and the second press hands the message to `onSave`.
 */
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, type TextInput, View } from 'react-native';
import { MOST_CHARACTERS } from '#/features/messaging/phrases/limits';
import { size } from '#/platform/windowSize';
import { Button } from '#/ui/Button';
import { Input } from '#/ui/Input';
import { Text } from '#/ui/Text';
import { day, space } from '#/ui/tokens';

interface Props {
  message: string;
  setMessage: (text: string) => void;
  onSave: (text: string) => Promise<unknown>;
}

/** The greeting, to be read first and edited in its place. */
export function ChatIpt({ message, setMessage, onSave }: Props) {
  // Nothing here sets it back to false. A text that could not be saved thus stays open for
  // correction, and a newly mounted pane starts with reading again.
  const [isEditing, setEditing] = useState(false);
  const field = useRef<TextInput>(null);

  // The input is mounted only by the render that `isEditing` causes, so focus has to come after
  // it, here 100 ms later. Clearing the timer drops the focus if the pane goes away before that.
  useEffect(() => {
    if (!isEditing) return;
    const timer = setTimeout(() => field.current?.focus(), 100);
    return () => clearTimeout(timer);
  }, [isEditing]);

  return (
    <View style={styles.pane}>
      {isEditing ? (
        <Input
          ref={field}
          multiline
          value={message}
          onChangeText={setMessage}
          placeholder="请输入您的招呼语"
          maxLength={MOST_CHARACTERS}
          style={styles.field}
        />
      ) : (
        <View style={styles.box}>
          <Text numberOfLines={7} tone={message ? 'text' : 'third'}>
            {message || '请设置您的招呼语'}
          </Text>
        </View>
      )}
      <Button
        title={isEditing ? '完成' : '编辑'}
        onPress={() => (isEditing ? onSave(message) : setEditing(true))}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  pane: {
    flex: 1,
    justifyContent: 'space-between',
    paddingHorizontal: space.margin,
    paddingTop: size(8),
  },
  box: {
    height: size(176),
    padding: size(14),
    borderRadius: size(14),
    backgroundColor: day.field,
  },
  field: { minHeight: size(135) },
});
