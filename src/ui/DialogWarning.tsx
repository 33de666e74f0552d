import { StyleSheet } from 'react-native';
import { size } from '#/platform/windowSize';
import { Button } from './Button';
import { DialogBox } from './DialogBox';
import { LuMiModal } from './LuMiModal';
import { TapOutside } from './TapOutside';

interface Props {
  isVisible?: boolean;
  message?: string;
  confirmButtonText?: string;
  /** After a tap beside the box and for the back key. */
  onCancel?: () => void;
  onConfirm?: () => void;
}

const nothing = () => {};

/** States something that a person has to acknowledge; its page shows it and takes it away. */
export const DialogWarning = ({
  isVisible = false,
  message = '提示',
  confirmButtonText = '我知道了',
  onCancel = nothing,
  onConfirm = nothing,
}: Props) => (
  <LuMiModal visible={isVisible} animationIn="zoomIn" animationOut="zoomOut" onClose={onCancel}>
    <TapOutside onPress={onCancel} />
    <DialogBox
      title={message}
      buttons={
        <Button title={confirmButtonText} look="danger" onPress={onConfirm} style={styles.button} />
      }
    />
  </LuMiModal>
);

const styles = StyleSheet.create({ button: { flex: 1, marginTop: size(12) } });
