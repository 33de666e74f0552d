// Fetched in one piece when a room is entered: these must show at once, and without a network.
export { CloseModal } from './CloseModal';
export { InvitationModalComponent } from './InvitationModalComponent';
export { MicrophoneModal } from './MicrophoneModal';
export { Reload } from './Reload';
export { RoomWindow } from './RoomWindow';
export { RtcWarnModal } from './RtcWarnModal';
export { ShenQingShangmai } from './ShenQingShangmai';
export { XIaMai } from './XIaMai';
