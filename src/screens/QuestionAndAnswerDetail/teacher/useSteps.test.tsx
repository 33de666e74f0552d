/*
 * Runs `useSteps` inside minimal pages that hand the hook's result out through a variable. The
 * first test answers the order checks by hand to fix their sequence, the second renders again with
 * an emptied answer.
 */
import { useState } from 'react';
import { expect, it, vi } from 'vitest';
import { QUESTION_STATUS } from '#/api/questionRecords';
import type { QuestionDetailState } from '#/features/questions/useQuestionDetail';
import { setUpDrawing, wait } from '#/ui/testing';
import { tell } from './notices';
import { useSteps } from './useSteps';

vi.mock('./notices', () => ({ tell: vi.fn(), tellIncomplete: vi.fn() }));

const render = setUpDrawing();
const chatList = [
  { details: [{ id: 1, content: { contentType: 'text', data: { content: '好的', type: 0 } } }] },
];
/**
 * The two characters of the item above just meet `minWords`, so step 0 is done and step 1 is not.
 * A move onward is therefore judged `counted`, which asks the server once more.
 */
const stepContent = Array(6).fill({ minWords: 2, minSeconds: 9 });

it('takes two taps on a slow line for one move', async () => {
  const checks: ((isOpen: boolean) => void)[] = [];
  const setStep = vi.fn();
  let steps: ReturnType<typeof useSteps>;
  function Page() {
    const [currentStep, setCurrentStep] = useState(0);
    const questionStatus = QUESTION_STATUS.IN_SERVICE;
    const detail = { chatList, stepContent, questionStatus, currentStep, setCurrentStep, setStep };
    steps = useSteps(
      7,
      detail as unknown as QuestionDetailState,
      () => new Promise((answer) => checks.push(answer)),
    );
    return null;
  }
  render(<Page />);

  void steps!.judgeStep(1);
  void steps!.judgeStep(1);
  // The first tap asks a second time before it moves.
  for (const check of [0, 2, 1]) {
    // Check 0 belongs to the first tap and check 1 to the second. Check 2 exists only once check 0
    // is answered, and answering it moves the page before the second tap hears back.
    checks[check]!(true);
    await wait(0);
  }
  expect(setStep.mock.calls).toEqual([[1]]);
  expect(tell).not.toHaveBeenCalled();
});

it('shows nothing of an answer whose last piece is gone', () => {
  let steps: ReturnType<typeof useSteps>;
  function Page({ turns }: { turns: unknown[] }) {
    const questionStatus = QUESTION_STATUS.IN_SERVICE;
    const detail = { chatList: turns, stepContent, questionStatus, currentStep: 0 };
    steps = useSteps(8, detail as unknown as QuestionDetailState, async () => true);
    return null;
  }
  render(<Page turns={chatList} />);
  expect([steps!.newChatList.length, steps!.chatListState[0]]).toEqual([1, true]);
  render(<Page turns={[]} />);
  // With the steps known, progress is worked out from the empty list and not carried over from the
  // render before.
  expect([steps!.newChatList.length, steps!.chatListState[0]]).toEqual([0, false]);
});
