/*
 * Tells the user that the system's notifications are off and offers the way to its settings. The
 * parent owns `showPopup`: the cancel button, a tap outside and the modal's own closing all run
 * `hide`, which only reports false.
 */
import { StyleSheet } from 'react-native';
import { Button } from '#/ui/Button';
import { DialogBox } from '#/ui/DialogBox';
import { LuMiModal } from '#/ui/LuMiModal';
import { TapOutside } from '#/ui/TapOutside';
import { Text } from '#/ui/Text';
import { openNotificationSettings } from './checks';

interface Props {
  showPopup: boolean;
  setShowPopup: (value: boolean) => void;
}

/** On the pages of notification switches: none of them helps while the system lets nothing through. */
export function AuthorityNotifyPopup({ showPopup, setShowPopup }: Props) {
  const hide = () => setShowPopup(false);
  // The timer is not tied to this component, so the settings open even if the parent removes the
  // popup at once. A failure to open them is handled in `openNotificationSettings`.
  function openSettings() {
    hide();
    // The popup leaves first.
    setTimeout(openNotificationSettings, 200);
  }
  return (
    <LuMiModal visible={showPopup} onClose={hide} animationIn="zoomIn" animationOut="zoomOut">
      <TapOutside onPress={hide} />
      <DialogBox
        buttons={
          <>
            <Button title="取消" look="outline" onPress={hide} style={styles.button} />
            <Button title="去开启" onPress={openSettings} style={styles.button} />
          </>
        }
      >
        <Text size={16} bold center>
          检测到您关闭了系统通知权限，开启后即可收到通知
        </Text>
      </DialogBox>
    </LuMiModal>
  );
}

const styles = StyleSheet.create({ button: { flex: 1, height: 44 } });
