/*
 * Sells healing memberships: the user picks one and a payment method, agrees to the terms and
 * pays. `useGoods` holds the choice that the cards, the payment methods, the price on the button
 * and `buy` all read. A press first checks the agreement, then `buy` takes either the App Store
 * way or the general `pay`, and success closes the page. Coin payments pass through the balance
 * checks of `useLumiCoinPopup` beforehand.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { GoodsSku } from '#/api/orders';
import { AgreementLine } from '#/features/payments/AgreementLine';
import { useAgreementModal } from '#/features/payments/agreement';
import { openAgreementPage } from '#/features/payments/agreementPage';
import { BuyButton } from '#/features/payments/BuyButton';
import { IosIAP } from '#/features/payments/iosIap';
import { LumiCoinPay } from '#/features/payments/LumiCoinPay';
import { membershipAgreement } from '#/features/payments/membershipAgreement';
import { PaymentMethod } from '#/features/payments/PaymentMethod';
import { pay } from '#/features/payments/pay';
import { useGoods } from '#/features/payments/useGoods';
import { useLumiCoinPopup } from '#/features/payments/useLumiCoinPopup';
import { payOnce, usePayPress } from '#/features/payments/usePaying';
import { NavigationService } from '#/navigation/service';
import { isIos } from '#/platform/device';
import { size } from '#/platform/windowSize';
import { PayType } from '#/shell/constants';
import { logger } from '#/shell/logger';
import { showToast } from '#/shell/toast';
import { Point } from '#/ui/Point';
import { Screen } from '#/ui/Screen';
import { SectionTitle } from '#/ui/SectionTitle';
import { Text } from '#/ui/Text';
import { space } from '#/ui/tokens';
import { Benefits } from './Benefits';
import { buyInAppStore } from './buyInAppStore';
import { FiveStars } from './FiveStars';
import { FriendCarousel } from './FriendCarousel';
import { Memberships } from './Memberships';
import { PngCarousel } from './PngCarousel';
import { VIPAgreement } from './VIPAgreement';

/** The healers' `masterType`. */
const HEALING = 3;

