/** A recording that is fetched first and played later, as often as wanted. Times are seconds. */
export interface Clip {
  /** Rejects when the recording cannot be read; after `release` it says nothing any more. */
  loaded: Promise<void>;
  /** From where it stands. At its end it goes back to the beginning and calls `onEnd`. */
  play(onEnd?: () => void): Promise<void>;
  pause(): void;
  /** Pauses and goes back to the beginning. */
  stop(): void;
  position(): number;
  /** 0 while it is not known. */
  duration(): number;
  /** Ends it for good, loaded or not. */
  release(): void;
}
