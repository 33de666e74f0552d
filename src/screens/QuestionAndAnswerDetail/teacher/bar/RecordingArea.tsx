/*
 * Draws the recorder from the state of a `Recording` and hands presses on it back to that object.
 * The upper row holds the time, the lower one the record button. While an earlier recording is
 * unsent, both middles give way to the choice between sending it again and giving it up, so no new
 * one can be started from here.
 */
import Keyboard from 'lucide-react-native/icons/keyboard';
import Mic from 'lucide-react-native/icons/mic';
import Pause from 'lucide-react-native/icons/pause';
import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { formatTime } from '#/lib/durations';
import { size } from '#/platform/windowSize';
import { Button } from '#/ui/Button';
import { useDebounced } from '#/ui/hooks/useDebounced';
import { IconButton } from '#/ui/IconButton';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day } from '#/ui/tokens';
import { BarRow, TextAction } from './BarRow';
import { MAX_SECONDS, RECORD_STATUS_ENUMS, type Recording } from './recording';
import { WaveAnimation } from './WaveAnimation';

/**
 * A status names what the next press of the button will do, not what goes on now: at `PAUSE` the
 * recording runs, and at `CONTINUE` it is paused.
 */
const { START, PAUSE, CONTINUE } = RECORD_STATUS_ENUMS;

/** With fewer seconds left, the bar says that it will send by itself. */
const WARNING_SECONDS = 60;

interface Props extends ReturnType<Recording['getState']> {
  /** An earlier recording waits to be sent or dropped. */
  hasUnsent: boolean;
  recording: Recording;
  onKeyboard: () => void;
}

export function RecordingArea({
  recordStatus,
  elapsed,
  isWaveMoving,
  hasUnsent,
  recording,
  onKeyboard,
}: Props) {
  const isIdle = recordStatus === START;
  const isPaused = recordStatus === CONTINUE;
  // With a limit of 300 seconds, 240 elapsed leave 60 and no warning yet; 245.5 leave 54.5, which
  // the warning shows as 54. The floor at 0 keeps a late tick from showing a negative number.
  const left = Math.max(0, MAX_SECONDS - elapsed);
  return (
    <View style={styles.area}>
      <BarRow
        left={
          isPaused && <TextAction title="取消录音" tone="second" onPress={recording.cancelRecord} />
        }
        right={
          isPaused && <TextAction title="确定" tone="action" onPress={recording.onRecordEnd} />
        }
      >
        {hasUnsent ? (
          <Text bold>录音还没有发出</Text>
        ) : (
          <Text size={20} number bold role="timer" tone={isIdle ? 'third' : 'text'}>
            {formatTime(elapsed, 'MM:SS')}
          </Text>
        )}
      </BarRow>
      {left < WARNING_SECONDS && (
        <Text size={12} tone="danger" center>
          {`最长录音${MAX_SECONDS / 60}分钟，${Math.floor(left)}秒后自动发送`}
        </Text>
      )}
      {!isIdle && <WaveAnimation isMoving={isWaveMoving} />}
      <BarRow
        left={
          isIdle && <IconButton icon={Keyboard} size={26} label="文字解答" onPress={onKeyboard} />
        }
      >
        {hasUnsent ? (
          <View style={styles.choices}>
            <Button small look="quiet" title="放弃录音" onPress={recording.dropKept} />
            <Button small title="重新发送" onPress={recording.sendAgain} />
          </View>
        ) : (
          <RecordingButton status={recordStatus} onRecordChange={recording.onRecordChange} />
        )}
      </BarRow>
    </View>
  );
}

interface ButtonProps {
  status: RECORD_STATUS_ENUMS;
  onRecordChange: (shown: RECORD_STATUS_ENUMS) => void;
}

const labels = { [START]: '开始录音', [PAUSE]: '暂停录音', [CONTINUE]: '继续' };

function RecordingButton({ status, onRecordChange }: ButtonProps) {
  // Holds the status that was on the button when it was pressed. The delayed call reads it from
  // here, so a press that meant "pause" still says so if the status changes in the meantime, and
  // `onRecordChange` can tell that it is out of date.
  const shown = useRef(status);
  const actSoon = useDebounced(() => onRecordChange(shown.current), 300);

  function press() {
    shown.current = status;
    actSoon();
  }
  return (
    <Touch label={labels[status]} onPress={press} style={styles.button}>
      {status === START && <Mic size={size(24)} color={day.onAction} />}
      {status === PAUSE && <Pause size={size(22)} color={day.onAction} fill={day.onAction} />}
      {status === CONTINUE && (
        <Text size={16} bold tone="onAction">
          继续
        </Text>
      )}
    </Touch>
  );
}

const styles = StyleSheet.create({
  area: { paddingBottom: size(12) },
  choices: { height: size(48), flexDirection: 'row', alignItems: 'center', gap: size(12) },
  button: {
    width: size(168),
    height: size(48),
    borderRadius: size(24),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: day.action,
  },
});
