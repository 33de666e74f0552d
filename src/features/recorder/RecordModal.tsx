/*
 * Draws the sheet in which a voice note is recorded, played, deleted and saved. useVoiceNote does
 * the work, and its active and recording values are turned into one of four states for the hint
 * and the button. Closing takes two steps: close ends the note and sets leaving, then a timer
 * calls onClose once the sheet has slid out. Saving joins the same path after the caller has
 * received the voice.
 */
import Check from 'lucide-react-native/icons/check';
import Trash from 'lucide-react-native/icons/trash-2';
import { type ComponentProps, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { DeleteConfirmDialog } from '#/ui/DeleteConfirmDialog';
import { LoadingView } from '#/ui/LoadingView';
import { SheetPanel } from '#/ui/Sheet';
import { SheetFrame } from '#/ui/SheetFrame';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { useTheme } from '#/ui/theme';
import { touch } from '#/ui/tokens';
import { RecordButton } from './RecordButton';
import { useVoiceNote } from './useVoiceNote';

export interface SavedVoice {
  /** On the server. */
  url: string;
  /** In whole seconds. */
  time: number;
}

interface Props {
  /**
   * Also bounds the life of the note: the hook ends it whenever this value changes.
   */
  visible: boolean;
  /** The sheet has slid away: hide it. */
  onClose: () => void;
  /**
   * Called after the upload has given an address, and before the sheet begins to leave.
   */
  handleSaveIntroduce: (voice: SavedVoice) => void;
}

/**
 * Used for the slide and for the timer before onClose. A shorter timer would let the parent hide
 * the sheet in the middle of the slide.
 */
const SLIDE = 200;

/**
 * Serves both as the visible hint and as the button's label, so the tests press the button by
 * these texts.
 */
const hints = {
  empty: '点击录音',
  recording: '录音中',
  recorded: '点击播放',
  playing: '点击暂停',
};

/** Records up to a minute, plays it back and saves it. */
export function RecordModal({ visible, onClose, handleSaveIntroduce }: Props) {
  const note = useVoiceNote(visible);
  const [leaving, setLeaving] = useState(false);
  const [deleting, setDeleting] = useState(false);

  // The component may stay mounted between two openings. If leaving stayed true, the sheet would
  // remain hidden the next time.
  useEffect(() => {
    setDeleting(false);
    setLeaving(false);
  }, [visible]);
  // If visible changes before the time is up, leaving goes back to false and the cleanup cancels
  // the pending onClose.
  useEffect(() => {
    if (!leaving) return;
    const timer = setTimeout(onClose, SLIDE);
    return () => clearTimeout(timer);
  }, [leaving]);

  // The note ends first, so that sound and microphone are told to stop at the start of the slide,
  // not after it.
  function close() {
    note.leave();
    setLeaving(true);
  }
  async function save() {
    const voice = await note.save();
    // Without a voice the upload has failed: the sheet stays open and the recording is kept for
    // another try.
    if (!voice) return;
    handleSaveIntroduce(voice);
    close();
  }
  // The dialog stays open when removing fails, and closes when it succeeds.
  const remove = async () => setDeleting(!(await note.remove()));

  const { active, recording } = note;
  // With the path of a finished recording, active means playing; without one, it means that the
  // microphone runs.
  const state = recording ? (active ? 'playing' : 'recorded') : active ? 'recording' : 'empty';
  return (
    <SheetFrame
      visible={visible && !leaving}
      onClose={deleting ? () => setDeleting(false) : close}
      duration={{ in: SLIDE, out: SLIDE }}
    >
      <SheetPanel title="" onClose={close}>
        <View style={styles.content}>
          <Text size={40} number center role="timer">
            {`${note.counter}"`}
          </Text>
          <Text tone="second" center role="status">
            {hints[state]}
          </Text>
          <View style={styles.buttons}>
            {recording ? (
              <SideButton icon={Trash} title="删除" onPress={() => setDeleting(true)} />
            ) : null}
            <RecordButton state={state} label={hints[state]} onPress={note.tap} />
            {recording ? <SideButton icon={Check} title="保存" onPress={save} /> : null}
          </View>
        </View>
      </SheetPanel>
      {deleting && <DeleteConfirmDialog onCancel={() => setDeleting(false)} onConfirm={remove} />}
      <LoadingView loading={note.saving} loadingText="保存中..." />
    </SheetFrame>
  );
}

interface SideButtonProps {
  icon: ComponentProps<typeof import('#/ui/IconButton').IconButton>['icon'];
  title: string;
  onPress: () => void;
}

function SideButton({ icon: Icon, title, onPress }: SideButtonProps) {
  const theme = useTheme();
  return (
    <Touch label={title} onPress={onPress} style={styles.side}>
      <View style={[styles.circle, { backgroundColor: theme.field }]}>
        <Icon size={size(22)} color={theme.text} strokeWidth={1.6} />
      </View>
      <Text size={12} tone="second" center>
        {title}
      </Text>
    </Touch>
  );
}

/**
 * Keeps the circle at least as large as touch, even where size makes 48 smaller than that.
 */
const circle = Math.max(touch, size(48));

const styles = StyleSheet.create({
  content: { alignItems: 'center', gap: size(4), paddingBottom: size(16) },
  buttons: {
    height: size(168),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: size(44),
  },
  side: { gap: size(6), alignItems: 'center' },
  circle: {
    width: circle,
    height: circle,
    borderRadius: circle / 2,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
