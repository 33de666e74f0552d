import type { StyleProp, ViewStyle } from 'react-native';

/** An animation in the Lottie format. */
export interface LottieDocument {
  v: string;
  /** Frames a second; the first and the last frame. */
  fr: number;
  ip: number;
  op: number;
  w: number;
  h: number;
  nm?: string;
  ddd?: number;
  assets: object[];
  layers: object[];
}

/** The animation starts by itself, takes no taps and is not read out. */
export interface LottieProps {
  /** An address, or a document that stays the same object: another one plays from its start. */
  source: string | LottieDocument;
  loop?: boolean;
  speed?: number;
  fit?: 'contain' | 'cover';
  /** Every change of it plays the animation from its first frame. */
  restart?: number;
  /** The last frame was drawn, or there is nothing to play: nobody waits for ever. */
  onEnd?(): void;
  /** It needs a size. */
  style?: StyleProp<ViewStyle>;
}
