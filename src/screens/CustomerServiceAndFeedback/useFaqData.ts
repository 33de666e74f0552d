/*
 * Loads the FAQ categories and keeps the questions of the chosen one. The first load shows the
 * first category's own questions and then asks for that type again; later choices take the same
 * path.
 */
import { useRef, useState } from 'react';
import { type FaqQuestion, queryFaq, queryFaqOfType } from '#/api/help';
import { useLoaded } from '#/ui/hooks/useLoaded';
import { useLoadingOverlay } from '#/ui/hooks/useLoadingOverlay';

export function useFaqData() {
  const [faqList, setFaqList] = useState<FaqQuestion[]>([]);
  const [activeType, setActiveType] = useState(0);
  // Mirrors `activeType`, because code that resumes after an await would see only the state of its
  // old render.
  const active = useRef(0);

  async function activeIdxChange(questionType: number) {
    if (questionType === active.current) return;
    active.current = questionType;
    setActiveType(questionType);
    // The client has told the user, and the list on show stays.
    const reply = await queryFaqOfType(questionType).catch(() => undefined);
    // When type 2 is chosen and then 3, a late reply for 2 no longer matches and is dropped.
    if (reply?.success && active.current === questionType) setFaqList(reply.content ?? []);
  }

  const { content, hasFailed, load } = useLoaded(queryFaq, {
    take(categories) {
      // With no categories the list is emptied and nothing more is asked.
      const [first] = categories ?? [];
      setFaqList(first?.faqQuestions ?? []);
      if (first) void activeIdxChange(first.questionType);
    },
  });
  useLoadingOverlay(content === undefined && !hasFailed);

  return {
    faqData: content ?? [],
    faqList,
    activeType,
    activeIdxChange,
    retry: hasFailed ? load : undefined,
  };
}
