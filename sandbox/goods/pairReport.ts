/*
 * Sells one of the reports that the buyer already has, found by the order's `compositeDetailId`.
 * `saleRefusal` judges it before the sale and again at delivery, where the payment either marks
 * the report paid or is booked as a refund.
 */
import type { Person } from '../server/state';
import { ABOUT_TWO, markPaid, saleRefusal } from '../world/boughtReports';
import { book } from '../world/ledger';
import type { Goods, Shelf } from './goods';

/**
 * `Number` lets the id arrive as text. An undefined id becomes NaN, which equals nothing, so no
 * report is found.
 */
export const pairReportOf = ({ reports }: Person, id: unknown) =>
  reports.find(({ compositeDetailId }) => compositeDetailId === Number(id));

export const pairReportGoods: Goods = {
  skuId: 20_005,
  title: '缘分报告',
  price: 9.9,
  basePrice: 1990,
  choosePayType: '1',
  supportPayTypes: ['1', '2', '4'],
  refusal: (buyer, wish) => saleRefusal(pairReportOf(buyer, wish.compositeDetailId), ABOUT_TWO),
  deliver({ buyer, order }) {
    const report = pairReportOf(buyer, order.extraParams.compositeDetailId);
    // A payment service may report long after the order, when another one has paid for it.
    if (!report || saleRefusal(report, ABOUT_TWO)) book(buyer, '缘分报告退款', order.price);
    else markPaid(buyer, report);
  },
};

export const pairReports: Shelf = { goods: [pairReportGoods] };
