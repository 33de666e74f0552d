import { exams } from '../data/exams';
import type { Person } from '../server/state';
import { book } from '../world/ledger';
import type { Goods, Shelf } from './goods';

export const examSku = (packageId: number) => 41_000 + packageId;

/** A test is taken for nothing; what has a price is its result. */
function resultOf({ packageId, examName, price }: (typeof exams)[number]): Goods {
  function refusal({ testResults }: Person) {
    const result = testResults[packageId];
    if (!result) return '请先完成测试';
    return result.isPaid ? '该测试已购买，无需重复支付' : undefined;
  }
  return {
    skuId: examSku(packageId),
    title: `心理测试：${examName}`,
    price,
    supportPayTypes: ['1', '2', '4'],
    refusal,
    deliver({ buyer, order }) {
      // A payment service may report long after the order, when another one has paid for it.
      if (refusal(buyer)) book(buyer, '心理测试退款', order.price);
      else buyer.testResults[packageId]!.isPaid = true;
    },
  };
}

export const examResults: Shelf = { goods: exams.filter(({ price }) => price).map(resultOf) };
