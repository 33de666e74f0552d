import {
  AudioModule,
  AudioQuality,
  IOSOutputFormat,
  RecordingPresets,
  setAudioModeAsync,
} from 'expo-audio';
import { File, Paths } from 'expo-file-system';
// biome-ignore lint/correctness/useReactNativePlatformComponents: asked on Android only.
import { PermissionsAndroid } from 'react-native';
import { audible, makeAudible } from './audio';
import { isIos } from './device';
import { holdAudio } from './heldAudio';

export interface Recorder {
  /** Ends the recording and frees the microphone. Gives the address of the file. */
  stop(): Promise<string>;
}

export interface Rationale {
  title: string;
  message: string;
  buttonPositive: string;
  buttonNegative?: string;
  buttonNeutral?: string;
}

/** Android's own question; before a second one the system shows the reasons. */
export const requestAndroidMicrophone = async (rationale: Rationale) =>
  (await PermissionsAndroid.request(PermissionsAndroid.PERMISSIONS.RECORD_AUDIO!, rationale)) ===
  'granted';

const { ios: _ios, android, web: _web, ...common } = RecordingPresets.HIGH_QUALITY!;

const wav = {
  extension: '.wav',
  sampleRate: 44_100,
  numberOfChannels: 1,
  bitRate: 128_000,
  outputFormat: IOSOutputFormat.LINEARPCM,
  audioQuality: AudioQuality.MIN,
  linearPCMBitDepth: 16,
};

const recordingFile = (name: string) => new File(isIos ? Paths.cache : Paths.document, name);

/** Where recordings of this name lie. */
export const recordingPath = (name: string) => recordingFile(name).uri;

export const fileExists = async (path: string) => new File(path).exists;

/**
 * Records into the file of this name, in place of the last recording. Ask for the microphone
 * first; without it this fails. `onProgress` gets the length so far, in milliseconds.
 */
export async function startRecorder(
  name: string,
  onProgress: (length: number) => void,
): Promise<Recorder> {
  await setAudioModeAsync({ ...audible, allowsRecording: true });
  const recorder = new AudioModule.AudioRecorder({ ...common, ...(isIos ? wav : android) });
  // An iPhone ends a recording as soon as a sound, such as a reminder's, wants to be played alone.
  const letSound = holdAudio();
  const free = async () => {
    recorder.release();
    letSound();
    // Otherwise iOS goes on playing everything through the earpiece.
    await makeAudible();
  };
  try {
    await recorder.prepareToRecordAsync();
    recorder.record();
  } catch (error) {
    await free();
    throw error;
  }
  const timer = setInterval(() => onProgress(recorder.getStatus().durationMillis), 100);
  return {
    async stop() {
      clearInterval(timer);
      const uri = await recorder
        .stop()
        .then(() => recorder.uri)
        .finally(free);
      if (!uri) throw new Error('The recorder kept no file');
      await new File(uri).move(recordingFile(name), { overwrite: true });
      return recordingPath(name);
    },
  };
}
