import type { ApiEnvelope } from '#/api/types';
import { savesInTurn } from '#/session/inTurn';
import { rememberUser } from '#/session/user';
import { showToast } from '#/shell/toast';

interface Change<Value> {
  /** What is shown now. */
  from: Value;
  to: Value;
  send: () => Promise<ApiEnvelope>;
}

/**
 * A field whose change shows at once and is saved afterwards. When the newest change is refused or
 * lost, the value that the server holds comes back.
 */
export function savedField<Value>(show: (value: Value) => void) {
  const saves = savesInTurn();
  /** The changes of one user that follow each other without a rest. */
  let run: { stored: Value; newest: Change<Value>; isSameUser: () => boolean } | undefined;

  async function save(change: Change<Value>) {
    if (!run?.isSameUser())
      run = { stored: change.from, newest: change, isSameUser: rememberUser() };
    const own = run;
    own.newest = change;
    show(change.to);

    // Of a lost request the client has told the user.
    const reply = await saves.add(change.send).catch(() => undefined);
    if (!own.isSameUser()) {
      if (run === own) run = undefined;
      return;
    }
    if (reply?.success) own.stored = change.to;
    else if (reply) showToast(reply.errorMsg || '保存失败，请重试');
    if (own.newest !== change) return;
    run = undefined;
    show(own.stored);
  }

  /** The server may still hold an older value than the phone. */
  return Object.assign(save, { isBusy: saves.isBusy });
}
