/*
 * One editor serves both adding and changing: the route's `id` decides which. The phrase is copied
 * out of the store once, its text is then held locally, and pressing the action dispatches either
 * an add or an update. The page closes only after that has succeeded; after a failure the text
 * stays on show for another try.
 */
import { useRoute } from '@react-navigation/native';
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Id } from '#/api/calls';
import { MOST_CHARACTERS } from '#/features/messaging/phrases/limits';
import { PhrasesPage } from '#/features/messaging/phrases/PhrasesPage';
import { size } from '#/platform/windowSize';
import { showToast } from '#/shell/toast';
import { store } from '#/store';
import { addGreeting, updateGreeting } from '#/store/greetings';
import { useClosePage } from '#/ui/hooks/useClosePage';
import { useGuardedBack } from '#/ui/hooks/useGuardedBack';
import { useIsMounted } from '#/ui/hooks/useIsMounted';
import { Input } from '#/ui/Input';
import { space } from '#/ui/tokens';

/** Writes a new phrase, or with `id` changes that one. */
export default function CommonPhrasesAdd() {
  const { id }: { id?: Id } = useRoute().params ?? {};
  // The key remounts the editor when the route's id changes, since the editor reads its phrase
  // only on mount. A null id becomes undefined, which counts as new.
  return <Editor key={id} id={id ?? undefined} />;
}

function Editor({ id }: { id?: Id }) {
  const isNew = id === undefined;
  // Not a subscription: a later change to the store's list leaves both the text and the baseline
  // for unsaved changes as they were.
  const [phrase] = useState(() => store.getState().greetings.list.find((one) => one.id === id));
  const start = phrase?.content ?? '';
  const [content, setContent] = useState(start);
  const back = useGuardedBack(content !== start);
  const close = useClosePage();

  const isSaving = useRef(false);
  const isOpen = useIsMounted();

  async function save() {
    // A ref, not state, so that a second press is stopped even before the next render.
    if (isSaving.current) return;
    if (!content.trim())
      return showToast(isNew ? '您还未输入常用回答' : '您还未输入内容，请输入内容后保存');
    isSaving.current = true;
    // The order of the spread matters: fields of the stored phrase replace the defaults before it,
    // and the typed content comes last so that it wins.
    const saving = isNew
      ? store.dispatch(addGreeting({ content, sortWeight: 1 }))
      : store.dispatch(updateGreeting({ id, sortWeight: 1, ...phrase, content }));
    // Whatever went wrong has told the user itself.
    const isSaved = await saving.unwrap().catch(() => false);
    // Only a failure, or a falsy result, opens the lock again. If the user has already left, there
    // is no page to close.
    if (!isSaved) isSaving.current = false;
    else if (isOpen()) close();
  }

  return (
    <PhrasesPage
      title={`${isNew ? '添加' : '编辑'}常用语`}
      action="完成"
      onAction={save}
      onBack={back}
    >
      <View style={styles.form}>
        <Input
          multiline
          value={content}
          onChangeText={setContent}
          placeholder="请输入您的常用回答"
          maxLength={MOST_CHARACTERS}
          style={styles.field}
        />
      </View>
    </PhrasesPage>
  );
}

const styles = StyleSheet.create({
  form: { paddingHorizontal: space.margin, paddingTop: size(8) },
  field: { minHeight: size(192) },
});
