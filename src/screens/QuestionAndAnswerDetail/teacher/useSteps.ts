import { useEffect, useMemo, useRef, useState } from 'react';
import type { Id } from '#/api/calls';
import type { QuestionDetailState } from '#/features/questions/useQuestionDetail';
import { logger } from '#/shell/logger';
import { getDataSync, setDataSync } from '#/shell/storage';
import { useSteady } from '#/ui/hooks/useSteady';
import { tell, tellIncomplete } from './notices';
import { judgeMove, noProgress, progressOf, STEP_COUNT } from './steps';
import type { GetOrderStatus } from './useOrderStatus';

/** Which steps of an answer are done, what is shown of it, and the way from step to step. */
export function useSteps(
  questionId: Id,
  detail: QuestionDetailState,
  getOrderStatus: GetOrderStatus,
) {
  const { stepContent, currentStep } = detail;
  const progress = useProgress(detail);
  const [editState, setEditState] = useEditState(questionId);
  // A move is judged by how things stand when the server has answered.
  const { verdictOn, isAt } = useSteady({
    verdictOn: (target: number) =>
      judgeMove(target, { ...progress, stepContent, currentStep, editState }),
    isAt: (step: number) => step === currentStep,
  });

  async function judgeStep(target: number) {
    if (target < 0 || target >= STEP_COUNT || !stepContent.length) return;
    const wasThere = isAt(target);
    if (!(await getOrderStatus())) return;
    // On a slow line a second tap finds that the first one has moved already.
    if (isAt(target) && !wasThere) return;

    const verdict = verdictOn(target);
    if (verdict === 'empty') return tell('请先完成当前步骤');
    if (verdict === 'short')
      return tellIncomplete('您解答的内容不满足字数或语音时长要求，请补充后重新提交');
    if (verdict === 'counted' && !(await getOrderStatus())) return;

    detail.setCurrentStep(target);
    detail.setStep(target);
    setEditState(false);
  }

  return { ...progress, judgeStep, setEditState };
}

/** Stays as it was while the steps are not known. */
function useProgress({ chatList, stepContent, currentStep, questionStatus }: QuestionDetailState) {
  const last = useRef(noProgress);
  return useMemo(() => {
    try {
      if (stepContent.length)
        last.current = progressOf({ chatList, stepContent, currentStep, questionStatus });
    } catch (error) {
      logger.error('处理聊天列表时发生错误:', error);
    }
    return last.current;
  }, [chatList, stepContent, currentStep, questionStatus]);
}

/** Stored, so that reopening the page is no way out of a step that was emptied. */
function useEditState(questionId: Id) {
  const key = `editState_${questionId}`;
  const [editState, setEditState] = useState(() => getDataSync(key) === 'true');
  useEffect(() => {
    setDataSync(key, String(editState));
  }, [key, editState]);
  return [editState, setEditState] as const;
}
