import { useEffect, useState } from 'react';
import { type QuestionGuide, queryRecommendQuestion } from '#/api/questions';
import { reportBuryingPoint } from '#/shell/owners';

/** What to ask with a tool. Until its guide has come, the one before stays. */
export function useGuide(tool: number, chooseEvent: string) {
  const [guide, setGuide] = useState<QuestionGuide>({});
  useEffect(() => {
    if (tool < 0) return;
    let isCurrent = true;
    queryRecommendQuestion({ consultType: tool }).then(
      ({ content }) => isCurrent && content && setGuide(content),
      // The request has told the user, who can ask without a guide.
      () => {},
    );
    reportBuryingPoint(chooseEvent, { tool_name: tool });
    return () => {
      isCurrent = false;
    };
  }, [tool]);
  return guide;
}
