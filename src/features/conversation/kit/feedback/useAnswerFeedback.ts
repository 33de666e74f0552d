import { useEffect, useState } from 'react';
import { reportBuryingPoint } from '#/analytics';
import { EvaluateType, useEvaluate } from '#/features/rating';
import { copyAndSay } from '#/features/sharing/copyAndSay';
import { textOf } from '../parts';
import type { BubbleProps } from '../types';
import { BAD, GOOD, type Reasons, rate, UNRATED } from './rate';

/** Like, dislike and copy: the row under an answer and the long-press menu offer the same. */
export interface AnswerActions {
  handleZan(): void;
  handleCai(): void;
  handleCover(): void;
}

const report = (name: string) => reportBuryingPoint('evaluate_click', { name, type: 2 });

export function useAnswerFeedback(bubble: BubbleProps) {
  const { messageId, sessionId, feedbackType, content, handleFeedBack } = bubble;
  const { onEvaluateInit } = useEvaluate();
  const [feedbackState, setFeedbackState] = useState(feedbackType || UNRATED);
  useEffect(() => setFeedbackState(feedbackType || UNRATED), [feedbackType]);
  // Absent until the first dislike: a hundred bubbles need no hundred sheets.
  const [isVisible, setIsVisible] = useState<boolean>();

  function judge(type: number, reasons?: Reasons) {
    setFeedbackState(type);
    // Without an id the screen would mark whichever other item has none.
    if (messageId) handleFeedBack?.(messageId, type);
    rate({ messageId, sessionId, feedbackType: type, ...reasons });
  }

  const actions: AnswerActions = {
    handleZan() {
      report('good');
      judge(GOOD);
      onEvaluateInit(EvaluateType.CommentLike);
    },
    handleCai() {
      report('bad');
      setIsVisible(true);
    },
    handleCover() {
      report('cover');
      void copyAndSay(textOf(content));
    },
  };
  const handleSubmitFeedback = (reasons: Reasons) => judge(BAD, reasons);

  return {
    feedbackState,
    actions,
    sheet: isVisible !== undefined && { isVisible, setIsVisible, onSubmit: handleSubmitFeedback },
  };
}
