/*
 * Joins the two ways of answering: a `Recording` that lives as long as the component, and a text
 * field with a stored draft. Both take their place in the answer from the same `sender`, and both
 * end in `onAnswer`, which lets the page load what was saved. Recordings that were not sent come
 * from `kept`, outside the component, so they are still offered after the page was closed and
 * opened again.
 */
import { useFocusEffect } from '@react-navigation/native';
import { useEffect, useState, useSyncExternalStore } from 'react';
import type { Id } from '#/api/calls';
import { type AnswerStepConfig, QUESTION_STATUS } from '#/api/questionRecords';
import type { PreparedTurn } from '#/features/questions/record';
import { showToast } from '#/shell/toast';
import { useSteady } from '#/ui/hooks/useSteady';
import { nextOrder, wordHint } from '../steps';
import type { GetOrderStatus } from '../useOrderStatus';
import { AnswerIptBtm } from './AnswerIptBtm';
import { AudioRecorderManager } from './AudioRecorderManager';
import { dropIfSaved, followKept, isUnsent } from './kept';
import { RecordingArea } from './RecordingArea';
import { RECORD_STATUS_ENUMS, Recording, type Sender } from './recording';
import { StepRow } from './StepRow';
import { sendText } from './saving';
import { useDraft } from './useDraft';

export interface AnsweringProps {
  questionId: Id;
  questionStatus: number;
  currentStep: number;
  stepContent: AnswerStepConfig[];
  /** The turns as they were loaded, and as they are shown. */
  chatList: PreparedTurn[];
  newChatList: PreparedTurn[];
  getOrderStatus: GetOrderStatus;
  judgeStep: (step: number) => void;
}

/** Writes the items of an answer, spoken or typed. `onAnswer` follows each one that was saved. */
export function RecordingBtm(props: AnsweringProps & { onAnswer: () => void }) {
  const { questionId, questionStatus, currentStep, stepContent, chatList, newChatList } = props;
  const sender = useSteady<Sender>({
    getOrderStatus: props.getOrderStatus,
    // Without a type the item goes into the current step. A caller that names a type gets the next
    // order within that step, whatever step is open by then.
    nextPlace: (type = currentStep) => ({ questionId, type, order: nextOrder(chatList, type) }),
    onAnswer: props.onAnswer,
  });
  // The initializer runs once per mount, so later renders keep the same `Recording` and with it
  // the recording under way.
  const [recording] = useState(() => new Recording(sender));
  const state = useSyncExternalStore(recording.attach, recording.getState);
  useFocusEffect(recording.enter);
  // The snapshot is a plain boolean, so only a real change of the answer renders again.
  const hasUnsent = useSyncExternalStore(followKept, () => isUnsent(questionId));
  // Runs when the turns are loaded anew and when the unsent state flips, since either may come
  // last after a lost reply.
  useEffect(() => dropIfSaved(questionId, chatList), [chatList, hasUnsent]);
  const { draft, setDraft, dropSent } = useDraft(questionId);
  // Only the first render decides: a stored draft opens the text field, unless an unsent recording
  // needs an answer first.
  const [isTyping, setTyping] = useState(draft !== '' && !hasUnsent);

  function beginTyping() {
    if (AudioRecorderManager.getRecordStatus()) showToast('请先结束录音');
    else if (!recording.isBusy) setTyping(true);
  }

  async function sendDraft() {
    // Taken before the first wait, so a change of step meanwhile does not move the text.
    const place = sender.nextPlace();
    if (!(await sender.getOrderStatus()) || !draft.trim()) return false;
    const isSaved = await sendText(draft, place);
    if (isSaved) dropSent(draft);
    // After a lost reply the text stays, and the list tells whether it is there already.
    if (isSaved !== false) sender.onAnswer();
    // An unknown outcome counts as not sent here, though `onAnswer` has run for it.
    return Boolean(isSaved);
  }

  const isIdle = state.recordStatus === RECORD_STATUS_ENUMS.START;
  return (
    <>
      {isIdle && questionStatus <= QUESTION_STATUS.IN_SERVICE && (
        <StepRow
          currentStep={currentStep}
          stepContent={stepContent}
          judgeStep={(step) => recording.isBusy || props.judgeStep(step)}
        />
      )}
      {isTyping ? (
        <AnswerIptBtm
          text={draft}
          hint={wordHint(questionStatus, newChatList, stepContent[currentStep]?.minWords)}
          onChangeText={setDraft}
          onSend={sendDraft}
          onHideKeyboard={() => setTyping(false)}
        />
      ) : (
        <RecordingArea
          {...state}
          hasUnsent={hasUnsent}
          recording={recording}
          onKeyboard={beginTyping}
        />
      )}
    </>
  );
}
