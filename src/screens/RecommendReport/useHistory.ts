import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useRef, useState } from 'react';
import { historyReport, type ReportHistoryItem } from '#/api/reports';
import { askAnew } from '#/lib/askAnew';

/** A reply that is under way may still hold what was just deleted, or lack what was just bought. */
const askForHistory = askAnew(historyReport);

/** The bought reports, asked for whenever the page comes to the front. `onReply` must not change. */
export function useHistory(onReply: () => void) {
  const [history, setHistory] = useState<ReportHistoryItem[]>();
  const [hasFailed, setHasFailed] = useState(false);
  const deletions = useRef(0);
  const reload = useCallback(() => {
    const deletionsBefore = deletions.current;
    setHasFailed(false);
    askForHistory().then(
      ({ content }) => {
        // It would bring back what has been deleted since.
        if (deletions.current !== deletionsBefore) return;
        setHistory(content?.reportHistory ?? []);
        onReply();
      },
      // The user was told, and a list that is shown stays.
      () => setHasFailed(true),
    );
  }, [onReply]);
  useFocusEffect(reload);

  /** At once: a reload that is late or fails must not offer it for reading. */
  function drop({ uuid, compositeDetailId }: ReportHistoryItem) {
    deletions.current++;
    setHistory((all) =>
      all?.filter((item) => item.uuid !== uuid || item.compositeDetailId !== compositeDetailId),
    );
  }
  return { history, hasFailed, reload, drop };
}
