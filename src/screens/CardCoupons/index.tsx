import { couponListApi } from '#/api/coupons';
import { CardCouponsDetail } from '#/features/room/CardCouponsDetail';
import { HistoryList } from '#/ui/HistoryList';
import { useOnReturn } from '#/ui/hooks/useOnReturn';
import { Screen } from '#/ui/Screen';
import { usePages } from '#/ui/usePages';

async function couponPage(page = 1) {
  const { content, errorMsg } = await couponListApi(page, 20);
  if (!content?.records) throw new Error(errorMsg || 'The reply holds no coupons');
  return { items: content.records, next: content.hasNext ? page + 1 : undefined };
}

export default function CardCoupons() {
  const coupons = usePages(couponPage);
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
