import type { ReactNode } from 'react';
import { SheetPanel } from '#/ui/Sheet';
import { SheetFrame } from '#/ui/SheetFrame';

interface Props {
  visible: boolean;
  /** The cross and the back key ask for it; a stray tap beside the sheet does not. */
  onClose: () => void;
  title: string;
  zIndex?: number;
  /** Stays below the content, which scrolls when it is long. */
  bottom: ReactNode;
  /** What lies above the sheet. */
  above?: ReactNode;
  children?: ReactNode;
}

/** A sheet that sells something, as high as what is in it. */
export const PaySheet = ({ visible, onClose, title, zIndex, bottom, above, children }: Props) => (
  <SheetFrame visible={visible} onClose={onClose} zIndex={zIndex} ignoresTaps>
    <SheetPanel title={title} onClose={onClose} bottom={bottom}>
      {children}
    </SheetPanel>
    {above}
  </SheetFrame>
);
