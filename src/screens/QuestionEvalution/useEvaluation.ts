/*
 * Holds the entry for one question and sends it in two steps: the text goes through a moderation
 * check, then the rating is posted with the text that the check returned. `isSent` governs the
 * end: once set, it refuses further submits and starts the timer that closes the page.
 */
import { useEffect, useState } from 'react';
import type { Id } from '#/api/calls';
import { queryMasterEvaluateTagList } from '#/api/counsellors';
import { checkTextNewV2 } from '#/api/moderation';
import { evaluateQuestion } from '#/api/questions';
import { useEvaluationEntry } from '#/features/questions/EvaluationFields';
import { rememberUser } from '#/session/user';
import { hideLoading, showLoading } from '#/shell/loading';
import { showToast } from '#/shell/toast';
import { useClosePage } from '#/ui/hooks/useClosePage';
import { useContent } from '#/ui/hooks/useContent';

/**
 * In milliseconds; the success toast can be read in this time.
 */
const LEAVE_AFTER = 2000;

/** What the customer enters about one answer, and its way to the server. */
export function useEvaluation(questionId: Id) {
  const closePage = useClosePage();
  const { entry, change } = useEvaluationEntry(5);
  const { rating, tags, reason, isAnonymous } = entry;
  const tagList = useContent(queryMasterEvaluateTagList) ?? {};
  const [isSent, setIsSent] = useState(false);

  // The cleanup stops the timer when the user leaves first, so `closePage` is not called for a
  // page that is already gone.
  useEffect(() => {
    if (!isSent) return;
    const timer = setTimeout(closePage, LEAVE_AFTER);
    return () => clearTimeout(timer);
  }, [isSent]);

  async function send() {
    // Taken before the first wait, so that an entry is not posted for another user who has signed
    // in during the check.
    const isSameUser = rememberUser();
    const check = await checkTextNewV2(reason);
    if (!isSameUser()) return;
    if (!check.success) return showToast('内容包含违规词汇，请修改后再提交');
    const { content, errorMsg } = await evaluateQuestion({
      questionId,
      rating,
      comments: check.content ?? '',
      evaluationTags: tags.join(','),
      isAnonymous: isAnonymous ? 1 : 0,
    });
    // The server's own message goes first; `||` also replaces an empty one with the general text.
    if (!content) return showToast(errorMsg || '评价失败');
    setIsSent(true);
    showToast('评价成功');
  }

  async function handleSubmit() {
    if (isSent) return;
    if (rating <= 0) return showToast('请对本次服务进行评价');
    showLoading();
    // Of a call without a reply the client has told the user.
    await send().catch(() => {});
    // Reached after success, refusal and rejection alike, since the catch above turns a rejection
    // into a normal return.
    hideLoading();
  }

  return { entry, change, tagList, handleSubmit };
}
