import type { ComponentProps } from 'react';
import { StyleSheet } from 'react-native';
import { LuMiModal } from './LuMiModal';
import { TapOutside } from './TapOutside';

export interface SheetFrameProps extends Omit<ComponentProps<typeof LuMiModal>, 'style'> {
  /** A tap beside the sheet leaves it open. */
  ignoresTaps?: boolean;
}

/** Stands a sheet at the foot of the screen. A tap beside it and the back key ask `onClose`. */
export const SheetFrame = ({ ignoresTaps, children, ...modal }: SheetFrameProps) => (
  <LuMiModal {...modal} style={styles.area}>
    {modal.onClose && !ignoresTaps && <TapOutside onPress={modal.onClose} />}
    {children}
  </LuMiModal>
);

const styles = StyleSheet.create({ area: { justifyContent: 'flex-end', alignItems: 'stretch' } });
