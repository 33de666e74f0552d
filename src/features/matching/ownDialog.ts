import { onLogout } from '#/session/logout';
import { type DialogOptions, DialogUtils } from '#/ui/Dialog';

/** A dialog about the user's own question. Unanswered, it goes with their login: the next user must not get it. */
export function showOwnDialog({ onCancel, onConfirm, ...texts }: DialogOptions) {
  const forget = onLogout(() => {
    forget();
    DialogUtils.closeDialog();
  });
  const answer = (act?: () => void) => () => {
    forget();
    act?.();
  };
  DialogUtils.showDialog({ ...texts, onCancel: answer(onCancel), onConfirm: answer(onConfirm) });
}
