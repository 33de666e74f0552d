import { DialogUtils } from '#/ui/Dialog';

/** A dialog that can only be acknowledged. */
export const tell = (title: string, description?: string, onConfirm = () => {}) =>
  DialogUtils.showDialog({ title, description, confirmText: '我知道了', onConfirm });

export const tellIncomplete = (reason: string) => tell('解答内容需补充完善', reason);
