/*
 * Asks, before an account is given up, whether the unused rights should be used first. It decides
 * nothing itself: visibility and all three ways out, closing, using and leaving, are the caller's.
 */
import { Button } from '#/ui/Button';
import { DialogBox } from '#/ui/DialogBox';
import { LuMiModal } from '#/ui/LuMiModal';

interface Props {
  visible: boolean;
  onClose: () => void;
  /**
   * The two buttons do not call `onClose`, so the handlers behind `onUse` and `onLeave` have to
   * hide the popup themselves.
   */
  onUse: () => void;
  onLeave: () => void;
}

/** Reminds of what was paid for and would be lost. */
export const RightsPopup = ({ visible, onClose, onUse, onLeave }: Props) => (
  <LuMiModal useProvider visible={visible} animationOut="" onClose={onClose}>
    <DialogBox
      title="您的账号内存在未使用的权益，是否去使用？"
      buttons={
        <>
          <Button title="仍要注销" look="outline" onPress={onLeave} style={{ flex: 1 }} />
          <Button title="去使用" onPress={onUse} style={{ flex: 1 }} />
        </>
      }
    />
  </LuMiModal>
);
