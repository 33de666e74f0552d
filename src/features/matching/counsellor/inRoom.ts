// Fetched in one piece when a counsellor enters a room: these must hear every change of its order.
export { InsufficientTimeModal, UserFollowUpCompleteModal } from './deliveryNotices';
export { MicroQuestionModalWrapper } from './MicroQuestionModalWrapper';