/** Sells time and memberships for talks with the healers. */
export default function ChatPay() {
  // The healer's name, for the analytics.
  const { nickname = '' } = useRoute<RouteProp<{ ChatPay?: { nickname?: string } }>>().params ?? {};
  // Identifies this very entry in the navigation state, which a route name could not do if the
  // screen were open twice.
  const { key } = useRoute();
  const shop = useGoods(HEALING);
  const { selected, payType } = shop;
  const { coinPayVisible, setCoinPayVisible, waitForBalance, judgeCoinPay } = useLumiCoinPopup();
  const agreement = useAgreementModal();

  /** Closes this page, and with it the one for Alipay that may lie above. */
  const leave = () => {
    // Without a navigation state the list is empty and the page stays open.
    const { routes = [] } = NavigationService.getState() ?? {};
    // Looked up when leaving, not on render, because the routes may have changed in the meantime.
    const place = routes.findIndex((route) => route.key === key);
    // Passes the index of the route below this one: at place 2, that is 1. Place 0 has nothing
    // below it and -1 means the page is already gone, so both are left alone.
    if (place > 0) NavigationService.reset([...routes], place - 1);
  };

  async function buy({ skuId, price }: GoodsSku) {
    // The in-app purchase needs all three: iOS, Apple Pay as the chosen method, and a store that
    // reports itself as available. Anything else goes on to the general way below.
    if (isIos && payType === PayType.APPLE_PAY && IosIAP.getInstance().isIosIap()) {
      // Nothing is said here on failure, since `buyInAppStore` has already shown its own toast
      // where there is something to tell.
      if (!(await buyInAppStore(skuId))) return;
      leave();
      setTimeout(() => showToast('获取成功'), 500);
      return;
    }
    // The order matters: the balance is awaited first, and `judgeCoinPay` is asked only if that
    // went well. Either one can stop the payment before an order is made.
    if (!(await waitForBalance(price, payType)) || !judgeCoinPay(price, payType)) return;
    // `payOnce` may return nothing, hence the optional access in the next check; in that case the
    // page stays open without a success toast.
    const result = await payOnce(() => pay({ skuId, payType }));
    if (!result?.success) return;
    leave();
    showToast('支付成功');
  }
  // Without consent the press opens the agreement dialog and buys nothing. With consent but no
  // chosen membership it does nothing.
  const press = usePayPress(() => {
    if (!agreement.isAgreed) return agreement.openModal();
    // `buy` is not awaited, so its rejection must be caught here or it would go unhandled.
    if (selected) buy(selected).catch((error) => logger.error('[聊愈会员]支付失败', error));
  }, 600);

  // Serves both the line under the button and the link in the dialog, so it closes the dialog
  // before it opens the text.
  const openAgreement = () => {
    agreement.closeModal();
    openAgreementPage(membershipAgreement);
  };
  const agree = () => {
    agreement.onAgree();
    press();
  };

  // A price of 30 reads `30币` when paying with coins and `¥30` otherwise. Before a membership is
  // selected this would contain `undefined`, so the button uses it only once there is a selection.
  const cost = payType === PayType.LUMI_PAY ? `${selected?.price}币` : `¥${selected?.price}`;
  // The button gets `shop.load` only while nothing is selected. `LumiCoinPay` is mounted only with
  // a selection because it needs the price, and it reloads the goods after a successful payment.
  return (
    <Screen
      title="聊愈会员"
      bottom={
        <>
          <BuyButton
            title={selected ? `确认并支付 ${cost}` : '确认并支付'}
            load={!selected && shop.load}
            onPress={press}
          />
          {selected?.buyNum ? (
            <Text size={12} tone="third" center style={styles.buyers}>
              {selected.buyNum}
            </Text>
          ) : null}
          <AgreementLine
            agreed={agreement.isAgreed}
            onChange={agreement.setIsAgreed}
            text="我已阅读并同意"
            title={membershipAgreement.title}
            onOpen={openAgreement}
          />
        </>
      }
    >
      <Point pageName="payment_page" params={{ page_type: `${nickname}支付页` }} />
      <ScrollView contentContainerStyle={styles.content}>
        <PngCarousel />
        <Memberships {...shop} />
        <View style={styles.margin}>
          {selected && (
            <Text size={12} tone="second" style={styles.hint}>
              <Text tone="action">{selected.hintLanguage}</Text>
              {selected.suffixHintLanguage}
            </Text>
          )}
          <PaymentMethod
            showTypes={selected?.supportPayTypes}
            defaultMethod={payType || undefined}
            onPayMethodChange={shop.setPayType}
          />
          <SectionTitle title="会员权益" />
          <Benefits />
          <View style={styles.praise}>
            <SectionTitle title="备受好评" />
            <FiveStars size={18} />
          </View>
        </View>
        <FriendCarousel />
      </ScrollView>
      <VIPAgreement
        isVisible={agreement.showAgreementPopup}
        setShowAgreeToast={agreement.closeModal}
        onAgreeToastOK={agree}
        onAgreement={openAgreement}
      />
      {selected && (
        <LumiCoinPay
          price={selected.price}
          visible={coinPayVisible}
          setVisible={setCoinPayVisible}
          paySuccessHandle={shop.load}
          scene="购买聊愈"
        />
      )}
    </Screen>
  );
}

/**
 * The carousels and the row of memberships bring their own side margins, so `margin` wraps only
 * the sections between them.
 */
const styles = StyleSheet.create({
  content: { paddingTop: size(4), paddingBottom: size(24) },
  margin: { paddingHorizontal: space.margin },
  hint: { marginTop: size(12) },
  buyers: { marginTop: size(6) },
  praise: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
});
