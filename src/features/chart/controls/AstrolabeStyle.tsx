/*
 * Joins a pill button to the sheet of looks and keeps only whether that sheet is open. A press
 * opens it when `fileManageState` agrees, else it calls `fileManage`. The chosen skin and labels
 * belong to the parent: choices go up to it and come back as props.
 */
import Shirt from 'lucide-react-native/icons/shirt';
import { useState } from 'react';
import type { Skin } from '../tables';
import { PillButton } from './PillButton';
import { Popup } from './Popup';
import type { ProfileGate, Styled } from './types';

interface Props extends Styled, ProfileGate {
  pifu: Skin;
  /** Whether the labels are symbols; false: words. */
  iconType: boolean;
  /**
   * The sheet gives a bare skin, and the parent gets it wrapped, for example `{ text: '度数' }`.
   */
  onChangePifu: (choice: { text: Skin }) => void;
  onChangeFontType: (choice: { state: boolean }) => void;
}

/** The button for the wheel's looks, with its sheet. */
export function AstrolabeStyle(props: Props) {
  const { style, pifu, iconType, onChangePifu, onChangeFontType } = props;
  const [open, setOpen] = useState(false);
  return (
    <>
      <PillButton
        title="样式"
        picture="theme"
        icon={Shirt}
        style={style}
        onPress={() => (props.fileManageState() ? setOpen(true) : props.fileManage())}
      />
      <Popup
        showPopup={open}
        pifu={pifu}
        iconType={iconType}
        onClose={() => setOpen(false)}
        onChangePifu={(text) => onChangePifu({ text })}
        onChangeFontType={(state) => onChangeFontType({ state })}
      />
    </>
  );
}
