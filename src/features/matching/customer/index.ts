// Fetched in one piece: a match must not wait for the code that enters its room.
export { MatchConsultantPopup } from './MatchConsultantPopup';
export { MatchSuccessModal } from './MatchSuccessModal';
