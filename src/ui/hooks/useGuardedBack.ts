import { isIos } from '#/platform/device';
import { DialogUtils } from '../Dialog';
import { useClosePage } from './useClosePage';
import { useDisableReturn } from './useDisableReturn';

export const askToDiscard = (
  confirmText: string,
  onConfirm: () => void,
  title = '内容尚未保存，确认要退出吗？',
) =>
  DialogUtils.showDialog({
    title,
    cancelText: '取消',
    confirmText,
    onCancel: () => {},
    onConfirm,
  });

/** Gives what the arrow does. Like the back key it asks first while something is unsaved. */
export function useGuardedBack(isChanged: boolean, question?: string) {
  const close = useClosePage();
  const back = () => (isChanged ? askToDiscard('确认', close, question) : close());
  // A swipe cannot ask, so an iPhone has none meanwhile.
  useDisableReturn({ gestureEnabled: isIos ? !isChanged : isChanged }).registerCb(back);
  return back;
}
