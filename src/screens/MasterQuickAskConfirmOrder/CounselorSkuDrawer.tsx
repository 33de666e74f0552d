/*
 * Loads the packs on sale for one `masterType` when it mounts, lets the user pick a card and hands
 * the picked pack to `onPay`; the paying itself is the parent's work. `getSkuList` fills the list
 * and the choice together, and the mount, the retry of the error state and the buy button all go
 * through it. Hiding only turns `visible` off, so the state outlives a closed sheet.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { GoodsSku } from '#/api/orders';
import { queryQuestionGoods } from '#/api/questions';
import { BuyButton } from '#/features/payments/BuyButton';
import { CoinMethod } from '#/features/questions/asking/CoinMethod';
import { size } from '#/platform/windowSize';
import { showToast } from '#/shell/toast';
import { useDebounced } from '#/ui/hooks/useDebounced';
import { Point } from '#/ui/Point';
import { Sheet } from '#/ui/Sheet';
import { ErrorState, Loading } from '#/ui/states';
import { Text } from '#/ui/Text';
import { day } from '#/ui/tokens';
import { SkuCard } from './SkuCard';

interface Props {
  /** "10003" is answered in writing, "10005" in a live room. */
  masterType: '10003' | '10005';
  isVisible: boolean;
  onClose: () => void;
  onPay: (sku: GoodsSku) => void;
  /** For the analytics. */
  pointName: string;
}

/** Sells counsellors' answers for coins. It keeps its packs and the choice while it is hidden. */
export function CounselorSkuDrawer({ masterType, isVisible, onClose, onPay, pointName }: Props) {
  // Undefined while the first reply is awaited, which draws `Loading`; an empty array draws
  // `ErrorState`.
  const [skus, setSkus] = useState<GoodsSku[]>();
  // Compared by identity with the entries of `skus`, so it has to be an object out of that same
  // list.
  const [selected, selectSku] = useState<GoodsSku>();

  async function getSkuList() {
    try {
      const { content } = await queryQuestionGoods(masterType);
      const list = content?.goodsDetailList ?? [];
      // `selectorChooseId` is a position in the list, not a `skuId`: 1 picks the second pack, and
      // a missing one counts as 0. A position past the end leaves nothing selected.
      const first = list[content?.selectorChooseId ?? 0];
      setSkus(list);
      selectSku(first);
      if (content && !first) showToast('获取商品列表失败');
    } catch {
      // Takes the loading state away and brings the retry.
      setSkus([]);
      showToast('获取商品列表失败');
    }
  }
  useEffect(() => void getSkuList(), []);

  // Without a pack, or once the drawer is hidden, a press does not reach `onPay`.
  const pay = useDebounced(() => isVisible && selected && onPay(selected), 300);

  const bottom = (
    <>
      <BuyButton
        title={selected ? `支付 ¥${selected.price}` : '支付'}
        load={!selected && getSkuList}
        onPress={pay}
      />
      <Text size={11} tone="third" center style={styles.note}>
        虚拟商品一经购买确认，不支持退款
      </Text>
    </>
  );
  return (
    <>
      {isVisible && <Point pageName="payment_page" params={{ page_type: `${pointName}支付页` }} />}
      <Sheet visible={isVisible} onClose={onClose} title="支付订单" bottom={bottom}>
        {!skus && <Loading />}
        {skus?.length === 0 && <ErrorState onRetry={getSkuList} />}
        <View role="radiogroup" style={styles.skus}>
          {skus?.map((sku) => (
            <SkuCard
              key={sku.skuId}
              sku={sku}
              isLive={masterType === '10005'}
              selected={sku === selected}
              onPress={() => selectSku(sku)}
            />
          ))}
        </View>
        <CoinMethod title="支付方式" style={styles.method} />
      </Sheet>
    </>
  );
}

const styles = StyleSheet.create({
  skus: { flexDirection: 'row', gap: size(10) },
  method: { backgroundColor: day.raised },
  note: { marginTop: size(8) },
});
