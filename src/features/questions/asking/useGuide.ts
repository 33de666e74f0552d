import { useState } from 'react';
import { reportBuryingPoint } from '#/analytics';
import { type QuestionGuide, queryRecommendQuestion } from '#/api/questions';
import { useAskingEffect } from '#/ui/hooks/useAskingEffect';

/** What to ask with a tool. Until its guide has come, the one before stays. */
export function useGuide(tool: number, chooseEvent: string) {
  const [guide, setGuide] = useState<QuestionGuide>({});
  useAskingEffect(
    (isCurrent) => {
      if (tool < 0) return;
      queryRecommendQuestion({ consultType: tool }).then(
        ({ content }) => isCurrent() && content && setGuide(content),
        // The request has told the user, who can ask without a guide.
        () => {},
      );
      reportBuryingPoint(chooseEvent, { tool_name: tool });
    },
    [tool],
  );
  return guide;
}
