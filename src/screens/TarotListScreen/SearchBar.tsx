/*
 * Keeps the text being typed to itself and hands it to onSearch when the user submits, with the
 * keyboard's search key or with the magnifier. Typing starts no search, and neither does clearing.
 * The cancel button leaves the page altogether.
 */
import CircleX from 'lucide-react-native/icons/circle-x';
import Search from 'lucide-react-native/icons/search';
import { useState } from 'react';
import { Keyboard, StyleSheet, TextInput, View } from 'react-native';
import { keepsFocus } from '#/platform/keyboard';
import { size } from '#/platform/windowSize';
import { useClosePage } from '#/ui/hooks/useClosePage';
import { IconButton } from '#/ui/IconButton';
import { fonts } from '#/ui/styling';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day, space, touch } from '#/ui/tokens';

export function SearchBar({ onSearch }: { onSearch: (text: string) => void }) {
  // Passed on exactly as typed: it is not trimmed here, and an empty text is submitted too.
  const [text, setText] = useState('');
  const closePage = useClosePage();

  // The keyboard is put down first, while the field that holds the focus is still on the page.
  function cancel() {
    Keyboard.dismiss();
    closePage();
  }

  // The clear button is there only while there is text. It empties the field without calling
  // onSearch, so results already listed stay.
  return (
    <View style={styles.bar}>
      <View style={styles.field}>
        <IconButton
          icon={Search}
          label="搜索"
          size={18}
          color={day.second}
          onPress={() => onSearch(text)}
        />
        <TextInput
          autoFocus
          value={text}
          onChangeText={setText}
          onSubmitEditing={() => onSearch(text)}
          enterKeyHint="search"
          aria-label="输入咨询师姓名"
          placeholder="输入咨询师姓名"
          placeholderTextColor={day.third}
          selectionColor={day.action}
          style={[fonts.plain, styles.input]}
        />
        {text !== '' && (
          <View {...keepsFocus}>
            <IconButton
              icon={CircleX}
              label="清空"
              size={16}
              color={day.third}
              onPress={() => setText('')}
            />
          </View>
        )}
      </View>
      <Touch onPress={cancel} style={styles.cancel}>
        <Text size={16}>取消</Text>
      </Touch>
    </View>
  );
}

/**
 * A radius of half the touch size rounds the field's ends fully at that height. The input's
 * minWidth of 0 lets it shrink inside the row where a browser would keep its natural width, and
 * the outline of 0 removes the browser's focus ring.
 */
const styles = StyleSheet.create({
  bar: { flexDirection: 'row', paddingLeft: space.margin, paddingVertical: size(8) },
  field: { flex: 1, flexDirection: 'row', borderRadius: touch / 2, backgroundColor: day.card },
  input: {
    flex: 1,
    minWidth: 0,
    padding: 0,
    color: day.text,
    // Smaller letters make a phone's browser zoom into the field.
    fontSize: Math.max(16, size(16)),
    outlineWidth: 0,
    outlineStyle: 'solid',
  },
  cancel: { justifyContent: 'center', paddingHorizontal: space.margin },
});
