/*
 * Shows the sheet in which a counsellor writes a note about a link, open while
 * roomData.writeNoteInfo is set. Typed text goes to a Notebook, which holds the text, its status
 * and the timer of the save, and redraws the component through the callback it was given. Closing
 * the sheet leaves the notebook alone, so a save that is due still goes out. A new guest in the
 * seat clears the notebook and closes the sheet.
 */
import X from 'lucide-react-native/icons/x';
import { useEffect, useLayoutEffect, useReducer, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useWording } from '#/features/settings/useWording';
import { isAndroid } from '#/platform/device';
import { onKeyboardHeight } from '#/platform/keyboard';
import { size } from '#/platform/windowSize';
import { IconButton } from '#/ui/IconButton';
import { Input } from '#/ui/Input';
import { LuMiKeyboardAwareViewWrapper } from '#/ui/LuMiKeyboardAwareViewWrapper';
import { useInsets } from '#/ui/Screen';
import { SheetPanel } from '#/ui/Sheet';
import { SheetFrame } from '#/ui/SheetFrame';
import { Text } from '#/ui/Text';
import { Theme } from '#/ui/theme';
import { day } from '#/ui/tokens';
import { roomManager } from '../roomManager';
import { MAX_NOTE_LENGTH, Notebook } from './notebook';

/**
 * A refusal has no text here because Notebook shows the server's message as a toast.
 */
const statusTexts = { untouched: '', unsaved: '正在保存...', refused: '', saved: '已实时保存' };

function close() {
  // Closing can lower the keyboard, which calls this again through KeyboardSpace; the second call
  // ends here.
  if (!roomManager.roomData.writeNoteInfo) return;
  roomManager.voiceRoomLog('WriteNote', 'close');
  roomManager.update((data) => {
    // Has to come before the field is emptied, since onClose is read from it.
    data.writeNoteInfo?.onClose?.();
    data.writeNoteInfo = undefined;
  });
}

/** The notebook, open at the note that the room asks for. */
function useNotebook() {
  const { writeNoteInfo: subject, seatMember } = roomManager.roomData;
  const [, redraw] = useReducer((count: number) => count + 1, 0);
  // One notebook for the life of the component, so its notes and their timers outlast each closing
  // of the sheet.
  const [notebook] = useState(() => new Notebook(redraw));

  const guest = seatMember?.account;
  // Starts as the present guest, so the first run of the effect clears nothing.
  const guestBefore = useRef(guest);
  useLayoutEffect(() => {
    // An empty seat clears nothing, so a note can be finished after its guest has left. It is
    // remembered, though: going from 'guest' to undefined to 'other', the clearing comes at the
    // last step.
    if (guest && guest !== guestBefore.current) {
      notebook.clear();
      // What is typed from now on is about them, and would replace the stored note of somebody else.
      close();
    }
    guestBefore.current = guest;
  }, [guest]);

  // Before the first frame, which would show the note of last time.
  useLayoutEffect(() => {
    // open() sets the current note and calls redraw before it first awaits, so the right note is
    // in place when the frame is painted; the stored text follows later. Without a subject the
    // last note stays while the sheet fades out.
    if (subject) void notebook.open(subject);
  }, [subject]);
  return notebook;
}

/** What the counsellor keeps in mind of one link. It saves itself. */
export function WriteNote() {
  const notebook = useNotebook();
  // There is no current note before the first opening, nor after clear().
  const { text = '', status = 'untouched' } = notebook.current ?? {};
  const { comment, explore } = useWording();

  return (
    <Theme mode="day">
      <SheetFrame
        visible={Boolean(roomManager.roomData.writeNoteInfo)}
        animationIn="fadeIn"
        animationOut="fadeOut"
        onClose={close}
      >
        <SheetPanel onClose={close}>
          <View style={styles.header}>
            <Text size={17} bold role="heading">
              咨询笔记
            </Text>
            <Text size={12} tone="third" role="status" style={styles.status}>
              {statusTexts[status]}
            </Text>
            <IconButton icon={X} label="关闭" size={20} color={day.third} onPress={close} />
          </View>
          <Text size={12} tone="second" style={styles.hint}>
            {`描述用户的困惑，例如是财运、感情姻缘还是事业发展；记录您对用户${comment.astrology}、${comment.tarot}等关键要点的洞察`}
          </Text>
          <Input
            autoFocus
            multiline
            aria-label="咨询笔记"
            placeholder={`1.感情破裂，老公出轨\n2.${explore.luck}阵呈现局势比较悲观\n3.其他关键信息`}
            value={text}
            onChangeText={(typed) => notebook.type(typed)}
            style={styles.field}
          />
          <Text size={12} tone="third" style={styles.count}>
            {`${text.length}/${MAX_NOTE_LENGTH}`}
          </Text>
        </SheetPanel>
        <KeyboardSpace onLowered={close} />
      </SheetFrame>
    </Theme>
  );
}

/** Lifts the sheet onto the keyboard. */
function KeyboardSpace({ onLowered }: { onLowered: () => void }) {
  const [height, setHeight] = useState(0);
  const { bottom } = useInsets();
  // Subscribes once and so keeps the onLowered of the first drawing; that is enough because close
  // is a module function and stays the same.
  useEffect(
    () =>
      onKeyboardHeight((covered) => {
        setHeight(covered);
        if (covered === 0) onLowered();
      }),
    [],
  );

  if (height === 0) return null;
  if (isAndroid) return <LuMiKeyboardAwareViewWrapper realKeyboardHeight={height} />;
  // The bottom inset is taken off the keyboard's height: 300 with an inset of 34 leaves a space of
  // 266.
  return <View style={{ height: height - bottom }} />;
}

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: size(8),
    marginTop: size(-8),
    marginRight: size(-10),
  },
  status: { flex: 1 },
  hint: { marginBottom: size(12) },
  field: { minHeight: size(144) },
  count: { alignSelf: 'flex-end', marginTop: size(6) },
});
