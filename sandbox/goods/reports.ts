/*
 * Makes one of the goods from each report kind, to pay for a report that is already among the
 * buyer's and is named by the order's `uuid`. The same `refusal` decides before the sale and at
 * delivery. A report that passes is marked paid and its notice promised; otherwise the price is
 * booked as a refund.
 */
import { type ReportKind, reportKinds, titleOf } from '../data/reportKinds';
import type { Person } from '../server/state';
import { birthOfProfile } from '../sky/birth';
import { markPaid, saleRefusal } from '../world/boughtReports';
import { book } from '../world/ledger';
import { pageLink } from '../world/links';
import { promiseNotice } from '../world/reportNotices';
import type { Goods, Shelf } from './goods';

export const reportOf = ({ reports }: Person, uuid: unknown) =>
  reports.find((report) => report.uuid === uuid);

export function reportGoods(kind: ReportKind): Goods {
  const refusal: NonNullable<Goods['refusal']> = (buyer, { uuid }) => {
    const report = reportOf(buyer, uuid);
    // The birth is read from the buyer's present profile, not from the report's own, so a date
    // filled in since then counts and a removed profile refuses the sale.
    const profile = buyer.profiles.find(({ id }) => id === report?.profiles[0]?.id);
    const isReadable = profile && birthOfProfile(profile);
    return (
      saleRefusal(report, kind.reportType) ?? (isReadable ? undefined : '请先完善档案的出生日期')
    );
  };
  // `kind.price` is in hundredths, so 1990 would be sold at 19.9, while `basePrice` stays in
  // hundredths. The `skuId` is unique only as long as no two kinds share a `reportType`.
  return {
    skuId: 40_000 + kind.reportType,
    title: kind.name,
    price: kind.price / 100,
    basePrice: kind.basePrice,
    choosePayType: '1',
    supportPayTypes: ['1', '2', '4'],
    refusal,
    deliver({ state, buyer, order: { extraParams, price } }) {
      const report = reportOf(buyer, extraParams.uuid);
      // A payment service may report long after the order, when another one has paid for it.
      if (!report || refusal(buyer, extraParams, state))
        return book(buyer, `${kind.name}退款`, price);
      promiseNotice(state, buyer, markPaid(buyer, report), {
        content: `${report.profiles[0]?.nickname}的${titleOf(kind, report.year)}写好了，快来看看吧`,
        jumpUrl: pageLink('RecommendReport'),
      });
    },
  };
}

export const reports: Shelf = { goods: reportKinds.map(reportGoods) };
