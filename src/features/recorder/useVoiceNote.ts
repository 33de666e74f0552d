import { useEffect, useRef, useState } from 'react';
import { Permission } from '#/features/permissions/permission';
import { alert } from '#/platform/alert';
import type { Playback } from '#/platform/player';
import { showToast } from '#/shell/toast';
import { useLatestCall } from '#/ui/hooks/useLatestCall';
import { AudioRecorder } from './audioRecorder';

const LONGEST = 60;
const TAP_LOCK = 1000;

/** All lengths in whole seconds. */
const empty = {
  /** It records, or plays what was recorded. */
  active: false,
  counter: 0,
  duration: 0,
  /** The path of a finished recording. */
  recording: '',
};

/** One voice note from its first second to its upload; it ends when the sheet is hidden. */
export function useVoiceNote(visible: boolean) {
  const [note, setNote] = useState(empty);
  const change = (part: Partial<typeof empty>) => setNote((all) => ({ ...all, ...part }));
  const [saving, setSaving] = useState(false);
  /** Seconds recorded so far. */
  const recorded = useRef(0);
  const paused = useRef(false);
  const lockedUntil = useRef(0);
  /** What still starts for an earlier note changes nothing. */
  const turn = useLatestCall();

  function leave() {
    turn.drop();
    paused.current = false;
    lockedUntil.current = 0;
    setNote(empty);
    void AudioRecorder.resetRecorder();
  }
  useEffect(() => leave, [visible]);

  async function record() {
    const isSameNote = turn.watch();
    recorded.current = 0;
    const count = (length: number) => {
      recorded.current = Math.min(Math.floor(length / 1000), LONGEST);
      change({ counter: recorded.current, duration: recorded.current });
      if (recorded.current === LONGEST) void stop();
    };
    try {
      const started = await AudioRecorder.startRecorder(count);
      if (!isSameNote()) return;
      if (!started) throw new Error();
      change({ active: true });
    } catch (error) {
      const { message } = error as Error;
      // Whoever refused the microphone has been told what that means.
      if (!message.includes('限')) alert('录音失败', message || '重试');
    }
  }

  async function stop() {
    if (!AudioRecorder.isRecordingNow()) return;
    const path = await AudioRecorder.stopRecorder().catch(() => null);
    const duration = Math.max(recorded.current, 1);
    setNote(path ? { active: false, counter: duration, duration, recording: path } : empty);
  }

  async function play() {
    const count = ({ currentPosition, duration }: Playback) => {
      if (currentPosition >= duration - 100) {
        change({ active: false, counter: note.duration });
        void AudioRecorder.stopPlayer();
      } else {
        change({ counter: Math.max(Math.round(note.duration - currentPosition / 1000), 0) });
      }
    };
    change({ active: true });
    try {
      await (paused.current ? AudioRecorder.resumePlayer() : AudioRecorder.startPlayer(count));
      paused.current = false;
    } catch {
      change({ active: false });
      showToast('播放失败，请重试');
    }
  }

  async function pause() {
    try {
      await AudioRecorder.pausePlayer();
      paused.current = true;
      change({ active: false });
    } catch {
      // It is in the log, and goes on playing.
    }
  }

  function tap() {
    const isSameNote = turn.watch();
    return Permission.requestMicrophonePermission(async () => {
      // The sheet may have closed while the system was asking.
      if (!isSameNote() || Date.now() < lockedUntil.current) return;
      // Starting may take longer than the lock: the system can have a question of its own.
      lockedUntil.current = Number.POSITIVE_INFINITY;
      const unlocked = Date.now() + TAP_LOCK;
      const { active, recording } = note;
      await (recording ? (active ? pause() : play()) : active ? stop() : record());
      if (isSameNote()) lockedUntil.current = unlocked;
    });
  }

  /** Tells whether it is gone. */
  async function remove() {
    try {
      await AudioRecorder.stopPlayer();
      paused.current = false;
      setNote(empty);
      showToast('删除成功');
      return true;
    } catch {
      showToast('删除失败，请重试');
      return false;
    }
  }

  /** Gives what was saved, or nothing. */
  async function save() {
    setSaving(true);
    const url = await AudioRecorder.uploadAudio();
    setSaving(false);
    return url ? { url, time: note.duration } : undefined;
  }

  return { ...note, saving, tap, remove, save, leave };
}
