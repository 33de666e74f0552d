import { type ComponentProps, useEffect, useRef, useState } from 'react';
import { View } from 'react-native';
import { isComposing, onComposed } from '#/platform/composing';
import { Input } from '#/ui/Input';
import { voteLimits } from './vote';

interface Props extends ComponentProps<typeof Input> {
  value: string;
  onChangeText: (text: string) => void;
}

/**
 * Refuses a text that is too long as a whole: half of a pasted option would say something else.
 * Pinyin is longer than the word it becomes, so it is judged only once it is composed.
 */
export function OptionInput({ value, onChangeText, ...input }: Props) {
  const frame = useRef<View>(null);
  const [unfinished, setUnfinished] = useState<{ text: string; before: string }>();

  function write(text: string, goesOn = false) {
    const before = unfinished?.before ?? value;
    setUnfinished(goesOn ? { text, before } : undefined);
    onChangeText(text.length <= voteLimits.option ? text : before);
  }
  useEffect(() => onComposed(frame.current, write));

  return (
    <View ref={frame}>
      <Input
        {...input}
        value={unfinished?.text ?? value}
        onChange={({ nativeEvent }) => write(nativeEvent.text, isComposing(nativeEvent))}
      />
    </View>
  );
}
