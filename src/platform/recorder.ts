import { AudioModule, RecordingPresets, setAudioModeAsync } from 'expo-audio';
import { isIos } from './device';

export interface Recording {
  uri: string;
  /** In milliseconds. */
  duration: number;
}

export interface Recorder {
  pause(): void;
  resume(): void;
  /** Ends the recording; the microphone is free again. */
  stop(): Promise<Recording>;
}

const { ios, android, web: _, ...common } = RecordingPresets.HIGH_QUALITY!;

/** Starts to record. Ask for the microphone first; without it this fails. */
export async function startRecorder(): Promise<Recorder> {
  await setAudioModeAsync({ allowsRecording: true, playsInSilentMode: true });
  const recorder = new AudioModule.AudioRecorder({ ...common, ...(isIos ? ios : android) });
  await recorder.prepareToRecordAsync();
  recorder.record();
  return {
    pause: () => recorder.pause(),
    resume: () => recorder.record(),
    async stop() {
      const duration = recorder.getStatus().durationMillis;
      await recorder.stop();
      // Otherwise iOS goes on playing everything through the earpiece.
      await setAudioModeAsync({ allowsRecording: false });
      const { uri } = recorder;
      recorder.release();
      if (!uri) throw new Error('录音失败，请重试');
      return { uri, duration };
    },
  };
}
