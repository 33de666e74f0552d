import { useEffect, useRef, useState } from 'react';
import type { Id } from '#/api/calls';
import { queryReportContent, type ReportPurchaseInfo, reportDetail } from '#/api/reports';
import { BuyState, ReportState } from '#/features/reports/reportTypes';
import { showToast } from '#/shell/toast';
import { useAppSelector } from '#/store';
import { useIsMounted } from '#/ui/hooks/useIsMounted';
import { useSteady } from '#/ui/hooks/useSteady';

const POLL_PAUSE = 5000;

interface Purchase {
  record: ReportPurchaseInfo;
  /** Whom it was asked for. */
  profileId?: Id;
  buyState: number;
  reportState: number;
}

/** Asks until the report is written. Gives back what ends it. */
function poll(uuid: string, onReady: () => void) {
  let isEnded = false;
  let timer: ReturnType<typeof setTimeout>;
  async function ask() {
    // The next one follows a lost one too.
    const reply = await queryReportContent({ uuid }).catch(() => undefined);
    if (isEnded) return;
    if (reply?.content) onReady();
    else timer = setTimeout(ask, POLL_PAUSE);
  }
  void ask();
  return () => {
    isEnded = true;
    clearTimeout(timer);
  };
}

/** The report of one type and year about the chosen profile: on sale, being written or ready. */
export function usePurchase(reportType: number, year: number) {
  const singleUser = useAppSelector(({ profiles }) => profiles.singleUser);
  const chosenId = singleUser[0]?.profileId;
  const [purchase, setPurchase] = useState<Purchase>();
  const [hasFailed, setHasFailed] = useState(false);
  const [wantsSheet, setWantsSheet] = useState(false);
  const page = useRef({
    loads: 0,
    stopPoll() {},
    /** The `uuid` on screen; none once the page has gone. */
    shown: undefined as string | null | undefined,
    /** A reply that left the server before the payment would sell these again. */
    paid: new Set<unknown>(),
    /** The sheet opens when this profile's record has come and is on sale. */
    buysFor: undefined as Id | undefined,
  }).current;

  const change = (fields: Partial<Purchase>) => setPurchase((now) => now && { ...now, ...fields });

  function awaitContent(uuid: string) {
    page.stopPoll();
    page.stopPoll = poll(uuid, () => change({ reportState: ReportState.READY }));
  }

  async function load(profileId: Id | undefined) {
    const mine = ++page.loads;
    page.stopPoll();
    setHasFailed(false);
    const reply = await reportDetail({ reportType, year, profileId }).catch(() => undefined);
    if (mine !== page.loads) return;
    const isAwaited = page.buysFor !== undefined && page.buysFor === profileId;
    page.buysFor = undefined;
    if (!reply?.success) {
      setHasFailed(true);
      return showToast('获取报告失败，请稍后再试');
    }

    // A payment that ended meanwhile began to wait for the report that now leaves the screen.
    page.stopPoll();
    const record = reply.content ?? {};
    const isPaid = page.paid.has(record.uuid);
    const buyState = isPaid ? BuyState.BOUGHT : (record.buyState ?? BuyState.NOT_BOUGHT);
    const reportState = record.reportState ?? ReportState.GENERATING;
    // A sheet that was opened for another report must not come back for this one.
    if (isAwaited || record.uuid !== page.shown) setWantsSheet(isAwaited);
    page.shown = record.uuid;
    setPurchase({ record, profileId, buyState, reportState });
    if (buyState === BuyState.BOUGHT && reportState === ReportState.GENERATING)
      awaitContent(record.uuid ?? '');
  }

  useEffect(() => void load(chosenId), [singleUser]);
  const isOpen = useIsMounted();
  /** Also for a payment that began long ago. */
  const { reload } = useSteady({ reload: () => void (isOpen() && load(chosenId)) });
  useEffect(
    () => () => {
      page.loads++;
      page.shown = undefined;
      page.stopPoll();
    },
    [],
  );

  /** After a failed or slow load, what is on screen is about somebody else. */
  const isAboutChosen = purchase !== undefined && purchase.profileId === chosenId;
  return {
    purchase,
    hasFailed,
    isAboutChosen,
    load,
    reload,
    loadAndSell(profileId: Id | undefined) {
      page.buysFor = profileId;
      return load(profileId);
    },
    isSheetShown: wantsSheet && isAboutChosen && purchase.buyState === BuyState.NOT_BOUGHT,
    showSheet: setWantsSheet,
    /** Whether the server has a payment for the report on screen. */
    async findBought() {
      const { record, profileId } = purchase ?? {};
      const { success, content } = await reportDetail({ reportType, year, profileId });
      if (!success) throw new Error('The reports bought so far are unknown');
      return content?.uuid === record?.uuid && content?.buyState === BuyState.BOUGHT;
    },
    markPaid(uuid: string) {
      page.paid.add(uuid);
      if (uuid !== page.shown) return;
      setWantsSheet(false);
      change({ buyState: BuyState.BOUGHT });
      awaitContent(uuid);
    },
  };
}
