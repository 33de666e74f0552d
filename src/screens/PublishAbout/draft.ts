import { Keyboard } from 'react-native';
import { NAVIGATION_TYPES } from '#/features/community/navigationTypes';
import { parseJson } from '#/lib/json';
import { currentUser } from '#/session/user';
import { getDataSync, setDataSync } from '#/shell/storage';
import { type DialogOptions, DialogUtils } from '#/ui/Dialog';
import { type Change, type Editor, type PublishEditorState, shownReading } from './record';

export const PublishKey = 'PublishKey';

/** One draft for each user and kind of post. */
export const draftKeyOf = (type: number) => `${currentUser()?.userId}${PublishKey}${type}`;

export const clearDraft = (draftKey: string) => setDataSync(draftKey, '');

/** What was written, without what was going on at that moment. An unreadable draft counts as none. */
export function readDraft(draftKey: string): Change {
  const stored = Object(parseJson(getDataSync(draftKey)));
  const { isAnim, isClose, isSending, captureImg, dataUrl, lostImg, ...draft } = stored;
  const { voteVisible, topicVisible, rangeVisible, ...written } = draft;
  if (typeof draft.textTitle !== 'string' || !draft.toolData) return {};
  // A new hand will lie there: of the one that was drawn, only its picture is left.
  if (!draft.makeTaLuoUrl) delete draft.toolData.card;
  return written;
}

const holdsInput = (state: PublishEditorState, type: number) =>
  state.textTitle ||
  state.textContent ||
  state.voteData ||
  state.listImg?.length ||
  (type === NAVIGATION_TYPES.ASK && shownReading(state));

export const keepDraft = (draftKey: string, state: PublishEditorState, type: number) =>
  setDataSync(draftKey, holdsInput(state, type) ? JSON.stringify(state) : '');

interface Leaving {
  type: number;
  draftKey: string;
  closePage(): void;
}

/** The editor's own way back. Whoever has written something is asked the `question` first. */
export function createLeaving(
  { latest, updateState }: Omit<Editor, 'state'>,
  { type, draftKey, closePage }: Leaving,
) {
  const close = (keeps: boolean) => {
    // A release may have ended under the question.
    if (latest().isClose) return;
    if (keeps) keepDraft(draftKey, latest(), type);
    else clearDraft(draftKey);
    updateState({ isClose: true, isDropped: true });
    closePage();
  };

  const question: DialogOptions = {
    title: '   是否保存草稿？   ',
    description: '保存草稿后续可继续编辑当前内容',
    cancelText: '不保存',
    confirmText: '保存',
    closeOnBackdropPress: true,
    onCancel: () => close(false),
    onConfirm: () => close(true),
  };

  function leave() {
    Keyboard.dismiss();
    if (latest().isClose) return;
    if (holdsInput(latest(), type)) DialogUtils.showDialog(question);
    else close(false);
  }
  return { question, leave };
}
