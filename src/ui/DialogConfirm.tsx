/*
 * Gives MessageDialog a row with a cancel and a confirm button, and passes the remaining props on
 * as they are. `onCancel` stays among those props, so MessageDialog gets it as well as the cancel
 * button. `buttons` comes after the spread and therefore wins over one passed in.
 */
import { StyleSheet } from 'react-native';
import { size } from '#/platform/windowSize';
import { Button } from './Button';
import { MessageDialog, type MessageDialogProps } from './MessageDialog';
import { day } from './tokens';

interface Props extends MessageDialogProps {
  cancelButtonText?: string;
}

/** Asks a question with two answers. */
export const DialogConfirm = ({
  cancelButtonText = '取消',
  confirmButtonText = '确认',
  onConfirm,
  ...dialog
}: Props) => (
  <MessageDialog
    {...dialog}
    buttons={
      <>
        <Button
          title={cancelButtonText}
          look="outline"
          onPress={dialog.onCancel}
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
);

/**
 * Both buttons have the same flex, so texts of different length still give equal widths.
 */
const styles = StyleSheet.create({
  button: { flex: 1, marginTop: size(12), paddingHorizontal: size(4) },
});
