import type { ReactNode } from 'react';
import { DialogBox } from './DialogBox';
import { LuMiModal } from './LuMiModal';
import { TapOutside } from './TapOutside';

export interface MessageDialogProps {
  isVisible?: boolean;
  message?: string;
  confirmButtonText?: string;
  /** Also after a tap beside the box and for the back key. */
  onCancel?: () => void;
  onConfirm?: () => void;
}

type Props = Pick<MessageDialogProps, 'isVisible' | 'message' | 'onCancel'> & {
  buttons: ReactNode;
};

/** A box that its page shows and takes away; `DialogUtils` shows one by a call. */
export const MessageDialog = ({ isVisible, message = '提示', onCancel, buttons }: Props) => (
  <LuMiModal visible={isVisible} animationIn="zoomIn" animationOut="zoomOut" onClose={onCancel}>
    <TapOutside onPress={onCancel} />
    <DialogBox title={message} buttons={buttons} />
  </LuMiModal>
);
