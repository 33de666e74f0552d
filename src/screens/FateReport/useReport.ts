import { useEffect, useState } from 'react';
import { type CompositeReport, getCompositeDetail } from '#/api/reports';
import { useClosePage } from '#/ui/hooks/useClosePage';

const INTERVAL = 5000;
const MOST_POLLS = 21;

/** The report, as soon as the server has written it; after nearly two minutes the page gives up. */
export function useReport(compositeDetailId: number) {
  const closePage = useClosePage();
  const [report, setReport] = useState<CompositeReport>();

  useEffect(() => {
    // A link may ask the open page for another report.
    setReport(undefined);
    let polls = 0;
    let timer: ReturnType<typeof setInterval> | undefined;
    let isOver = false;
    const end = () => {
      isOver = true;
      clearInterval(timer);
    };

    async function ask() {
      // Whether it failed or is not written yet: the next one asks again.
      const reply = await getCompositeDetail(compositeDetailId).catch(() => undefined);
      if (isOver || !reply?.content?.compositeReport) return;
      end();
      setReport(reply.content);
    }
    function poll() {
      polls += 1;
      if (polls <= MOST_POLLS) return void ask();
      end();
      closePage();
    }

    void ask().then(() => {
      if (!isOver) timer = setInterval(poll, INTERVAL);
    });
    return end;
  }, [compositeDetailId]);

  return report;
}
