import { type SetStateAction, useEffect, useMemo, useRef, useState } from 'react';
import { getStepConfig, queryQuestionRecord, setQuestionStep } from '#/api/answering';
import type { Id } from '#/api/calls';
import type { AnswerStepConfig, QuestionRecord } from '#/api/questionRecords';
import { QUESTION_STATUS } from '#/api/questionRecords';
import { askAnew } from '#/lib/askAnew';
import { useAskingEffect } from '#/ui/hooks/useAskingEffect';
import { useSteady } from '#/ui/hooks/useSteady';
import {
  isCounsellor,
  type PreparedTurn,
  prepareTurns,
  questionDataOf,
  readToolInfo,
  type ToolInfo,
} from './record';

const STEPS = 6;
const { COMPLETED, FOLLOW_UP_COMPLETED, CANCELLED, IN_SERVICE, FOLLOW_UP_PENDING } =
  QUESTION_STATUS;
const closed: number[] = [COMPLETED, FOLLOW_UP_COMPLETED, CANCELLED];
const inService: number[] = [IN_SERVICE, FOLLOW_UP_PENDING];

/** For calls that got no reply: they have told the user so, and all stays as it was. */
const ignore = () => undefined;

/** What the pages read of a record; before the first one the question counts as completed. */
function factsOf(record?: QuestionRecord) {
  const questionStatus: number = record?.status ?? COMPLETED;
  const counsellor = record?.contents?.findLast((turn) => isCounsellor(turn?.userInfo));
  return {
    questionData: questionDataOf(record ?? {}),
    consultType: record?.consultType ?? 0,
    questionStatus,
    isService: inService.includes(questionStatus),
    hideSubmitBtn: closed.includes(questionStatus),
    disabledSubmit: !record?.contents?.length,
    numberOfPeopleAnswer:
      typeof record?.numberOfPeopleAnswer === 'number' ? record.numberOfPeopleAnswer : 0,
    questionUserInfo: {
      remainingProcessingTime: record?.remainingProcessingTime ?? ('' as const),
      avatar: record?.userInfo?.avatar ?? '',
      nickname: record?.userInfo?.nickname ?? '',
    },
    consultantInfo: {
      consultantAvatar: counsellor?.userInfo?.avatar,
      consultantName: counsellor?.userInfo?.nickname,
      counselorUserId: counsellor?.userInfo?.userId,
      notice: counsellor?.notice,
    },
  };
}

/**
 * One question with its conversation in a row, as its counsellor and the evaluation ask for it.
 * The clips' registry is not its business: bubbles enter and leave that by themselves, and those of
 * a page below must go on working.
 */
export function useQuestionDetail({ path, questionId }: { path: string; questionId: Id }) {
  const [record, setRecord] = useState<QuestionRecord>();
  const [toolInfo, setToolInfo] = useState<ToolInfo>({});
  const [chatList, setTurns] = useState<PreparedTurn[]>([]);
  const [emptyTip, setEmptyTip] = useState<string>();
  const [hasFailed, setFailed] = useState(false);
  const [haveStepsFailed, setStepsFailed] = useState(false);
  const [stepContent, setStepContent] = useState<AnswerStepConfig[]>([]);
  const [currentStep, setCurrentStep] = useState(0);
  const seen = useRef({ hasReply: false, toolParam: '', edits: 0 }).current;
  const reload = useRef(async () => {});

  function take(content?: QuestionRecord | null, errorMsg?: string | null) {
    const isFirst = !seen.hasReply;
    seen.hasReply = true;
    if (!content) return setEmptyTip(errorMsg ?? '');
    if (isFirst) setCurrentStep(Math.min(STEPS, Math.max(1, content.step || 1)) - 1);
    setRecord(content);
    setTurns(prepareTurns(content.contents));

    // Equal tools stay the same object, so that no chart is drawn again after each saved item.
    const toolParam = content.toolParam ?? '';
    const tools = toolParam === seen.toolParam ? undefined : readToolInfo(toolParam);
    seen.toolParam = toolParam;
    if (tools) setToolInfo(tools);
  }

  async function loadSteps() {
    const reply = await getStepConfig().catch(ignore);
    setStepsFailed(!reply?.content);
    setStepContent(reply?.content ?? []);
  }
  useEffect(() => void loadSteps(), []);

  useAskingEffect(
    (isCurrent) => {
      async function load(): Promise<void> {
        if (!isCurrent()) return;
        const { edits } = seen;
        const reply = await queryQuestionRecord(path, questionId).catch(ignore);
        if (!isCurrent()) return;
        setFailed(!reply);
        if (!reply) return;
        // An item was deleted meanwhile, and this reply may still hold it.
        if (edits !== seen.edits) return load();
        take(reply.content, reply.errorMsg);
      }
      reload.current = askAnew(load);
      void reload.current();
    },
    [path, questionId],
  );

  const actions = useSteady({
    /** Never joins a load that began earlier, and never fails. */
    fetchDetail() {
      // Without the steps nothing can be answered, so a failed start is made up for.
      if (!stepContent.length) void loadSteps();
      return reload.current();
    },
    /** Tells the server; `index` counts from 0. */
    setStep(index: number) {
      setQuestionStep(questionId, index + 1).catch(ignore);
    },
    setChatList(turns: SetStateAction<PreparedTurn[]>) {
      seen.edits += 1;
      setTurns(turns);
    },
  });

  return {
    ...useMemo(() => factsOf(record), [record]),
    toolInfo,
    chatList,
    isEmpty: emptyTip !== undefined,
    emptyTip: emptyTip ?? '',
    /** The last load got no reply. */
    hasFailed,
    /** Without the steps no answer can be shown either. */
    haveStepsFailed,
    stepContent,
    currentStep,
    setCurrentStep,
    ...actions,
  };
}

export type QuestionDetailState = ReturnType<typeof useQuestionDetail>;
