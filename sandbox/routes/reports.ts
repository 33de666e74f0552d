/*
 * Sells yearly reports and serves the bought ones: routes list what is on sale, describe one
 * report before purchase, deliver its text, and show or delete a person's history. Bought reports
 * belong to the person who paid and carry their own year. The sales list and the purchase page
 * pass the requested year through the same edition rule, so both speak of the same report, while
 * the text and the history use the year stored in it. Whether a report is written or has expired
 * is worked out anew on each request.
 */
import type { ReportHistoryItem, ReportPurchaseInfo, ReportSummary } from '#/api/reports';
import { kindOf, type ReportKind, reportKinds, titleOf } from '../data/reportKinds';
import { reportGoods, reportOf } from '../goods/reports';
import { DAY } from '../readings/transits';
import { yearReport } from '../readings/yearReport';
import { type Area, type Call, get, post, refuse } from '../server/area';
import { birthOfProfile } from '../sky/birth';
import {
  ABOUT_TWO,
  type BoughtReport,
  boughtBy,
  endOf,
  hasExpired,
  isBought,
  isWritten,
  removeReport,
  reportAbout,
} from '../world/boughtReports';
import { minuteOf } from '../world/ledger';
import { who } from '../world/people';
import { dropPromisedNotices } from '../world/reportNotices';
import { listed } from './orders';
import { couples, ownProfile } from './profiles';

/** The year that the application always names when it asks what is on sale. */
const ON_SALE = 2025;

/** What is sold is the year ahead: the running one until the autumn, then the next. */
function editionOf(year: number) {
  // Only a request for the constant year is shifted; another year, such as that of an older
  // report, passes through unchanged.
  if (year !== ON_SALE) return year;
  const inThreeMonths = new Date();
  // Month index 12 rolls over into January, so 30 September (8 + 3 = 11) stays in its year and 1
  // October (9 + 3 = 12) gives the next one. Setting the day to 1 in the same call keeps a 31st
  // from spilling into the month after.
  inThreeMonths.setMonth(inThreeMonths.getMonth() + 3, 1);
  return inThreeMonths.getFullYear();
}

const cover = (name: string) => `/pictures/report/${name}.svg`;

/**
 * Kept apart from `reportKinds` because its title names no year; `onSale` slots it into the list.
 */
const aboutTwo: ReportSummary = {
  id: ABOUT_TWO,
  reportType: ABOUT_TWO,
  picUrl: cover('缘分'),
  title: '缘分深度解读',
  briefInfo: '两个人为什么会这样相处',
  price: 990,
  basePrice: 1990,
  unlockNumber: 11_500,
};

/**
 * A kind with an area adds no badge keys at all, since spreading `false` contributes nothing.
 */
const summaryOf = (kind: ReportKind, year: number): ReportSummary => ({
  id: kind.reportType,
  reportType: kind.reportType,
  picUrl: cover(kind.short),
  ...(!kind.area && { badgeUrl: '/pictures/report-badge/热卖.svg', tagColor: '#E34D59' }),
  title: titleOf(kind, year),
  briefInfo: kind.briefInfo,
  price: kind.price,
  basePrice: kind.basePrice,
  unlockNumber: kind.buyers,
});

/**
 * `toSpliced` works on a copy and puts the report about two people in second place, after the
 * first kind.
 */
const onSale = (year: number) =>
  reportKinds.map((kind) => summaryOf(kind, year)).toSpliced(1, 0, aboutTwo);

/**
 * Without a `profileId` no report is looked up, so both states are 2 and the `uuid` stays empty;
 * price and pictures are still answered. The two states are independent: a report can be bought
 * and not yet written.
 */
function purchaseInformation(call: Call): ReportPurchaseInfo {
  const { state, person, query } = call;
  const kind = kindOf(query.reportType) ?? refuse('报告不存在');
  // Accepts 1900 to 2099 and refuses a missing year too, so the conversion below gets four digits.
  if (!/^(19|20)\d\d$/.test(query.year ?? '')) refuse('年份有误');
  const year = editionOf(Number(query.year));
  const { reportType, price, basePrice } = kind;
  const profiles = query.profileId ? [ownProfile(person, query.profileId)] : undefined;
  const report = profiles && reportAbout(state, person, { reportType, year, profiles });
  // Just one kind of goods is handed in, so the first listed entry is the one for this report.
  const goods = listed(call, [reportGoods(kind)]).goodsDetailList?.[0];
  return {
    buyState: report && isBought(report) ? 1 : 2,
    reportState: report && isWritten(report) ? 1 : 2,
    uuid: report?.uuid ?? '',
    price,
    basePrice,
    skuId: Number(goods?.skuId),
    supportPayTypes: goods?.supportPayTypes,
    choosePayType: goods?.choosePayType,
    reportName: titleOf(kind, year),
    reportBrief: kind.brief,
    topImage: `/pictures/report/head/${reportType}-${year}.svg`,
    topImageHeight: 220,
    topYearText: `${year}年`,
    topReportNameText: kind.name,
    secondPicture: `/pictures/report/contents/${reportType}.svg`,
    secondPictureHeight: 100,
    unlockAvatars: ['woman/小雨', 'man/南风', 'woman/可可'].map(
      (name) => `/pictures/avatar/${name}.svg`,
    ),
    unlockCount: kind.buyers,
  };
}

