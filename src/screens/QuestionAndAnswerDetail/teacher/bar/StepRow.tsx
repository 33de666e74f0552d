/*
 * Shows the current step by its number and title, and asks `judgeStep` for the one before or
 * after.
 */
import { useRef } from 'react';
import type { AnswerStepConfig } from '#/api/questionRecords';
import { Text } from '#/ui/Text';
import { BarRow, TextAction } from './BarRow';

interface Props {
  currentStep: number;
  stepContent: AnswerStepConfig[];
  judgeStep: (step: number) => void;
}

/** After a press that passed, both buttons rest for so many milliseconds. */
const REST = 300;

export function StepRow({ currentStep, stepContent, judgeStep }: Props) {
  const lastPress = useRef(0);

  function go(by: number) {
    // After a press at 1000 ms, one at 1299 is ignored and does not prolong the rest; one at 1300
    // passes.
    if (Date.now() - lastPress.current < REST) return;
    lastPress.current = Date.now();
    judgeStep(currentStep + by);
  }

  // Indexes start at 0: of three steps, index 2 is the last.
  const hasNext = currentStep < stepContent.length - 1;
  return (
    <BarRow
      left={currentStep > 0 && <TextAction title="上一步" tone="second" onPress={() => go(-1)} />}
      right={hasNext && <TextAction title="下一步" tone="action" onPress={() => go(1)} />}
    >
      <Text bold numberOfLines={1}>
        {`第${currentStep + 1}步：${stepContent[currentStep]?.title ?? ''}`}
      </Text>
    </BarRow>
  );
}
