/*
 * Draws a half-transparent veil with a titled box in its middle and two buttons for the answer. It
 * keeps no state: a press only calls the matching handler, so the caller has to stop drawing it
 * after either answer.
 */
import { StyleSheet, View } from 'react-native';
import { Button } from './Button';
import { DialogBox } from './DialogBox';

interface Props {
  /**
   * Used twice: as the title in the box and as the label of the alert dialog.
   */
  text?: string;
  onCancel: () => void;
  onConfirm: () => void;
}

/** Covers the page that draws it, until that page takes it away again. */
export const DeleteConfirmDialog = ({ text = '确认删除录音吗？', onCancel, onConfirm }: Props) => (
  <View role="alertdialog" aria-label={text} style={styles.veil}>
    <DialogBox
      title={text}
      style={styles.box}
      buttons={
        <>
          <Button title="取消" look="outline" onPress={onCancel} style={styles.button} />
          <Button title="删除" onPress={onConfirm} style={styles.button} />
        </>
      }
    />
  </View>
);

/**
 * The 80% takes the place of the fixed width in DialogBox, which applies a given style after its
 * own. Equal flex splits the button row in halves.
 */
const styles = StyleSheet.create({
  veil: {
    ...StyleSheet.absoluteFill,
    zIndex: 10,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.4)',
  },
  box: { width: '80%' },
  button: { flex: 1 },
});
