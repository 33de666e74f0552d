import { useState } from 'react';
import { historyReport, type ReportHistoryItem } from '#/api/reports';
import { askAnew } from '#/lib/askAnew';
import { useLoaded } from '#/ui/hooks/useLoaded';
import { useOnReturn } from '#/ui/hooks/useOnReturn';

/** A reply that is under way may still hold what was just deleted, or lack what was just bought. */
const askForHistory = askAnew(historyReport);

/** The bought reports, asked for whenever the page comes to the front. */
export function useHistory(onReply: () => void) {
  const [history, setHistory] = useState<ReportHistoryItem[]>();
  const { hasFailed, load } = useLoaded(askForHistory, {
    take(content) {
      setHistory(content?.reportHistory ?? []);
      onReply();
    },
  });
  useOnReturn(load);

  /** At once: the new list may be late or fail, and must not offer it for reading until then. */
  function drop({ uuid, compositeDetailId }: ReportHistoryItem) {
    setHistory((all) =>
      all?.filter((item) => item.uuid !== uuid || item.compositeDetailId !== compositeDetailId),
    );
    void load();
  }
  return { history, hasFailed, load, drop };
}
