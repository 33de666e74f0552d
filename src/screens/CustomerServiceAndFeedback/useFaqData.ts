import { useReducer, useRef, useState } from 'react';
import { type FaqCategory, type FaqQuestion, queryFaq, queryFaqOfType } from '#/api/help';
import { whileLoading } from '#/shell/whileLoading';
import { useAskingEffect } from '#/ui/hooks/useAskingEffect';

export function useFaqData() {
  const [faqData, setFaqData] = useState<FaqCategory[]>([]);
  const [faqList, setFaqList] = useState<FaqQuestion[]>([]);
  const [activeType, setActiveType] = useState(0);
  const [hasFailed, setHasFailed] = useState(false);
  const [tries, tryAgain] = useReducer((count: number) => count + 1, 0);
  const active = useRef(0);

  async function activeIdxChange(questionType: number) {
    if (questionType === active.current) return;
    active.current = questionType;
    setActiveType(questionType);
    // The client has told the user, and the list on show stays.
    const reply = await queryFaqOfType(questionType).catch(() => undefined);
    if (reply?.success && active.current === questionType) setFaqList(reply.content ?? []);
  }

  useAskingEffect(
    (isCurrent) => {
      setHasFailed(false);
      void whileLoading(queryFaq()).then((reply) => {
        if (!isCurrent()) return;
        if (!reply?.success) return setHasFailed(true);
        const [first] = reply.content ?? [];
        setFaqData(reply.content ?? []);
        setFaqList(first?.faqQuestions ?? []);
        if (first) void activeIdxChange(first.questionType);
      });
    },
    [tries],
  );

  return { faqData, faqList, activeType, activeIdxChange, retry: hasFailed ? tryAgain : undefined };
}
