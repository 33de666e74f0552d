/*
 * Shows the coin balance, the packages and the ways to pay, and buys the selected package.
 * useCoinList supplies the balance, the packages and the selection. The pay button hands recharge
 * to agreement.ensureAgreed instead of calling it directly, and the bar and the popup share that
 * one agreement state. After a successful payment the packages are fetched again.
 */
import ReceiptText from 'lucide-react-native/icons/receipt-text';
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { reportBuryingPoint } from '#/analytics';
import { AgreementModal, useAgreementModal } from '#/features/payments/agreement';
import { openAgreementPage } from '#/features/payments/agreementPage';
import { CoinPackages } from '#/features/payments/CoinPackages';
import { coinAgreement } from '#/features/payments/coinAgreement';
import { PaymentMethod } from '#/features/payments/PaymentMethod';
import { type PayMethod, useAppStoreMode, useOfferedMethod } from '#/features/payments/payMethods';
import { RechargeBar } from '#/features/payments/RechargeBar';
import { RechargeHelp } from '#/features/payments/RechargeHelp';
import { buyCoins } from '#/features/payments/useCoinPackages';
import { NavigationService } from '#/navigation/service';
import { size } from '#/platform/windowSize';
import { PayType } from '#/shell/constants';
import { showToast } from '#/shell/toast';
import { Hero } from '#/ui/Hero';
import { IconButton } from '#/ui/IconButton';
import { Screen } from '#/ui/Screen';
import { SectionTitle } from '#/ui/SectionTitle';
import { Text } from '#/ui/Text';
import { space } from '#/ui/tokens';
import { useCoinList } from './useCoinList';

export default function LumiCoinRecharge() {
  const coins = useCoinList();
  const agreement = useAgreementModal([coinAgreement]);
  const paysInAppStore = useAppStoreMode();
  // What the user picked, which need not be what is paid with: in app store mode it is ignored.
  // Use payMethod for the purchase and for what is shown as chosen.
  const [chosen, setPayMethod] = useState<PayMethod>(PayType.WECHAT);
  // The wish is matched with the pay types of the selected package, so it is worked out anew at
  // each render and follows a change of package. Until a package is selected, the second argument
  // is undefined.
  const payMethod = useOfferedMethod(
    paysInAppStore ? PayType.APPLE_PAY : chosen,
    coins.selected?.supportPayTypes,
  );

  const recharge = async () => {
    // Read at the moment of paying. Without a selection, for instance before the packages have
    // come, the press ends in a toast, and neither a payment nor an event is started.
    const skuId = coins.selected?.skuId;
    if (!skuId) return showToast('请选择充值金额');
    // The payment is started first and awaited only after the event is reported. The event thus
    // does not wait for the outcome and counts attempts, not successes.
    const payment = buyCoins(skuId, payMethod);
    reportBuryingPoint('lumi_coin_recharge', { action: '支付按钮' });
    // A falsy result stops here without a message from this screen; the success toast and the new
    // fetch belong to a completed payment only.
    if (!(await payment)) return;
    showToast('充值成功');
    // Not awaited, as nothing here depends on the new list.
    void coins.fetchCoinList();
  };
  const openLedger = () => {
    reportBuryingPoint('lumi_coin_recharge', { action: '去璐米详情明细' });
    NavigationService.navigate('LumiCoinChangeDetail');
  };

  // The bar stays outside the scrolled content. The choice of pay method is drawn only outside app
  // store mode and once a package is selected, since its options come from that package.
  return (
    <Screen
      title="我的璐米币"
      right={<IconButton icon={ReceiptText} label="明细" onPress={openLedger} />}
      bottom={
        <RechargeBar
          handlePay={() => agreement.ensureAgreed(recharge)}
          isAgreed={agreement.isAgreed}
          setIsAgreed={agreement.setIsAgreed}
          title={coinAgreement.title}
          openAgreement={() => openAgreementPage(coinAgreement)}
        />
      }
    >
      <View style={styles.balance}>
        <Hero>
          <Text size={12} tone="second">
            璐米币余额
          </Text>
          <Text size={42} number tone="gold">
            {coins.lumiCoinBalance}
          </Text>
        </Hero>
      </View>
      <ScrollView contentContainerStyle={styles.content}>
        <SectionTitle title="选择充值金额" />
        <CoinPackages {...coins} onRetry={coins.fetchCoinList} />
        {/* Coins don't buy coins: what does is known with the packages. */}
        {!paysInAppStore && coins.selected && (
          <PaymentMethod
            title="充值方式"
            showTypes={coins.selected.supportPayTypes}
            defaultMethod={payMethod}
            onPayMethodChange={setPayMethod}
          />
        )}
        <RechargeHelp />
      </ScrollView>
      <AgreementModal
        visible={agreement.showAgreementPopup}
        onClose={agreement.closeModal}
        onAgree={agreement.onAgree}
        agreementList={agreement.agreementList}
      />
    </Screen>
  );
}

const styles = StyleSheet.create({
  balance: { paddingHorizontal: space.margin, paddingTop: size(4) },
  content: { paddingHorizontal: space.margin },
});
