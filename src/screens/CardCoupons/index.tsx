/*
 * Lists the user's coupons in pages of 20 and reloads them when the user comes back to the screen.
 */
import { type CouponRecord, couponListApi } from '#/api/coupons';
import { CardCouponsDetail } from '#/features/coupons/CardCouponsDetail';
import { HistoryList } from '#/ui/HistoryList';
import { useOnReturn } from '#/ui/hooks/useOnReturn';
import { Screen } from '#/ui/Screen';
import { type Page, usePages } from '#/ui/usePages';

export default function CardCoupons() {
  const coupons = usePages(async (page = 1): Promise<Page<CouponRecord, number>> => {
    const reply = await couponListApi(page, 20);
    // Thrown so that a refused request counts as a failure, not as an empty page.
    if (!reply.success) throw reply;
    // Without records, page 1 keeps the items already held, while a later page adds none.
    const { records, hasNext } = reply.content ?? {};
    return {
      items: records ?? (page === 1 ? coupons.items : []),
      next: hasNext ? page + 1 : undefined,
    };
  });
  useOnReturn(coupons.reload);
  return (
    <Screen>
      <HistoryList
        pages={coupons}
        emptyText="暂无卡券"
        row={(item) => <CardCouponsDetail item={item} />}
      />
    </Screen>
  );
}
