import { useEffect, useState } from 'react';
import type { Id } from '#/api/calls';
import { type EvaluateTagList, queryMasterEvaluateTagList } from '#/api/counsellors';
import { checkTextNewV2 } from '#/api/moderation';
import { evaluateQuestion } from '#/api/questions';
import { rememberUser } from '#/session/user';
import { hideLoading, showLoading } from '#/shell/loading';
import { showToast } from '#/shell/toast';
import { useClosePage } from '#/ui/hooks/useClosePage';

const LEAVE_AFTER = 2000;

/** From four stars up other tags are offered. */
const isGood = (rating: number) => rating >= 4;

/** For calls that got no reply: they have told the user so. */
const ignore = () => {};

/** What the customer enters about one answer, and its way to the server. */
export function useEvaluation(questionId: Id) {
  const closePage = useClosePage();
  const [rating, setRating] = useState(5);
  const [tagLists, setTagLists] = useState<Partial<EvaluateTagList>>({});
  const [tags, setTags] = useState<string[]>([]);
  const [reason, setReason] = useState('');
  const [isAnonymous, setIsAnonymous] = useState(false);
  const [isSent, setIsSent] = useState(false);

  useEffect(() => {
    queryMasterEvaluateTagList().then(({ content }) => setTagLists(content ?? {}), ignore);
  }, []);

  useEffect(() => {
    if (!isSent) return;
    const timer = setTimeout(closePage, LEAVE_AFTER);
    return () => clearTimeout(timer);
  }, [isSent]);

  function handleRatingChange(next: number) {
    if (isGood(next) !== isGood(rating)) setTags([]);
    setRating(next);
  }

  const toggleTag = (tag: string) =>
    setTags((chosen) =>
      chosen.includes(tag) ? chosen.filter((t) => t !== tag) : [...chosen, tag],
    );

  async function send() {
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
    if (!content) return showToast(errorMsg || '评价失败');
    setIsSent(true);
    showToast('评价成功');
  }

  async function handleSubmit() {
    if (isSent) return;
    if (rating <= 0) return showToast('请对本次服务进行评价');
    showLoading();
    await send().catch(ignore);
    hideLoading();
  }

  const { moreThanFourTages, lessThanFourTages } = tagLists;
  const offered = isGood(rating) ? moreThanFourTages : moreThanFourTages && lessThanFourTages;
  return {
    offeredTags: offered ?? [],
    tags,
    reason,
    isAnonymous,
    handleRatingChange,
    toggleTag,
    setReason,
    setIsAnonymous,
    handleSubmit,
  };
}
