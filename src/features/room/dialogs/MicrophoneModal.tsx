/*
 * Tells the user that a link needs the recording permission and offers a way to the settings.
 * Whichever way it is left, `showMicrophone` is cleared first.
 */
import MicOff from 'lucide-react-native/icons/mic-off';
import { openNotificationSettings } from '#/features/permissions/checks';
import { roomManager } from '../roomManager';
import { Emblem, RoomDialog } from './RoomDialog';

function handleCancel() {
  roomManager.voiceRoomLog('MicrophoneModal', 'handleCancel');
  roomManager.set({ showMicrophone: false });
}

function goSetting() {
  roomManager.voiceRoomLog('MicrophoneModal', 'goSetting');
  handleCancel();
  // The dialog is gone by then, and does not greet the user on their return.
  setTimeout(openNotificationSettings, 500);
}

/**
 * No `onBackKey` is passed, so the back key does nothing here, while a tap outside works like the
 * left button.
 */
export const MicrophoneModal = () => (
  <RoomDialog
    visible={Boolean(roomManager.roomData.showMicrophone)}
    onOutside={handleCancel}
    picture={<Emblem icon={MicOff} />}
    title="检测到您未开启录音权限，无法进行连麦，请开启后重试"
    left={{ title: '暂不开启', onPress: handleCancel }}
    right={{ title: '去开启', onPress: goSetting }}
  />
);
