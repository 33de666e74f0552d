/*
 * Slides up a sheet with a single button, by default for deleting, and separately offers a dialog
 * that asks for confirmation. The sheet keeps no state: its caller holds `isVisible` and the entry
 * in question. The two aren't joined here, so pressing the button asks nothing by itself; a caller
 * that wants the question calls `confirmDeletion` from its `onDelete`.
 */
import Trash2 from 'lucide-react-native/icons/trash-2';
import type { ComponentType } from 'react';
import { StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { DialogUtils } from './Dialog';
import { SheetFrame } from './SheetFrame';
import { Text } from './Text';
import { Touch } from './Touch';
import { Theme } from './theme';
import { day, radius } from './tokens';

interface Props<Item> {
  isVisible: boolean;
  onClose: () => void;
  onDelete?: (item?: Item) => void;
  /** Under the button. */
  message?: string;
  /** In the button, as `lucide-react-native/icons/NAME` gives it. */
  imageSource?: ComponentType<{ size?: number; color?: string; strokeWidth?: number }>;
  /**
   * Handed back unchanged to `onDelete`, so that one sheet can serve a whole list.
   */
  item?: Item;
}

/** Offers to delete an entry of a list. The back key stays the page's. */
export function BottomSeparateModal<Item>({
  isVisible,
  onClose,
  onDelete,
  message = '删除',
  imageSource: Icon = Trash2,
  item,
}: Props<Item>) {
  // Closing is asked for first, so `onDelete` can open a dialog after the sheet has been told to
  // go. `item` is the one from this render, even if `onClose` makes the caller clear it.
  const press = () => {
    onClose();
    onDelete?.(item);
  };
  // The panel takes its colours straight from `day`, so the theme inside is fixed to day as well;
  // otherwise the text could take night colours on a light ground.
  return (
    <SheetFrame visible={isVisible} onClose={onClose} passesBackKey>
      <Theme mode="day">
        <View style={styles.panel}>
          <Touch onPress={press} style={styles.action}>
            <View style={styles.ring}>
              <Icon size={size(24)} color={day.danger} strokeWidth={1.6} />
            </View>
            <Text tone="second">{message}</Text>
          </Touch>
        </View>
      </Theme>
    </SheetFrame>
  );
}

/** The question that follows the sheet's button. */
export const confirmDeletion = (onConfirm: () => void) =>
  DialogUtils.showDialog({
    title: '确定要删除吗?',
    cancelText: '取消',
    confirmText: '删除',
    confirmButtonColor: day.danger,
    onCancel() {},
    onConfirm,
  });

const styles = StyleSheet.create({
  panel: {
    height: size(168),
    paddingTop: size(32),
    alignItems: 'center',
    borderTopLeftRadius: radius.sheet,
    borderTopRightRadius: radius.sheet,
    backgroundColor: day.card,
  },
  action: { alignItems: 'center', gap: size(8) },
  ring: {
    width: size(56),
    height: size(56),
    borderRadius: size(28),
    borderWidth: 1,
    borderColor: '#E4E4EC',
    alignItems: 'center',
    justifyContent: 'center',
  },
});
