import ShieldAlert from 'lucide-react-native/icons/shield-alert';
import { textOf } from '#/lib/json';
import { Text } from '#/ui/Text';
import { day } from '#/ui/tokens';
import { roomManager } from '../roomManager';
import { Emblem, RoomDialog } from './RoomDialog';

function handleCancel() {
  roomManager.voiceRoomLog('RtcWarnModal', 'handleCancel');
  roomManager.set({ rtcWarn: undefined });
}

function highlighted(text = '', highlight = '') {
  const start = highlight ? text.indexOf(highlight) : -1;
  if (start < 0) return text;
  return (
    <>
      {text.slice(0, start)}
      <Text tone="danger">{highlight}</Text>
      {text.slice(start + highlight.length)}
    </>
  );
}

/** A warning of the server's about this user's conduct or safety. */
export function RtcWarnModal() {
  // It comes as the room delivered it; what is no text is left out.
  const warning = roomManager.roomData.rtcWarn;
  return (
    <RoomDialog
      visible={Boolean(warning)}
      onOutside={handleCancel}
      picture={<Emblem icon={ShieldAlert} color={day.danger} />}
      title={textOf(warning?.title)}
      text={highlighted(textOf(warning?.subtitle?.text), textOf(warning?.subtitle?.highlight))}
      right={{ title: '确认', onPress: handleCancel, danger: true }}
    />
  );
}
