/*
 * Edits the title and options of a vote in local state and hands a finished vote to the caller on
 * the button's press. An effect copies `voteData` into that state whenever the sheet opens or
 * closes, and the inputs then change only the copy. On each render `voteOf` turns the copy into a
 * vote, or into undefined while it is incomplete; that one result both lights the button and is
 * what `create` hands over.
 */
import CircleMinus from 'lucide-react-native/icons/circle-minus';
import Plus from 'lucide-react-native/icons/plus';
import { useLayoutEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet, type TextInput, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { useDebounced } from '#/ui/hooks/useDebounced';
import { useKeyboardHeight } from '#/ui/hooks/useKeyboardHeight';
import { Input } from '#/ui/Input';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day, space } from '#/ui/tokens';
import { ActionButton } from '../parts/controls';
import type { PostVote } from '../record';
import { styles } from '../styles';
import { EditorSheet, type SheetProps } from './EditorSheet';
import { OptionInput } from './OptionInput';
import { voteLimits, voteOf } from './vote';

/** From one option to the next. */
const ROW = size(54);

interface Props extends SheetProps {
  voteData?: PostVote;
  createVote: (vote: PostVote) => void;
}

/** Makes the post's vote, or changes it. Closing drops what was typed. */
export function VoteView({ voteData, createVote, ...sheet }: Props) {
  const keyboardHeight = useKeyboardHeight();
  const [title, setTitle] = useState('');
  const [options, setOptions] = useState(['', '']);
  const list = useRef<ScrollView>(null);
  const lastOption = useRef<TextInput>(null);
  // Title 'A' with options 'x', ' ' and 'y' gives two options, 'x' with id 1 and 'y' with id 2.
  // With 'x' and ' ' only one option is left, fewer than two, and the result is undefined.
  const vote = voteOf(title, options);

  // Filled before the paint, so that an opening sheet does not flash old input. `voteData` is
  // compared by identity: a new object with the same content, passed while the sheet is open,
  // would overwrite what was typed.
  useLayoutEffect(() => {
    setTitle(voteData?.title ?? '');
    setOptions(voteData?.options.map(({ desc }) => desc) ?? ['', '']);
  }, [sheet.visible, voteData]);

  // The wait gives the added row time to mount and take over `lastOption`. It relies on the hook
  // running the callback of the render after `add`: going from two options to three must scroll to
  // 2 * ROW, where the older callback would stop at 1 * ROW.
  const goToLast = useDebounced(() => {
    lastOption.current?.focus();
    list.current?.scrollTo({ y: (options.length - 1) * ROW, animated: true });
  }, 100);

  function add() {
    setOptions([...options, '']);
    goToLast();
  }

  // Makes a new array, since React would skip the render if the old one were changed in place and
  // set again.
  function write(place: number, text: string) {
    setOptions(options.map((old, index) => (index === place ? text : old)));
  }

  // The vote is handed over before the sheet closes, because closing resets the local copy through
  // the effect above.
  function create() {
    if (vote) createVote(vote);
    sheet.onPress();
  }

  return (
    <EditorSheet title="添加投票" height={size(386)} lift={keyboardHeight} {...sheet}>
      <View style={own.form}>
        <Input
          placeholder="请填写标题，不超过15字"
          maxLength={voteLimits.title}
          value={title}
          onChangeText={setTitle}
          style={own.title}
        />
        <ScrollView
          ref={list}
          keyboardShouldPersistTaps="handled"
          style={[own.list, { maxHeight: size(keyboardHeight ? 180 : 150) }]}
          contentContainerStyle={own.options}
        >
          {options.map((text, place) => (
            <OptionInput
              key={place}
              ref={place === options.length - 1 ? lastOption : undefined}
              placeholder={`请填写选项${place + 1}，不超过14个字`}
              value={text}
              onChangeText={(typed) => write(place, typed)}
              right={
                options.length > voteLimits.fewest && (
                  <Touch
                    label={`删除选项${place + 1}`}
                    onPress={() => setOptions(options.filter((_, index) => index !== place))}
                    style={[styles.target, own.remove]}
                  >
                    <CircleMinus size={size(18)} color={day.third} />
                  </Touch>
                )
              }
            />
          ))}
        </ScrollView>
        {options.length < voteLimits.most && (
          <Touch onPress={add} style={[styles.row, own.add]}>
            <Plus size={size(16)} color={day.action} />
            <Text tone="action">添加选项</Text>
          </Touch>
        )}
        <View style={styles.fill} />
        <ActionButton title="创建" active={Boolean(vote)} onPress={create} />
      </View>
    </EditorSheet>
  );
}

/**
 * The gap is ROW less size(48), so the steps of `goToLast` match the rows only while an option's
 * input is size(48) tall.
 */
const own = StyleSheet.create({
  form: { flex: 1, paddingHorizontal: space.margin, paddingBottom: size(16) },
  title: { fontWeight: '600' },
  list: { minHeight: size(96), flexGrow: 0, flexShrink: 1, marginTop: size(12) },
  options: { gap: ROW - size(48) },
  remove: { marginRight: size(-12) },
  add: { justifyContent: 'center', gap: size(4) },
});
