import type { MicroQuestionData } from '#/api/matching';

/** Matching builds on the room, so the room cannot import it: matching hands these over at start. */
interface RoomSlots {
  /** The paid questions that a counsellor can grab. */
  microQuestionModalManager?: {
    showModal(question: MicroQuestionData): void;
    removeQuestion(questionId: string): void;
    hideModal(): void;
  };
  /** Tells the holder of an order that the counsellor is offline, and what they can do. */
  testBroadcasterOffline?: () => void;
  /** A developer tries the popups of paid questions, which otherwise come with the first room. */
  isTrying?: boolean;
}

export const roomSlots: RoomSlots = {};
