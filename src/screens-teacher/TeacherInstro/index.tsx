/*
 * Lets a counsellor edit the introduction: a text, a voice recording and background pictures. The
 * draft and its saving belong to useIntroduction; the page adds the player, the recorder and the
 * question before a deletion. Until the draft is ready, a loading sign or a retry takes the place
 * of the cards and the button to finish is absent. Back, finish and the buttons on the voice and
 * picture cards go through handleButtonPress, except for the delete marks.
 */
import { useState } from 'react';
import { ActivityIndicator, Keyboard, StyleSheet } from 'react-native';
import { SettingCard } from '#/features/counsellors/SettingCard';
import { RecordModal } from '#/features/recorder/RecordModal';
import { headOf } from '#/lib/messages';
import { growsWithText } from '#/platform/keyboard';
import { size } from '#/platform/windowSize';
import { DeleteConfirmDialog } from '#/ui/DeleteConfirmDialog';
import { useKeyboardHeight } from '#/ui/hooks/useKeyboardHeight';
import { Input } from '#/ui/Input';
import { LuMiModal } from '#/ui/LuMiModal';
import { Screen } from '#/ui/Screen';
import { ErrorState, Loading } from '#/ui/states';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day, touch } from '#/ui/tokens';
import { PicturesCard } from './PicturesCard';
import { useIntroduction } from './useIntroduction';
import { useVoicePlayer } from './useVoicePlayer';
import { VoiceCard } from './VoiceCard';

/**
 * Given both to the input as maxLength and to headOf, which cuts the text before it enters the
 * draft.
 */
const LONGEST = 300;

export default function TeacherInstro() {
  const editor = useIntroduction();
  const { isReady, draft } = editor;
  // Called before the draft is ready too, because hooks must run in the same order in every
  // drawing.
  const player = useVoicePlayer(draft.voiceUrl);
  const isKeyboardShown = useKeyboardHeight() > 0;
  const [isRecording, setRecording] = useState(false);
  // The place of the picture in question; undefined while nothing is being asked.
  const [deleting, setDeleting] = useState<number>();

  /** While the keyboard is up, a press only puts it away. */
  const handleButtonPress = (action: () => unknown) => () => {
    // With the keyboard up, the first press on finish or back saves or leaves nothing; it takes a
    // second press.
    if (isKeyboardShown) Keyboard.dismiss();
    else action();
  };

  function openRecorder() {
    // Playback has to end first, or the microphone could pick up the old recording.
    player.stop();
    setRecording(true);
  }

  const keepPicture = () => setDeleting(undefined);
  function deletePicture() {
    // Compared with undefined because 0 is a valid place: a plain truth test would never delete
    // the first picture.
    if (deleting !== undefined) editor.handleDeleteImage(deleting);
    setDeleting(undefined);
  }

  // While saving, a spinner replaces the word. The text input is locked for that time and the
  // pictures lose their delete marks, so that neither changes under the save.
  const finish = (
    <Touch label="完成" onPress={handleButtonPress(editor.handleFinish)} style={styles.finish}>
      {editor.isFinishing ? (
        <ActivityIndicator color={day.action} />
      ) : (
        <Text size={16} bold tone="action">
          完成
        </Text>
      )}
    </Touch>
  );

  // Back calls the editor's leave instead of simply closing the page, which leaves it to the
  // editor what happens to the draft.
  return (
    <Screen
      title="个人介绍"
      scroll
      onBack={handleButtonPress(editor.leave)}
      right={isReady && finish}
    >
      {!isReady && (editor.hasFailed ? <ErrorState onRetry={editor.load} /> : <Loading />)}
      {isReady && (
        <>
          <SettingCard title="个人简介">
            <Input
              aria-label="个人简介"
              placeholder="请输入"
              multiline
              editable={!editor.isFinishing}
              maxLength={LONGEST}
              value={draft.introduceBrief}
              onChangeText={(text) => editor.setText(headOf(text, LONGEST))}
              style={styles.text}
            />
          </SettingCard>
          <VoiceCard
            hasVoice={draft.voiceUrl !== ''}
            seconds={draft.voiceTime}
            playing={player.playing}
            onPlay={handleButtonPress(player.toggle)}
            onRecord={handleButtonPress(openRecorder)}
          />
          <PicturesCard
            pictures={draft.carouselImage}
            uploading={editor.uploading}
            onAdd={handleButtonPress(editor.handleImagePick)}
            onDelete={editor.isFinishing ? undefined : setDeleting}
          />
          <RecordModal
            visible={isRecording}
            onClose={() => setRecording(false)}
            handleSaveIntroduce={editor.handleSaveIntroduce}
          />
          {/* As a modal, so that the back key closes the question and not the page below it. */}
          <LuMiModal
            visible={deleting !== undefined}
            onClose={keepPicture}
            noAnimation
            backdropOpacity={0}
          >
            <DeleteConfirmDialog
              text="确认删除背景图吗？"
              onCancel={keepPicture}
              onConfirm={deletePicture}
            />
          </LuMiModal>
        </>
      )}
    </Screen>
  );
}

/**
 * The fixed width of the finish button keeps the header steady when the word gives way to the
 * spinner. growsWithText is spread last and so wins over the entries before it.
 */
const styles = StyleSheet.create({
  finish: { width: size(56), height: touch, alignItems: 'center', justifyContent: 'center' },
  text: { minHeight: size(168), flexBasis: 'auto', ...growsWithText },
});
