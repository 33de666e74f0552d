import { useEffect, useReducer, useState } from 'react';
import type { Id } from '#/api/calls';
import { getLovePortrait, type LovePortraitReport } from '#/api/lovePortrait';
import { Portrait_Type, type PortraitTag } from '#/features/reports/lovePortrait/codes';
import { showToast } from '#/shell/toast';
import { settleTags } from './tags';

/** The server writes the texts first and then paints. */
export enum ReportStatus {
  NOT_STARTED = 1,
  IN_PROGRESS = 2,
  TEXT_GENERATED = 3,
  ALL_COMPLETED = 4,
  /** Ended without a picture. */
  FAILED = 5,
}

const INTERVAL = 3000;
const ended = [ReportStatus.ALL_COMPLETED, ReportStatus.FAILED];
const written = [ReportStatus.TEXT_GENERATED, ...ended];

/** What the first reply with texts brings; later ones do not change it. */
interface Texts {
  tags: PortraitTag[];
  constellations: NonNullable<LovePortraitReport['constellationList']>;
  contentList: NonNullable<LovePortraitReport['contentList']>;
  archiveInfo: { nickname: string; profileAvatar: string };
}

const textsOf = (report: LovePortraitReport, tags: PortraitTag[]): Texts => ({
  tags,
  constellations: report.constellationList ?? [],
  contentList: report.contentList ?? [],
  archiveInfo: { nickname: report.nickname ?? '', profileAvatar: report.profileAvatar ?? '' },
});

const noTexts = textsOf({}, []);

function stateOf(image?: string | null) {
  if (image === null) return Portrait_Type.Failed;
  return image === undefined ? Portrait_Type.Load : Portrait_Type.Unload;
}

export type ReportDetail = ReturnType<typeof useReportDetail>;

/** Asks for one report until it is finished. Another report needs a component of its own. */
export function useReportDetail({ reportId }: { reportId: Id }) {
  const [texts, setTexts] = useState(noTexts);
  const [score, setScore] = useState(0);
  /** Missing until the portrait is finished; null: it could not be painted. */
  const [image, setImage] = useState<string | null>();
  const [hasFailed, setHasFailed] = useState(false);
  const [tries, tryAgain] = useReducer((count: number) => count + 1, 0);

  useEffect(() => {
    let latest = 0;
    setHasFailed(false);
    setImage(undefined);
    let isFirstLoad = true;

    function take(report: LovePortraitReport) {
      const status = report.reportStatus ?? ReportStatus.IN_PROGRESS;
      setScore(report.tacitUnderstanding ?? 0);
      if (isFirstLoad && written.includes(status)) {
        isFirstLoad = false;
        setTexts(textsOf(report, settleTags(reportId, report)));
      }
      if (!ended.includes(status)) return;
      setImage(report.image || null);
      stop();
    }

    async function ask() {
      const call = ++latest;
      const reply = await getLovePortrait(reportId).catch(() => undefined);
      if (call !== latest) return;
      if (!reply) {
        showToast('报告详情获取失败，请稍后重试');
        setHasFailed(true);
        stop();
      } else if (reply.errorMsg) showToast(reply.errorMsg);
      else take(reply.content ?? {});
    }

    function stop() {
      clearInterval(timer);
      latest += 1;
    }

    const timer = setInterval(ask, INTERVAL);
    void ask();
    return stop;
  }, [reportId, tries]);

  return {
    ...texts,
    loading: texts === noTexts,
    /** Asks on after a failure, which has ended the asking. */
    retry: hasFailed || image === null ? tryAgain : undefined,
    userImageState: stateOf(image),
    userImage: image ?? '',
    score,
  };
}
