/*
 * Reports each tool that gets selected and loads its guide. An id below 0 is neither reported nor
 * looked up, and without content the result is an empty guide.
 */
import { useEffect } from 'react';
import { reportBuryingPoint } from '#/analytics';
import { type QuestionGuide, queryRecommendQuestion } from '#/api/questions';
import { useContent } from '#/ui/hooks/useContent';

/** What to ask with a tool. */
export function useGuide(tool: number, chooseEvent: string): QuestionGuide {
  const hasTool = tool >= 0;
  useEffect(() => {
    if (hasTool) reportBuryingPoint(chooseEvent, { tool_name: tool });
  }, [tool]);
  const ask = async () => (hasTool ? queryRecommendQuestion({ consultType: tool }) : {});
  return useContent<QuestionGuide>(ask, [tool]) ?? {};
}
