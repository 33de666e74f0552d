import { type Area, get, post, refuse } from '../area';
import {
  ABOUT_TWO,
  type BoughtReport,
  boughtBy,
  isBought,
  isWritten,
  removeReport,
  WRITING_TIME,
} from '../boughtReports';
import { writeNotice } from '../chats/notices';
import { pairReportGoods, pairReportOf } from '../goods/pairReport';
import { minuteOf } from '../ledger';
import { pairReport } from '../readings/pairReport';
import { beside, type Person, type State } from '../state';
import { listed } from './orders';
import { selected } from './profiles';

const READERS = 11_500;

function ownReport(person: Person, id: unknown) {
  const report = pairReportOf(person, id);
  return report?.reportType === ABOUT_TWO && isBought(report)
    ? report
    : refuse('报告不存在或已删除');
}

/** By the id of the report whose buyer waits for word. */
const promised = beside(() => new Map<number, NodeJS.Timeout>());

function promiseNotice(state: State, person: Person, report: BoughtReport) {
  const { compositeDetailId, profiles, paidAt } = report;
  if (promised(state).has(compositeDetailId)) return;
  const send = () => {
    if (!pairReportOf(person, compositeDetailId)) return;
    writeNotice(state, person, 'system_notice', {
      title: '报告已生成',
      content: `${profiles.map(({ nickname }) => nickname).join('和')}的缘分报告写好了，快来看看吧`,
      jumpUrl: 'cglumiAction://jump?url=PurchaseHistory',
    });
  };
  promised(state).set(
    compositeDetailId,
    setTimeout(send, Math.max(0, paidAt + WRITING_TIME - Date.now())),
  );
}

export const compositeReport: Area = {
  start: (state) => () => {
    for (const timer of promised(state).values()) clearTimeout(timer);
    promised(state).clear();
  },
  routes: [
    get('/astrolabe/homePage', (call) => ({
      goodsDetailVO: listed(call, [pairReportGoods]).goodsDetailList?.[0],
      userCount: READERS,
    })),
    post('/astrolabe/composite/detail', ({ person, body }) => {
      const report = ownReport(person, body.compositeDetailId);
      return {
        compositeReport: isWritten(report) ? pairReport(report.profiles) : '',
        defaultCompositeProfileList: report.profiles.map(selected),
      };
    }),
    get('/astrolabe/composite/reportCreateFinishNotice', ({ state, person, query }) => {
      promiseNotice(state, person, ownReport(person, query.compositeDetailId));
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
