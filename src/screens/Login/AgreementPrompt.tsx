/*
 * Asks in a dialog for consent to the agreements, the carrier's included once its name and address
 * are known. It keeps no state: the parent decides through visible and acts on the callbacks.
 */
import { StyleSheet } from 'react-native';
import { Button } from '#/ui/Button';
import { DialogBox } from '#/ui/DialogBox';
import { LuMiModal } from '#/ui/LuMiModal';
import { Agreements, type CarrierInfo } from './agreements';

interface Props {
  visible: boolean;
  carrier: CarrierInfo;
  /**
   * Called by the cancel button and also when the modal is closed in another way.
   */
  onCancel: () => void;
  onAgree: () => void;
}

export const AgreementPrompt = ({ visible, carrier, onCancel, onAgree }: Props) => (
  <LuMiModal visible={visible} animationIn="zoomIn" animationOut="zoomOut" onClose={onCancel}>
    <DialogBox
      buttons={
        <>
          <Button title="取消" look="outline" onPress={onCancel} style={styles.button} />
          <Button title="同意并继续" onPress={onAgree} style={styles.button} />
        </>
      }
    >
      <Agreements text="请详读并同意" carrier={carrier} size={14} />
    </DialogBox>
  </LuMiModal>
);

const styles = StyleSheet.create({
  button: { flex: 1, height: 44, paddingHorizontal: 4 },
});
