// Fetched in one piece when a room is entered: these must hear every change of its order.
export { AnswerCompleteModal } from './AnswerCompleteModal';
export { BroadcasterOfflineModal } from './BroadcasterOfflineModal';
export { VoiceDeliveryStatusListener } from './VoiceDeliveryStatusListener';
