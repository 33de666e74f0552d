import { StyleSheet } from 'react-native';
import { size } from '#/platform/windowSize';
import { Button } from './Button';
import { DialogBox } from './DialogBox';
import { LuMiModal } from './LuMiModal';
import { TapOutside } from './TapOutside';
import { day } from './tokens';

interface Props {
  isVisible?: boolean;
  message?: string;
  cancelButtonText?: string;
  confirmButtonText?: string;
  /** Also after a tap beside the box and for the back key. */
  onCancel?: () => void;
  onConfirm?: () => void;
}

const nothing = () => {};

/** A question that its page shows and takes away; `DialogUtils` asks one by a call. */
export const DialogConfirm = ({
  isVisible = false,
  message = '提示',
  cancelButtonText = '取消',
  confirmButtonText = '确认',
  onCancel = nothing,
  onConfirm = nothing,
}: Props) => (
  <LuMiModal visible={isVisible} animationIn="zoomIn" animationOut="zoomOut" onClose={onCancel}>
    <TapOutside onPress={onCancel} />
    <DialogBox
      title={message}
      buttons={
        <>
          <Button
            title={cancelButtonText}
            look="outline"
            onPress={onCancel}
            style={styles.button}
          />
          <Button
            title={confirmButtonText}
            color={day.action}
            onPress={onConfirm}
            style={styles.button}
          />
        </>
      }
    />
  </LuMiModal>
);

const styles = StyleSheet.create({
  button: { flex: 1, marginTop: size(12), paddingHorizontal: size(4) },
});
