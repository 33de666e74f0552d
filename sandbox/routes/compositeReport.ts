/*
 * Serves the reports about two people: the offer, the text, the notice that it is finished, the
 * history and the removal. Handlers that are given the id of a report fetch it through
 * `ownReport`, so they work only on a bought report about two from this person's own. The history
 * selects the same type from the bought reports.
 */
import { pairReportGoods, pairReportOf } from '../goods/pairReport';
import { pairReport } from '../readings/pairReport';
import { type Area, get, post, refuse } from '../server/area';
import type { Person } from '../server/state';
import { ABOUT_TWO, boughtBy, isBought, isWritten, removeReport } from '../world/boughtReports';
import { minuteOf } from '../world/ledger';
import { promiseNotice } from '../world/reportNotices';
import { listed } from './orders';
import { selected } from './profiles';

/**
 * A fixed figure, which purchases do not raise.
 */
const READERS = 11_500;

function ownReport(person: Person, id: unknown) {
  const report = pairReportOf(person, id);
  // A report that is not found gives undefined here, which differs from `ABOUT_TWO`. So a missing
  // report, one of another type and one not yet bought all end in the same refusal.
  return report?.reportType === ABOUT_TWO && isBought(report)
    ? report
    : refuse('报告不存在或已删除');
}

export const compositeReport: Area = {
  routes: [
    get('/astrolabe/homePage', (call) => ({
      goodsDetailVO: listed(call, [pairReportGoods]).goodsDetailList?.[0],
      userCount: READERS,
    })),
    post('/astrolabe/composite/detail', ({ person, body }) => {
      const report = ownReport(person, body.compositeDetailId);
      // A report can be bought before it is written. Its text is then empty, while the profiles
      // are already shown.
      return {
        compositeReport: isWritten(report) ? pairReport(report.profiles) : '',
        defaultCompositeProfileList: report.profiles.map(selected),
      };
    }),
    get('/astrolabe/composite/reportCreateFinishNotice', ({ state, person, query }) => {
      const report = ownReport(person, query.compositeDetailId);
      // The nicknames are joined when the notice is promised, so profiles named A and B give a
      // text that begins with "A和B的缘分报告".
      promiseNotice(state, person, report, {
        content: `${report.profiles.map(({ nickname }) => nickname).join('和')}的缘分报告写好了，快来看看吧`,
        jumpUrl: 'cglumiAction://jump?url=PurchaseHistory',
      });
      return true;
    }),
    get('/astrolabe/composite/history', ({ person }) => ({
      compositeList: boughtBy(person)
        .filter(({ reportType }) => reportType === ABOUT_TWO)
        .map(({ compositeDetailId, profiles, paidAt }) => ({
          compositeDetailId,
          defaultCompositeProfileList: profiles.map(selected),
          reportTime: minuteOf(paidAt),
        })),
    })),
    get('/astrolabe/composite/del', ({ person, query }) => {
      const report = ownReport(person, query.compositeDetailId);
      removeReport(person, report);
      return { compositeDetailId: report.compositeDetailId };
    }),
  ],
};
