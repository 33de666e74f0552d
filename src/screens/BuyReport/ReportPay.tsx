/*
 * Draws the sheet that sells one report and carries a press through to the order. `confirm` holds
 * the press back for a moment, `buy` checks the sheet, earlier payment and agreement, and `order`,
 * run under `payOnce` and `payUnlessBought`, checks the balance and the `uuid` before it calls
 * `pay`. A success is noted in `paid` before the page hears of it. The caller owns the visibility,
 * while the chosen method and the tick live here.
 */
import { useNavigation } from '@react-navigation/native';
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { LumiCoinPay } from '#/features/payments/LumiCoinPay';
import { OnSheet } from '#/features/payments/OnSheet';
import { PaymentMethod } from '#/features/payments/PaymentMethod';
import { PaySheet } from '#/features/payments/PaySheet';
import { pay } from '#/features/payments/pay';
import { type PayMethod, useAppStoreMode, useOfferedMethod } from '#/features/payments/payMethods';
import { ContactService, PayAgreement } from '#/features/payments/sheetParts';
import { payUnlessBought } from '#/features/payments/unsettled';
import { useLumiCoinPopup } from '#/features/payments/useLumiCoinPopup';
import { usePaying } from '#/features/payments/usePaying';
import { useConfigSettings } from '#/features/settings/configSettings';
import { size } from '#/platform/windowSize';
import { PayType } from '#/shell/constants';
import { getDeviceBrand } from '#/shell/deviceBrand';
import { showToast } from '#/shell/toast';
import { useDebounced } from '#/ui/hooks/useDebounced';
import { PriceButton } from './PriceButton';

/**
 * Stands in when the record names no methods. An empty list is kept as it is, since `??` replaces
 * just null and undefined.
 */
const USUAL_METHODS = [PayType.WECHAT, PayType.ALIPAY, PayType.APPLE_PAY];

interface Props {
  /** Both in yuan. */
  price?: number;
  basePrice?: number;
  skuId?: number | null;
  uuid?: string | null;
  supportPayTypes?: PayMethod[] | null;
  choosePayType?: PayMethod | null;
  isVisibleTarotPay: boolean;
  setIsVisibleTarotPay: (visible: boolean) => void;
  /** The one that was given with the `uuid` that has been paid. */
  onChargeSucc?: (success: true) => void;
  /** Asks the server, for a payment without an answer may have gone through. */
  findBought: () => Promise<boolean>;
}

/** Sells one report. Its page keeps it drawn: method and tick are still there the next time. */
export function ReportPay({
  price = 0,
  basePrice = 0,
  skuId,
  uuid,
  supportPayTypes,
  choosePayType,
  isVisibleTarotPay,
  setIsVisibleTarotPay,
  onChargeSucc,
  findBought,
}: Props) {
  const navigation = useNavigation();
  const switches = useConfigSettings();
  const isAppStoreMode = useAppStoreMode();
  const { coinPayVisible, setCoinPayVisible, waitForBalance, judgeCoinPay } =
    useLumiCoinPopup(isVisibleTarotPay);
  const { isPaying, payOnce } = usePaying();
  // `useState` keeps the value of the first drawing, so a later change of the switch neither adds
  // nor removes the agreement while the sheet is mounted.
  const [mustAgree] = useState(getDeviceBrand() === 'iphone' && !switches.hideForIosIAP);
  const [isAgree, setAgree] = useState(false);
  // `choosePayType` is read at the first drawing alone; a record loaded later doesn't override
  // what the buyer has picked.
  const [chosen, setChosen] = useState(choosePayType ?? PayType.WECHAT);
  // The `uuid` last paid for. A ref can be read right after it is set, without a new drawing, and
  // since it holds a `uuid` and not a flag, another report can still be sold by the same sheet.
  const paid = useRef<string>(undefined);

  const showTypes = supportPayTypes ?? USUAL_METHODS;
  const method = useOfferedMethod(chosen, showTypes);
  const payType = isAppStoreMode ? PayType.APPLE_PAY : method;

  async function order() {
    // The balance is waited for before it is judged. A `false` from here, or from either refusal
    // below, reaches `buy` as not paid, so neither the page nor `paid` hears of it.
    if (!(await waitForBalance(price, payType))) return false;
    // Coins come before the `uuid`: with 12 coins, a price of 12.01 and no `uuid`, the buyer reads
    // about the balance.
    if (!judgeCoinPay(price, payType)) showToast('余额不足请充值');
    else if (!uuid) showToast('请刷新页面重新购买~');
    else return (await pay({ skuId: skuId ?? 0, extraParams: { uuid }, payType })).success;
    return false;
  }
  async function buy() {
    // A press that still waited when the sheet was closed, or when the payment went through.
    if (!isVisibleTarotPay || (uuid && paid.current === uuid)) return;
    if (mustAgree && !isAgree) return showToast('请先同意协议');
    // The key holds the `uuid`, which keeps an unanswered payment for one report apart from other
    // reports. When `findBought` shows that such a payment went through, it counts here like a new
    // one, with the same toast.
    const isPaid = await payOnce(() => payUnlessBought(`report ${uuid}`, order, findBought));
    if (!isPaid || !uuid) return;
    // Set ahead of the callback, so a press that is still waiting finds the report paid however
    // the page responds.
    paid.current = uuid;
    onChargeSucc?.(true);
    showToast('支付成功');
  }
  // Nobody waits for the promise of `buy`, so a rejection has to end here. It shows no toast and
  // leaves `paid` unset, so the buyer can press again.
  const confirm = useDebounced(() => {
    buy().catch((error) => console.log('wechat pay: error', error));
  }, 600);

  const inCoins = payType === PayType.LUMI_PAY;
  // The number is the same in both units: 12 reads `12币` or `￥12`.
  const cost = (amount: number) => (inCoins ? `${amount}币` : `￥${amount}`);
  return (
    <PaySheet
      visible={isVisibleTarotPay}
      onClose={() => setIsVisibleTarotPay(false)}
      title="解锁报告"
      bottom={
        <>
          <PriceButton
            title={inCoins ? '确认支付' : '确认并支付'}
            price={cost(price)}
            basePrice={cost(basePrice)}
            waits={isPaying}
            onPress={confirm}
          />
          {mustAgree && (
            <PayAgreement
              isAgree={isAgree}
              bindAgree={() => setAgree(!isAgree)}
              setIsVisibleTarotPay={setIsVisibleTarotPay}
              navigation={navigation}
            />
          )}
        </>
      }
      above={
        <LumiCoinPay
          price={price}
          visible={coinPayVisible}
          setVisible={setCoinPayVisible}
          scene="年度报告"
        />
      }
    >
      {isAppStoreMode ? (
        <View style={styles.band} />
      ) : (
        <OnSheet>
          <PaymentMethod
            showTypes={showTypes}
            defaultMethod={payType}
            onPayMethodChange={setChosen}
          />
        </OnSheet>
      )}
      <ContactService />
    </PaySheet>
  );
}

/**
 * Takes the place of the list of methods when the app store's is the one that is used.
 */
const styles = StyleSheet.create({ band: { height: size(50) } });
