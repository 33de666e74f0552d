import { BottomSeparateModal, confirmDeletion } from '#/ui/BottomSeparateModal';

interface Props<Item> {
  /** The sheet shows while there is one. */
  item?: Item;
  onClose: () => void;
  /** After the user has said yes twice. */
  onConfirm: (item: Item) => void;
}

export const DeleteSheet = <Item,>({ item, onClose, onConfirm }: Props<Item>) => (
  <BottomSeparateModal
    isVisible={item !== undefined}
    onClose={onClose}
    item={item}
    onDelete={(chosen) => chosen && confirmDeletion(() => onConfirm(chosen))}
  />
);
