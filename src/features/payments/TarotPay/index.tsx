/*
 * Draws the sheet that sells more questions to a master, and runs the purchase. `lookOf` picks the
 * colours and the row in the head from the master's type, while `useGoods` holds the packs, the
 * chosen one and the way to pay, which the cards, the method list and the button share. A press
 * runs `buy`, which passes through the repeat guard, the agreement and the coin balance before it
 * reaches `pay`. When the coins fall short, `LumiCoinPay` lets the user recharge over the same
 * sheet. Success is reported through `onChargeSucc`; closing is left to the owner.
 */
import X from 'lucide-react-native/icons/x';
import { useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { MasterInfo } from '#/api/masters';
import { useConfigSettings } from '#/features/settings/configSettings';
import { size, windowSize } from '#/platform/windowSize';
import { PayType } from '#/shell/constants';
import { getDeviceBrand } from '#/shell/deviceBrand';
import { logger } from '#/shell/logger';
import { showToast } from '#/shell/toast';
import { Button } from '#/ui/Button';
import { IconButton } from '#/ui/IconButton';
import { Point } from '#/ui/Point';
import { useInsets } from '#/ui/Screen';
import { SheetFrame } from '#/ui/SheetFrame';
import { StarRing } from '#/ui/StarRing';
import { gradient } from '#/ui/styling';
import { Text } from '#/ui/Text';
import { FixedTheme } from '#/ui/theme';
import { day, radius, space } from '#/ui/tokens';
import { LumiCoinPay } from '../LumiCoinPay';
import { OnSheet } from '../OnSheet';
import { PaymentMethod } from '../PaymentMethod';
import { pay } from '../pay';
import { ContactService, PayAgreement } from '../sheetParts';
import type { SheetHost } from '../sheetParts/sheetHost';
import { useGoods } from '../useGoods';
import { useLumiCoinPopup } from '../useLumiCoinPopup';
import { usePaying } from '../usePaying';
import { lookOf } from './masterLooks';
import { QuestionPacks } from './QuestionPacks';

/** Two presses closer together than this, in ms, are taken for one. */
const REPEAT_GUARD = 3500;

/**
 * `SheetHost` brings `setIsVisibleTarotPay` and `navigation`, which are also handed on to the row
 * in the head and to the agreement.
 */
interface Props extends SheetHost {
  master?: Partial<MasterInfo>;
  /** Questions left. */
  residueTimes: number;
  /** For the analytics, where the master has no name. */
  pointName?: string;
  isVisibleTarotPay: boolean;
  /** See `LuMiModal`. */
  useProvider?: boolean;
  /**
   * Called only after a payment that succeeded; refusals and failures do not reach the owner.
   */
  onChargeSucc?: (success: true) => void;
}

/**
 * Sells questions to one AI master. Its screen keeps it drawn and only changes its visibility:
 * what the user chose is still there the next time.
 */
export function TarotPay({
  master = {},
  residueTimes,
  pointName = '',
  isVisibleTarotPay,
  setIsVisibleTarotPay,
  useProvider = true,
  onChargeSucc,
  navigation,
}: Props) {
  const { masterType, masterId, nickname = '' } = master;
  const { Equity, isPro, theme } = lookOf(masterType);
  const insets = useInsets();
  // Without a `masterType` nothing is asked for, and the packs are not drawn either.
  const shop = useGoods(masterType, masterId);
  const { selected, payType } = shop;
  const { coinPayVisible, setCoinPayVisible, waitForBalance, judgeCoinPay } =
    useLumiCoinPopup(isVisibleTarotPay);
  const { isPaying, payOnce } = usePaying();
  const { hideForIosIAP } = useConfigSettings();
  // Worked out on the first draw and kept, so the agreement line does not come or go while the
  // sheet stays mounted.
  const [mustAgree] = useState(getDeviceBrand() === 'iphone' && !hideForIosIAP);
  const [agreed, setAgreed] = useState(false);
  // A ref, because a new time needs no redraw and `buy` must read the latest one. Starting from 0
  // lets the first press through.
  const lastPress = useRef(0);

  // The checks run from cheap to costly, and each one that fails ends the press. Pack, price and
  // method are those of the draw in which the button was pressed, so a change made during the
  // waits below does not alter this order.
  async function buy() {
    const now = Date.now();
    // Both halves are needed: the time stops quick repeats, and `isPaying` stops a press after 3.5
    // s when the payment is still open. A refused press leaves `lastPress` alone, so tapping on
    // does not lengthen the wait.
    if (isPaying || now - lastPress.current < REPEAT_GUARD)
      return showToast('请等待一段时间后再尝试');
    // Set before the checks below, so a press that fails on the agreement or the balance also
    // starts the 3.5 s.
    lastPress.current = now;
    // The goods are still loading or failed to load; the button then has no price in its title.
    if (!selected) return;
    const { skuId, price } = selected;
    if (mustAgree && !agreed) return showToast('请先同意协议');
    // The balance has to be settled before it is judged in the next step; if that does not come
    // about, the press ends without a toast.
    if (!(await waitForBalance(price, payType))) return;
    // With a price of 30 coins, a balance of 30 goes on to pay, while 29.9 stops here and the
    // recharge sheet opens.
    if (!judgeCoinPay(price, payType)) return showToast('余额不足请充值');
    try {
      const result = await payOnce(() => pay({ skuId, payType }));
      // Covers both a payment that did not succeed and a `payOnce` that gave no result.
      if (!result?.success) return;
      onChargeSucc?.(true);
      showToast('支付成功');
    } catch (error) {
      // A thrown error is only logged here; the sheet stays open and `onChargeSucc` is not called.
      logger.error('[问询次数]支付失败', error);
    }
  }

  const close = () => setIsVisibleTarotPay(false);
  const host = { setIsVisibleTarotPay, navigation };
  // Coins put the unit after the number, as in 30币, and money before it, as in ¥30. Without a
  // chosen pack this text would hold "undefined", so the button uses it only when there is one.
  const cost = payType === PayType.LUMI_PAY ? `${selected?.price}币` : `¥${selected?.price}`;
  return (
    <>
      {/* Beside the sheet, which may be drawn where there is no page. */}
      {isVisibleTarotPay && (
        <Point pageName="payment_page" params={{ page_type: `${nickname || pointName}支付页` }} />
      )}
      <SheetFrame visible={isVisibleTarotPay} onClose={close} useProvider={useProvider} ignoresTaps>
        <View style={[styles.sheet, gradient(theme.background)]}>
          <FixedTheme value={theme.head}>
            <StarRing size={size(230)} color={theme.head.gold} style={styles.ring} />
            <View style={styles.head}>
              <View style={styles.name}>
                <Text size={20} bold role="heading" numberOfLines={1} style={styles.nickname}>
                  {nickname}
                </Text>
                {isPro && <ProBadge />}
              </View>
              <Text size={12} tone="second">{`当前剩余 ${residueTimes} 次`}</Text>
              {Equity && (
                <View style={styles.equity}>
                  <Equity {...host} />
                </View>
              )}
            </View>
            <IconButton icon={X} label="关闭" onPress={close} style={styles.close} />
          </FixedTheme>
          <FixedTheme value={theme.panel}>
            <View style={[styles.panel, { paddingBottom: Math.max(insets.bottom, size(16)) }]}>
              <ScrollView style={styles.fill} contentContainerStyle={styles.content}>
                {masterType ? <QuestionPacks {...shop} /> : null}
                <OnSheet>
                  <PaymentMethod
                    showTypes={selected?.supportPayTypes}
                    defaultMethod={payType || undefined}
                    onPayMethodChange={shop.setPayType}
                  />
                </OnSheet>
                <ContactService />
              </ScrollView>
              <View style={styles.bottom}>
                <Button
                  title={selected ? `确认并支付 ${cost}` : '确认并支付'}
                  // Its promise would swallow the next press, which is to be answered.
                  onPress={() => void buy()}
                />
                {mustAgree && (
                  <PayAgreement isAgree={agreed} bindAgree={() => setAgreed(!agreed)} {...host} />
                )}
              </View>
            </View>
          </FixedTheme>
        </View>
        {selected && (
          <LumiCoinPay
            price={selected.price}
            visible={coinPayVisible}
            setVisible={setCoinPayVisible}
            paySuccessHandle={shop.load}
            scene={`购买${nickname}`}
          />
        )}
      </SheetFrame>
    </>
  );
}

/**
 * The role and label let a screen reader take the badge as one image.
 */
const ProBadge = () => (
  <View role="img" aria-label="pro" style={styles.pro}>
    <Text size={11} bold style={styles.proWord}>
      PRO
    </Text>
  </View>
);

/**
 * The ring reaches past the top right corner and is cut off by the sheet's hidden overflow. The
 * margin beside the name keeps a long nickname from running under the close button, which is laid
 * over the head.
 */
const styles = StyleSheet.create({
  sheet: {
    height: windowSize.height * 0.9,
    borderTopLeftRadius: radius.sheet,
    borderTopRightRadius: radius.sheet,
    overflow: 'hidden',
  },
  ring: { position: 'absolute', top: size(-70), right: size(-60), opacity: 0.35 },
  head: {
    paddingTop: size(18),
    paddingBottom: size(14),
    paddingHorizontal: space.margin,
    gap: size(2),
  },
  name: { flexDirection: 'row', alignItems: 'center', gap: size(8), marginRight: size(44) },
  nickname: { flexShrink: 1 },
  equity: { marginTop: size(10) },
  close: { position: 'absolute', top: size(8), right: size(8) },
  pro: {
    paddingHorizontal: size(6),
    borderRadius: size(6),
    backgroundColor: day.gold,
  },
  proWord: { color: '#3B2A0A' },
  panel: {
    flex: 1,
    borderTopLeftRadius: radius.sheet,
    borderTopRightRadius: radius.sheet,
    backgroundColor: day.card,
  },
  fill: { flex: 1 },
  content: { paddingHorizontal: space.margin, paddingTop: size(20), paddingBottom: size(12) },
  bottom: { paddingHorizontal: space.margin, paddingTop: size(8) },
});
