/*
 * Gives MessageDialog a single button in the danger look, which calls `onConfirm`. The handler and
 * the button text are taken out of the props first; all others, `onCancel` included, go on to
 * MessageDialog.
 */
import { StyleSheet } from 'react-native';
import { size } from '#/platform/windowSize';
import { Button } from './Button';
import { MessageDialog, type MessageDialogProps } from './MessageDialog';

/** States something that a person has to acknowledge. */
export const DialogWarning = ({
  confirmButtonText = '我知道了',
  onConfirm,
  ...dialog
}: MessageDialogProps) => (
  <MessageDialog
    {...dialog}
    buttons={
      <Button title={confirmButtonText} look="danger" onPress={onConfirm} style={styles.button} />
    }
  />
);

const styles = StyleSheet.create({ button: { flex: 1, marginTop: size(12) } });
