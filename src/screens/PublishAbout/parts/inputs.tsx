/*
 * Provides the title and body fields of the post, both controlled by the editor's record: typing
 * writes to the record, and the text comes back through `state`. Each has a counter against its
 * limit. The body also carries its own placeholder and the row of pictures beneath it.
 */
import { StyleSheet, TextInput, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { fonts } from '#/ui/styling';
import { Text } from '#/ui/Text';
import { day, touch } from '#/ui/tokens';
import { type EditorProps, limits } from '../record';
import { styles } from '../styles';
import { PictureRow } from './PictureRow';

/**
 * Focus is reported upwards in both directions, so the parent can tell whether the title is being
 * typed in. The counter uses the string's `length`, in which an emoji such as 😀 counts as 2.
 */
export function TitleInput({
  state: { textTitle, placeholderTitle },
  updateState,
  setTitleInput,
}: EditorProps & { setTitleInput: (hasFocus: boolean) => void }) {
  return (
    <View style={styles.row}>
      <TextInput
        aria-label="标题"
        value={textTitle}
        maxLength={limits.title}
        placeholder={placeholderTitle}
        placeholderTextColor={day.third}
        selectionColor={day.action}
        onChangeText={(text) => updateState({ textTitle: text })}
        onFocus={() => setTitleInput(true)}
        onBlur={() => setTitleInput(false)}
        style={[own.field, own.title]}
      />
      <Text size={12} tone="third">{`${textTitle.length}/${limits.title}`}</Text>
    </View>
  );
}

/**
 * `showKeyboard` is taken out here, so that the rest can be passed to `PictureRow` as plain editor
 * props.
 */
export function ContentInput({ showKeyboard, ...editor }: EditorProps & { showKeyboard: boolean }) {
  const { textContent, placeholderContent } = editor.state;
  // The body shrinks from 200 to 124 while the keyboard is up. The placeholder shares the field's
  // text styles, so it stands where the first letter will appear, and it lets touches through to
  // the field. The count changes tone only beyond the limit: 1000 is still grey, and a longer text
  // can only have been put there by something other than typing.
  return (
    <>
      <View style={own.body}>
        <TextInput
          aria-label="正文"
          multiline
          value={textContent}
          maxLength={limits.content}
          selectionColor={day.action}
          onChangeText={(text) => editor.updateState({ textContent: text })}
          style={[own.field, own.lines, { height: size(showKeyboard ? 124 : 200) }]}
        />
        {/* A field's own placeholder would be cut after one line on some phones. */}
        {!textContent && (
          <View pointerEvents="none" style={StyleSheet.absoluteFill}>
            <Text style={[own.field, own.lines, own.placeholder]}>{placeholderContent ?? ''}</Text>
          </View>
        )}
      </View>
      <Text size={12} tone="third" style={own.count}>
        <Text tone={textContent.length > limits.content ? 'action' : 'third'}>
          {String(textContent.length)}
        </Text>
        {`/${limits.content}`}
      </Text>
      <PictureRow {...editor} />
    </>
  );
}

/**
 * `minWidth: 0` lets the title field shrink beside its counter, where a browser would otherwise
 * hold an input at its default width. Line height is set in `lines` alone, because the field and
 * its placeholder must break into equal lines.
 */
const own = StyleSheet.create({
  field: {
    ...fonts.plain,
    padding: 0,
    color: day.text,
    // Smaller letters make a phone's browser zoom into the field.
    fontSize: Math.max(16, size(16)),
    outlineWidth: 0,
    outlineStyle: 'solid',
  },
  title: { flex: 1, minWidth: 0, height: touch + size(4), fontWeight: '600' },
  body: { marginTop: size(12) },
  lines: { lineHeight: size(24), textAlignVertical: 'top' },
  placeholder: { color: day.third },
  count: { alignSelf: 'flex-end', marginBottom: size(6) },
});