/** Its web page knows no user: whoever has the `uuid` may read it. */
function content({ state, query }: Call) {
  // Searches the reports of all people, because the request carries no user to start from.
  const report = state.people.flatMap(boughtBy).find(({ uuid }) => uuid === query.uuid);
  const kind = kindOf(report?.reportType);
  if (!report || !kind) return refuse('没有找到这份报告，它可能已被删除。');
  if (hasExpired(report)) refuse('该报告已过期，不支持查看。');
  // Null tells the page that the report exists but is still being written. The checks for a
  // missing and an expired report come first, as those end in a refusal.
  if (!isWritten(report)) return null;
  const profile = report.profiles[0]!;
  return {
    title: titleOf(kind, report.year),
    year: report.year,
    nickname: profile.nickname,
    ...yearReport(birthOfProfile(profile)!, report.year, kind),
  };
}

const written = (time: number) => minuteOf(time).replaceAll('-', '/');

/**
 * A report whose type has no kind is named as the one about two people: for nicknames A and B the
 * title becomes "A和B的缘分报告", while a yearly report has its year's title after the nickname.
 */
function historyItem(report: BoughtReport): ReportHistoryItem {
  const { reportType, year, uuid, compositeDetailId, profiles, paidAt } = report;
  const kind = kindOf(reportType);
  const h5Name = kind ? titleOf(kind, year) : '缘分报告';
  return {
    title: `${profiles.map(({ nickname }) => nickname).join('和')}的${h5Name}`,
    time: written(paidAt),
    endTime: written(endOf(report)),
    reportType,
    reportState: isWritten(report) ? 1 : 2,
    uuid,
    compositeDetailId,
    profileAvatar: profiles.flatMap(({ profileAvatar }) => profileAvatar ?? []),
    h5Name,
  };
}

function firstReports(): BoughtReport[] {
  // A function rather than a value, so each report gets its own clone and a change to one reaches
  // neither the other nor `couples`.
  const profiles = () => structuredClone(couples[who.customer]!.slice(0, 1));
  // This is 1135 days ago; the report below takes its year from that moment instead of from the
  // current edition.
  const longAgo = Date.now() - (3 * 365 + 40) * DAY;
  return [
    {
      reportType: 2,
      year: editionOf(ON_SALE),
      uuid: '5b1f0c2e-7a44-4d19-9c63-2f8e0d6a1b37',
      compositeDetailId: 901,
      profiles: profiles(),
      paidAt: Date.now() - 12 * DAY,
    },
    {
      reportType: 4,
      year: new Date(longAgo).getFullYear(),
      uuid: 'c84d2a90-13be-4f6a-8d27-70e5b9a3c1f4',
      compositeDetailId: 902,
      profiles: profiles(),
      paidAt: longAgo,
    },
  ];
}

export const reports: Area = {
  person: ({ account }) => ({ reports: account === who.customer ? firstReports() : [] }),
  // Starting drops nothing yet: it hands back a function that does so when called.
  start: (state) => () => dropPromisedNotices(state),
  routes: [
    post<{ year: number }>('/annual-report/list', ({ body }) => ({
      reports: onSale(editionOf(body.year)),
    })),
    get('/annual-report/report_purchase_information', purchaseInformation),
    get('/annual-report/detail/query', content),
    get('/annual-report/history', ({ person }) => ({
      reportHistory: boughtBy(person).map(historyItem),
    })),
    get('/annual-report/history/del', ({ person, query }) => {
      // A report that is known but not bought is refused with the same words as a missing one, so
      // only bought reports can be removed here.
      const report = reportOf(person, query.uuid);
      if (!report || !isBought(report)) refuse('报告不存在或已删除');
      removeReport(person, report);
      return true;
    }),
  ],
};
