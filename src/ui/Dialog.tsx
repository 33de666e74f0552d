import { type ReactNode, useEffect, useLayoutEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { onBackKey } from '#/platform/backKey';
import { Button } from './Button';
import { DialogBox } from './DialogBox';
import { ModalLayer } from './ModalLayer';
import { PageLayer } from './PageLayer';
import { TapOutside } from './TapOutside';
import { day } from './tokens';

/** A button exists only when its handler is given. */
export interface DialogOptions {
  title?: string;
  description?: string;
  cancelText?: string;
  alertText?: string;
  confirmText?: string;
  onCancel?: () => void;
  onAlert?: () => void;
  onConfirm?: () => void;
  /** A button press leaves the dialog open. */
  notAutoClose?: boolean;
  /** A tap beside the box and the back key close it. */
  closeOnBackdropPress?: boolean;
  confirmButtonColor?: string;
}

interface DialogHost {
  showDialog(options: DialogOptions): void;
  /** With the options of a dialog, only that one: another may have replaced it. */
  closeDialog(options?: DialogOptions): void;
}

let host: DialogHost | undefined;

/** The one dialog of the application. Before `DialogProvider` is drawn nothing happens. */
export const DialogUtils: DialogHost = {
  /** Replaces a dialog that is still shown. */
  showDialog: (options) => host?.showDialog(options),
  closeDialog: (options) => host?.closeDialog(options),
};

let pressed = false;

/** One press at a time, for all buttons of all dialogs: a double tap runs one handler. */
function press(handler: () => void, notAutoClose?: boolean) {
  if (pressed) return;
  pressed = true;
  setTimeout(() => {
    pressed = false;
  }, 100);
  handler();
  if (!notAutoClose) DialogUtils.closeDialog();
}

/** `overlay` lies between the pages and the dialog. */
export function DialogProvider({
  children,
  overlay,
}: {
  children?: ReactNode;
  overlay?: ReactNode;
}) {
  const [visible, setVisible] = useState(false);
  const [options, setOptions] = useState<DialogOptions>({});

  useLayoutEffect(() => {
    let latest: DialogOptions | undefined;
    const own: DialogHost = {
      showDialog(next) {
        latest = next;
        setOptions(next);
        setVisible(true);
      },
      closeDialog(which = latest) {
        if (which === latest) setVisible(false);
      },
    };
    host = own;
    return () => {
      if (host === own) host = undefined;
    };
  }, []);

  const leave = () => {
    if (options.closeOnBackdropPress) setVisible(false);
  };
  useEffect(() => {
    if (!visible) return;
    return onBackKey(() => {
      leave();
      return true;
    }, 'dialog');
  }, [visible, options]);

  return (
    <View style={styles.fill}>
      <View style={styles.fill}>{children}</View>
      {overlay && (
        <View style={StyleSheet.absoluteFill} pointerEvents="box-none">
          <PageLayer isOverPages>{overlay}</PageLayer>
        </View>
      )}
      <ModalLayer visible={visible} animationIn="fadeIn" animationOut="fadeOut">
        <TapOutside onPress={leave} />
        <Question {...options} />
      </ModalLayer>
    </View>
  );
}

function Question({ title, description, notAutoClose, ...options }: DialogOptions) {
  const { onCancel, onAlert, onConfirm, cancelText, alertText, confirmText } = options;
  const choice = (
    look: 'outline' | 'danger' | 'strong',
    text: string,
    handler?: () => void,
    color?: string,
  ) =>
    handler && (
      <Button
        key={look}
        look={look}
        color={color}
        title={text}
        onPress={() => press(handler, notAutoClose)}
        style={styles.button}
      />
    );

  const buttons = [
    choice('outline', cancelText || '取消', onCancel),
    choice('danger', alertText || '警告', onAlert),
    choice('strong', confirmText || '确定', onConfirm, options.confirmButtonColor ?? day.action),
  ].filter(Boolean);
  return (
    <DialogBox
      title={title}
      description={description}
      buttons={buttons.length ? buttons : undefined}
    />
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  button: { flex: 1, height: 44, paddingHorizontal: 4 },
});
