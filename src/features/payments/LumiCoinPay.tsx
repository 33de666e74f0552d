/*
 * Puts the coin packages, the ways to pay and the pay button on one high sheet, with an agreement
 * in front of the payment. `useCoinList` holds the packages, the choice and the balance. A press
 * on the button goes through `agreement.ensureAgreed` to `recharge`, which gives `coins.handlePay`
 * the steps to take after a success. The question about the agreement and the page with its text
 * lie inside the same sheet.
 */
import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { reportBuryingPoint } from '#/analytics';
import { CustomWebView } from '#/features/webPages/CustomWebView';
import { size } from '#/platform/windowSize';
import { Text } from '#/ui/Text';
import { space } from '#/ui/tokens';
import { AgreementModal, useAgreementModal } from './agreement';
import { CoinIcon } from './CoinIcon';
import { CoinPackages } from './CoinPackages';
import { coinAgreement } from './coinAgreement';
import { formatPrice } from './formatPrice';
import { HighSheet } from './HighSheet';
import { PaymentMethod } from './PaymentMethod';
import { RechargeBar } from './RechargeBar';
import { RechargeHelp } from './RechargeHelp';
import { useCoinList } from './useCoinList';
import { usePaysOnPage } from './usePaying';

interface Props {
  visible?: boolean;
  setVisible?: (visible: boolean) => void;
  /** In yuan, of what the user is about to buy. */
  price?: number;
  /** Does not say how many coins are missing. */
  hidePrice?: boolean;
  paySuccessHandle?: () => void;
  /** Where it was opened from, for the analytics. */
  scene?: string;
}

/**
 * Sells coins to somebody who has too few for what they want. Its caller keeps it drawn and only
 * changes `visible`: what the user chose is still there the next time.
 */
export function LumiCoinPay({
  visible = true,
  setVisible,
  price,
  hidePrice = false,
  paySuccessHandle,
  scene = '未知',
}: Props) {
  const coins = useCoinList(price, visible);
  // Only hides the sheet. The caller's `visible` stays true, so neither the coin list nor the
  // exposure report takes this for a closing.
  const paysOnPage = usePaysOnPage(coins.payMethod);
  const agreement = useAgreementModal([coinAgreement]);
  // Undefined while no page is open. Both the bar at the bottom and the agreement's question can
  // set it.
  const [page, setPage] = useState<{ uri: string; title: string }>();

  // Depends on `visible` alone, so each opening is reported once, and a `scene` that changes while
  // the sheet is open is not reported again.
  useEffect(() => {
    if (!visible || hidePrice) return;
    reportBuryingPoint('lumi_coin_recharge_popup_exposure', { enter_from: scene });
  }, [visible]);

  // The component outlives its closing: a page or a question left open here would be back at the
  // next opening.
  const close = () => {
    setPage(undefined);
    agreement.closeModal();
    setVisible?.(false);
  };
  // Closes before the caller goes on, so whatever the caller does next does not start under an
  // open sheet. The callback holds the props of its own render and works even if closing unmounts
  // the component. The report below counts presses, whatever becomes of the payment.
  const recharge = () => {
    coins.handlePay(() => {
      setVisible?.(false);
      paySuccessHandle?.();
    });
    reportBuryingPoint('lumi_coin_recharge_popup', { action: '支付按钮' });
  };

  return (
    <HighSheet
      share={0.8}
      title="选择充值金额"
      visible={visible && !paysOnPage}
      onClose={close}
      ignoresTaps
    >
      {!hidePrice && price !== undefined && coins.lumiCoinBalance !== undefined && (
        <Missing price={price} balance={coins.lumiCoinBalance} />
      )}
      <ScrollView style={styles.fill} contentContainerStyle={styles.content}>
        <CoinPackages {...coins} onRetry={coins.retry} />
        {/* Coins don't buy coins: what does is known with the packages. */}
        {coins.selected && (
          <PaymentMethod
            showTypes={coins.selected.supportPayTypes}
            defaultMethod={coins.payMethod}
            onPayMethodChange={coins.onPayMethodChange}
          />
        )}
        <RechargeHelp />
      </ScrollView>
      <View style={styles.bottom}>
        <RechargeBar
          handlePay={() => agreement.ensureAgreed(recharge)}
          isAgreed={agreement.isAgreed}
          setIsAgreed={agreement.setIsAgreed}
          title={coinAgreement.title}
          openAgreement={() => setPage({ uri: coinAgreement.url, title: coinAgreement.title })}
        />
      </View>
      <AgreementModal
        passesBackKey
        visible={agreement.showAgreementPopup}
        onClose={agreement.closeModal}
        onAgree={agreement.onAgree}
        agreementList={agreement.agreementList}
        goWeb={setPage}
      />
      {page && <CustomWebView {...page} onBackPress={() => setPage(undefined)} />}
    </HighSheet>
  );
}

/**
 * Drawn only when price and balance are both known; a balance of 0 counts as known. For 30 and
 * 12.1 it takes 1210 from 3000 and shows 17.90. A balance above the price gives 0.00, not a
 * negative number.
 */
function Missing({ price, balance }: { price: number; balance: number }) {
  // In hundredths: 30 - 12.1 has no end otherwise.
  const missing = Math.max(0, (price * 100 - balance * 100) / 100);
  return (
    <View style={styles.missing}>
      <Text>需充值</Text>
      <CoinIcon size={16} />
      <Text size={20} number tone="action">
        {missing.toFixed(2)}
      </Text>
      <View style={styles.balance}>
        <Text size={12} tone="second">
          余额
        </Text>
        <CoinIcon size={12} />
        <Text size={12} tone="second">
          {formatPrice(balance)}
        </Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  content: { paddingHorizontal: space.margin, paddingTop: size(12) },
  bottom: { paddingHorizontal: space.margin, paddingTop: size(8) },
  missing: {
    minHeight: size(36),
    paddingHorizontal: space.margin,
    flexDirection: 'row',
    alignItems: 'center',
    gap: size(4),
  },
  balance: { marginLeft: 'auto', flexDirection: 'row', alignItems: 'center', gap: size(4) },
});
