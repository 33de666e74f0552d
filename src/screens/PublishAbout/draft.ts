import { Keyboard } from 'react-native';
import { NAVIGATION_TYPES } from '#/features/community/navigationTypes';
import { parseJson } from '#/lib/json';
import { currentUser } from '#/session/user';
import { getDataSync, setDataSync } from '#/shell/storage';
import { DialogUtils } from '#/ui/Dialog';
import type { Change, Editor, PublishEditorState } from './record';

export const PublishKey = 'PublishKey';

/** One draft for each user and kind of post. */
export const draftKeyOf = (type: number) => `${currentUser()?.userId}${PublishKey}${type}`;

export const clearDraft = (draftKey: string) => setDataSync(draftKey, '');

/** What was written, without what was going on at that moment. An unreadable draft counts as none. */
export function readDraft(draftKey: string): Change {
  const stored = Object(parseJson(getDataSync(draftKey)));
  const { isAnim, isClose, captureImg, dataUrl, lostImg, ...draft } = stored;
  return typeof draft.textTitle === 'string' && draft.toolData ? draft : {};
}

const holdsInput = (state: PublishEditorState, type: number) =>
  state.textTitle ||
  state.textContent ||
  state.voteData ||
  state.listImg?.length ||
  (type === NAVIGATION_TYPES.ASK && state.cacheData?.toolData);

interface Leaving {
  type: number;
  draftKey: string;
  closePage(): void;
}

/** Leaves the editor; whoever has written something is asked first. */
export function backPress({ latest, updateState }: Editor, { type, draftKey, closePage }: Leaving) {
  const leave = (keeps: boolean) => {
    // A release may have ended under the question.
    if (latest().isClose) return;
    if (keeps) setDataSync(draftKey, JSON.stringify(latest()));
    else clearDraft(draftKey);
    updateState({ isClose: true });
    closePage();
  };

  Keyboard.dismiss();
  if (latest().isClose) return;
  if (!holdsInput(latest(), type)) return leave(false);
  DialogUtils.showDialog({
    title: '   是否保存草稿？   ',
    description: '保存草稿后续可继续编辑当前内容',
    cancelText: '不保存',
    confirmText: '保存',
    closeOnBackdropPress: true,
    onCancel: () => leave(false),
    onConfirm: () => leave(true),
  });
}
