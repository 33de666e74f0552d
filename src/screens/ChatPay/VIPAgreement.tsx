/*
 * Asks for consent to the membership agreement in a dialog with a cancel button, a confirm button
 * and a link to the text. Visibility belongs to the parent, so every way out is a callback.
 */
import { StyleSheet } from 'react-native';
import { size } from '#/platform/windowSize';
import { Button } from '#/ui/Button';
import { DialogBox } from '#/ui/DialogBox';
import { LuMiModal } from '#/ui/LuMiModal';
import { TapOutside } from '#/ui/TapOutside';
import { Text } from '#/ui/Text';

interface Props {
  isVisible: boolean;
  /**
   * Typed to take only `false`: the dialog can ask to be hidden but cannot show itself.
   */
  setShowAgreeToast: (shown: false) => void;
  onAgreeToastOK: () => void;
  /** Opens the agreement. */
  onAgreement: () => void;
}

/** Asks those who have not agreed yet, right before they pay. */
export function VIPAgreement({ isVisible, setShowAgreeToast, onAgreeToastOK, onAgreement }: Props) {
  // Shared by the cancel button, a tap outside and the modal's own close request. The confirm
  // button does not call it, so hiding the dialog after consent is up to `onAgreeToastOK`.
  const close = () => setShowAgreeToast(false);
  return (
    <LuMiModal visible={isVisible} onClose={close} animationIn="zoomIn" animationOut="zoomOut">
      <TapOutside onPress={close} />
      <DialogBox
        buttons={
          <>
            <Button title="取消" look="outline" onPress={close} style={styles.button} />
            <Button title="同意并继续" onPress={onAgreeToastOK} style={styles.button} />
          </>
        }
      >
        <Text size={16} center>
          请阅读并同意
          <Text tone="action" role="link" onPress={onAgreement}>
            《VIP会员服务协议》
          </Text>
        </Text>
      </DialogBox>
    </LuMiModal>
  );
}

const styles = StyleSheet.create({
  button: { flex: 1, height: size(44), paddingHorizontal: 4 },
});
