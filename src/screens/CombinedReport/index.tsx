/*
 * Joins two hooks into one page: `usePair` changes whom the report is about, `useSale` holds
 * goods, payment and whether it is bought. They meet in the store, where a new selection arrives
 * through the one and is read by the other. The button at the bottom follows from that: it opens a
 * bought report, otherwise it pays, and it shows loading while a selection is being fetched.
 */
import { StyleSheet, View } from 'react-native';
import { reportBuryingPoint } from '#/analytics';
import { LumiCoinPay } from '#/features/payments/LumiCoinPay';
import { PaymentMethod } from '#/features/payments/PaymentMethod';
import { CombinArchivePopup } from '#/features/profiles/CombinArchivePopup';
import { useWording } from '#/features/settings/useWording';
import { size } from '#/platform/windowSize';
import { showToast } from '#/shell/toast';
import { store } from '#/store';
import { Button } from '#/ui/Button';
import { Screen } from '#/ui/Screen';
import { Text } from '#/ui/Text';
import { Introduction } from './Introduction';
import { PairRow } from './PairRow';
import { PayButton } from './PayButton';
import { usePair } from './usePair';
import { useSale } from './useSale';

/** Sells the report about the chosen pair, and leads to it once it is bought. */
export default function CombinedReport() {
  const { comment } = useWording();
  const { prompt, goArchiveManage, awaitSelection, isChanging } = usePair();
  const sale = useSale();

  function onBindArchiveListPlane() {
    reportBuryingPoint('combined_report_archive_list', { name: '档案列表' });
    goArchiveManage();
  }
  function onPay() {
    // Both the order and the look for an earlier purchase name the report by this id, so without
    // it there is nothing to pay for yet.
    if (sale.compositeDetailId) return sale.onPay();
    // There is a pair, and only what its report is did not come.
    if (store.getState().profiles.isPairOutdated) return awaitSelection();
    // Reached when there is no report id and the selection is not outdated either: profiles have
    // to be chosen first, and the toast says so.
    goArchiveManage();
    showToast('请填写档案');
  }

  // `load` is false or a function: only with a report id but no goods does the button get `getSku`
  // to fetch them. Without an id it stays false, since `onPay` has to see to the pair first.
  const button = sale.isBought ? (
    <Button title="查看报告" loading={isChanging} onPress={sale.onGoHistoryPage} />
  ) : (
    <PayButton
      goods={sale.skuInfo}
      payMethod={sale.payMethod}
      loading={isChanging}
      load={Boolean(sale.compositeDetailId) && !sale.skuInfo.skuId && sale.getSku}
      onPress={onPay}
    />
  );
  // The choice of payment method goes once the report is bought. `CombinArchivePopup` has to stay
  // mounted, because `usePair` opens it through the `prompt` ref and would silently do nothing
  // without it. After a payment in `LumiCoinPay` the goods are loaded again.
  return (
    <>
      <Screen mode="night" scroll bottom={button}>
        <View style={styles.pair}>
          <PairRow pair={sale.combinUser} onSwitch={onBindArchiveListPlane} />
        </View>
        <Introduction userCount={sale.userCount} />
        {!sale.isBought && (
          <PaymentMethod
            type="combined_report"
            showTypes={sale.skuInfo.supportPayTypes}
            defaultMethod={sale.payMethod}
            onPayMethodChange={sale.onPayMethodChange}
          />
        )}
        <View style={styles.notes}>
          <Text size={12} bold tone="second">
            购买须知：
          </Text>
          <Text size={12} tone="third">
            1.本报告基于{comment.astrology}解读，内容仅供参考，不作为完全判断的依据；
          </Text>
          <Text size={12} tone="third">
            2.本报告为虚拟服务，购买成功后不可退费。
          </Text>
        </View>
      </Screen>
      <LumiCoinPay
        visible={sale.coinPayVisible}
        setVisible={sale.setCoinPayVisible}
        price={sale.skuInfo.price ?? undefined}
        scene="购买缘分报告"
        paySuccessHandle={sale.getSku}
      />
      <CombinArchivePopup ref={prompt} />
    </>
  );
}

const styles = StyleSheet.create({
  pair: { marginTop: size(8) },
  notes: { marginTop: size(20), gap: size(4) },
});
