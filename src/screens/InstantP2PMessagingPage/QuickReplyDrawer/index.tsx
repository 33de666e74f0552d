/*
 * Opens and closes through a registered function and switches between two panes. A tapped phrase
 * goes to the native side and hides the drawer, whereas the greeting is edited in place and hides
 * it only once saved. The greeting's state is held by the drawer itself, not by its pane, so a
 * draft survives a change of tab and `close` can ask before dropping it.
 */
import X from 'lucide-react-native/icons/x';
import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { MOST_PHRASES } from '#/features/messaging/phrases/limits';
import { NoPhrases } from '#/features/messaging/phrases/NoPhrases';
import { PhraseRow } from '#/features/messaging/phrases/PhrasesPage';
import { FUNCTION_KEY_MODAL_COMMON_EXPRESSIONS, FunctionUtils } from '#/navigation/functionUtils';
import { NavigationService } from '#/navigation/service';
import { size } from '#/platform/windowSize';
import { nativeSyncMethod } from '#/shell/nativeCalls';
import { showToast } from '#/shell/toast';
import { store, useAppSelector } from '#/store';
import { fetchGreetingList } from '#/store/greetings';
import { Button } from '#/ui/Button';
import { Drawer } from '#/ui/Drawer';
import { askToDiscard } from '#/ui/hooks/useGuardedBack';
import { useKeyboardHeight } from '#/ui/hooks/useKeyboardHeight';
import { IconButton } from '#/ui/IconButton';
import { useInsets } from '#/ui/Screen';
import { Touch } from '#/ui/Touch';
import { day, space } from '#/ui/tokens';
import { UnderlineTabs } from '#/ui/UnderlineTabs';
import { ChatIpt } from './ChatIpt';
import { useGreetChat } from './useGreetChat';

const [PHRASES, GREETING] = ['001', '002'];
const tabs = [
  { value: PHRASES, title: '常用语' },
  { value: GREETING, title: '招呼语' },
];

/** A counsellor's ready-made texts: phrases that one tap sends, and the greeting. */
export function QuickReplyDrawer() {
  const [visible, setVisible] = useState(false);
  const [tab, setTab] = useState(PHRASES);
  const greeting = useGreetChat(visible);
  const keyboard = useKeyboardHeight();
  // Only the greeting has an input, so only there does the keyboard count. The same number goes
  // into the drawer's height and into the spacer at its end: with an inset of 34 and a keyboard of
  // 300 both grow by 334, and the content above keeps its room.
  const below = useInsets().bottom + (tab === GREETING ? keyboard : 0);

  useEffect(() => {
    void store.dispatch(fetchGreetingList());
    return FunctionUtils.register(FUNCTION_KEY_MODAL_COMMON_EXPRESSIONS, (shows: boolean) => {
      // The tab is reset on opening only, so the content does not change while the drawer is on
      // its way out.
      if (shows) setTab(PHRASES);
      setVisible(shows);
    });
  }, []);

  const hide = () => setVisible(false);
  function close() {
    // Only a text that differs from the saved one is worth a question. With 你好 saved, 你好啊 asks
    // first, and typing it back to 你好 lets the drawer close at once.
    if (!greeting.isModifying) return hide();
    askToDiscard('确定', () => {
      hide();
      // Hiding leaves the hook's state alone, so without this the discarded draft would be back at
      // the next opening.
      greeting.resetMsg();
    });
  }
  async function saveGreeting(text: string) {
    // A refusal has already been told by a toast. The drawer then stays open with the text in it.
    if (await greeting.updateMessage(text)) hide();
  }

  return (
    <Drawer visible={visible} hideHeader drawerHeight={size(310) + below} onClose={close}>
      <View style={styles.header}>
        <UnderlineTabs items={tabs} value={tab} onPress={setTab} style={styles.tabs} />
        <IconButton icon={X} label="关闭" color={day.third} onPress={close} />
      </View>
      {tab === PHRASES ? (
        <Phrases onSent={hide} />
      ) : (
        <ChatIpt
          message={greeting.message}
          setMessage={greeting.setMessage}
          onSave={saveGreeting}
        />
      )}
      <View style={{ height: below + size(14) }} />
    </Drawer>
  );
}

/**
 * The list comes from the store, which the drawer asks to fill when it mounts.
 */
function Phrases({ onSent }: { onSent: () => void }) {
  const list = useAppSelector((state) => state.greetings.list);

  function send(content: string) {
    // The text is handed over by this call, and the drawer closes without looking at a result.
    nativeSyncMethod('common_expressions', { content });
    onSent();
  }
  function add() {
    // The limit itself is already full: with exactly `MOST_PHRASES` rows the toast appears and the
    // page for adding does not open.
    if (list.length >= MOST_PHRASES) showToast('您添加的常用语数量已达到上限');
    else NavigationService.navigate('CommonPhrasesAdd');
  }
  const edit = () => NavigationService.navigate('CommonPhrasesEditing');

  return (
    <>
      <ScrollView style={styles.fill}>
        {list.map(({ id, content }) => (
          <Touch key={id} onPress={() => send(content)}>
            <PhraseRow content={content} />
          </Touch>
        ))}
        {!list.length && <NoPhrases isLow />}
      </ScrollView>
      <View style={styles.buttons}>
        <Button title="新增" onPress={add} style={styles.fill} />
        <Button title="编辑" look="quiet" onPress={edit} style={styles.fill} />
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    paddingTop: size(6),
    paddingHorizontal: size(2),
  },
  tabs: { width: size(140) },
  fill: { flex: 1 },
  buttons: {
    flexDirection: 'row',
    gap: space.gap,
    paddingHorizontal: space.margin,
    paddingTop: size(8),
  },
});
