import { isIos } from '#/platform/device';
import { DialogUtils } from '#/ui/Dialog';
import { useClosePage } from '#/ui/hooks/useClosePage';
import { useDisableReturn } from '#/ui/hooks/useDisableReturn';

export const askToDiscard = (confirmText: string, onConfirm: () => void) =>
  DialogUtils.showDialog({
    title: '内容尚未保存，确认要退出吗？',
    cancelText: '取消',
    confirmText,
    onCancel: () => {},
    onConfirm,
  });

/** Gives what the arrow does. Like the back key it asks first while something is unsaved. */
export function useGuardedBack(isChanged: boolean) {
  const close = useClosePage();
  const back = () => (isChanged ? askToDiscard('确认', close) : close());
  // A swipe cannot ask, so an iPhone has none meanwhile.
  useDisableReturn({ gestureEnabled: isIos ? !isChanged : isChanged }).registerCb(back);
  return back;
}
