/*
 * Lists the stored phrases as swipeable rows and sends the user on to change, delete or sort them.
 * The list comes straight from the store, so a deletion shows once the store's list changes. The
 * page keeps a handle on the row that was opened last, and each row reports its own handle when it
 * opens, which keeps at most one row open by this route.
 */
import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Id } from '#/api/calls';
import type { QuickReply } from '#/api/greetings';
import { NoPhrases } from '#/features/messaging/phrases/NoPhrases';
import { PhraseRow, PhrasesPage } from '#/features/messaging/phrases/PhrasesPage';
import { NavigationService } from '#/navigation/service';
import { size } from '#/platform/windowSize';
import { store, useAppSelector } from '#/store';
import { deleteGreeting } from '#/store/greetings';
import { DialogUtils } from '#/ui/Dialog';
import { SwipeCell, type SwipeCellHandle } from '#/ui/SwipeCell';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day } from '#/ui/tokens';

/**
 * Stands outside the components and dispatches on the store directly, as it needs nothing from a
 * render. Only the confirming button deletes.
 */
const askToDelete = (id: Id) =>
  DialogUtils.showDialog({
    title: '您确认要删除该常用语吗，删除后不可恢复',
    cancelText: '取消',
    confirmText: '确定',
    onCancel: () => {},
    onConfirm: () => void store.dispatch(deleteGreeting(id)),
  });

/** The counsellor's phrases, each with its two actions behind its right end. */
export default function CommonPhrasesEditing() {
  const list = useAppSelector((state) => state.greetings.list);
  // A ref is enough, because closing a row goes through its handle and needs no render here.
  const open = useRef<SwipeCellHandle>(null);

  function onOpen(row: SwipeCellHandle | null) {
    // Opening row B while A is open closes A and remembers B. When A reports itself again, the
    // check keeps it from being closed at once.
    if (open.current !== row) open.current?.closeCell();
    open.current = row;
  }

  return (
    <PhrasesPage
      title="编辑常用语"
      action="排序"
      onAction={() => NavigationService.navigate('CommonPhrasesSorting')}
      hint="温馨提示：向左滑动可以修改或删除常用语"
    >
      {list.map((phrase) => (
        <Phrase key={phrase.id} phrase={phrase} onOpen={onOpen} />
      ))}
      {!list.length && <NoPhrases />}
    </PhrasesPage>
  );
}

interface PhraseProps {
  phrase: QuickReply;
  onOpen: (row: SwipeCellHandle | null) => void;
}

/**
 * Each row owns the ref to its cell and passes the current handle up on opening; the page never
 * looks rows up by id.
 */
function Phrase({ phrase: { id, content }, onOpen }: PhraseProps) {
  const row = useRef<SwipeCellHandle>(null);
  // Builds one of the two buttons. Both styles have `flex: 1`, so they share the width of their
  // container equally, whatever their titles.
  const action = (title: string, backgroundColor: string, onPress: () => void) => (
    <Touch onPress={onPress} style={[styles.action, { backgroundColor }]}>
      <Text tone="onAction">{title}</Text>
    </Touch>
  );
  return (
    <SwipeCell
      ref={row}
      content={<PhraseRow content={content} />}
      rightDistance={size(128)}
      onOpen={() => onOpen(row.current)}
      containerWrapStyle={styles.row}
      rightWrapStyle={styles.square}
      deleteButton={
        <View style={styles.actions}>
          {action('修改', day.action, () => NavigationService.navigate('CommonPhrasesAdd', { id }))}
          {action('删除', day.danger, () => askToDelete(id))}
        </View>
      }
    />
  );
}

const styles = StyleSheet.create({
  row: { overflow: 'hidden' },
  square: { borderTopRightRadius: 0, borderBottomRightRadius: 0 },
  actions: { flex: 1, flexDirection: 'row' },
  action: { flex: 1, alignItems: 'center', justifyContent: 'center' },
});
