/*
 * Takes a customer from choosing a kind of link to asking for it, and deals with a refusal.
 * `payType` opens the drawer and picks the first tab; from then on the active tab decides price,
 * wording and the kind requested. The bottom bar, or consent in the agreement popup, leads to
 * `apply`, and an error goes on to `refused`, which may open the recharge. Coupons, agreement and
 * recharge lie beside the drawer, each with its own visibility.
 */
import { useEffect, useLayoutEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { reportBuryingPoint } from '#/analytics';
import type { ApiError } from '#/api/types';
import { AgreementModal, useAgreementModal } from '#/features/payments/agreement';
import { openAgreementPage } from '#/features/payments/agreementPage';
import { LumiCoinPay } from '#/features/payments/LumiCoinPay';
import { BottomBar } from '#/features/room/BottomBar';
import { roomManager } from '#/features/room/roomManager';
import { serviceAgreement } from '#/features/room/serviceAgreement';
import { LinkPayType } from '#/features/room/types';
import { RoomUtils } from '#/navigation/roomUtils';
import { size } from '#/platform/windowSize';
import { showToast } from '#/shell/toast';
import { store } from '#/store';
import { fetchLumiCoinBalance } from '#/store/lumiCoin';
import { DialogUtils } from '#/ui/Dialog';
import { Drawer } from '#/ui/Drawer';
import { BottomNavBarPlaceholderCompat } from '#/ui/safeArea';
import { day, space } from '#/ui/tokens';
import { priceToStart } from './rules';
import { CostComponent, InfoComponent, NoticeComponent, SettlementComponent } from './sections';
import { TabSwitcher, TabType, tabsOn } from './TabSwitcher';
import { useRoomCoupons } from './useRoomCoupons';
import { XuanZeKaQuan } from './XuanZeKaQuan';

const TOO_FEW_COINS = 1200;
const UNDER_AGE = 1005;

const close = () => roomManager.set({ payType: undefined });

/** Where a customer reads what a link costs and applies for it. */
export function LianmaiApplicationPopup() {
  const { payType, free, isOnSeat } = roomManager.roomData;
  const [tabs, setTabs] = useState(() => tabsOn(TabType.GENERAL));
  // Ticked from the start on every phone, unlike the agreement of a purchase.
  const [isAgreed, setIsAgreed] = useState(true);
  const gate = useAgreementModal([serviceAgreement]);
  const { coupons, coupon, setCoupon } = useRoomCoupons();
  const [isChoosing, setIsChoosing] = useState(false);
  /** Undefined until it was first needed: the sheet asks for its packages when it is drawn. */
  const [isRecharging, setIsRecharging] = useState<boolean>();

  // A layout effect sets the tab before the drawer is painted, so the previous choice does not
  // flash up. On closing, the tabs are left alone and the content does not change while the drawer
  // goes.
  useLayoutEffect(() => {
    if (payType)
      setTabs(tabsOn(payType === LinkPayType.public ? TabType.GENERAL : TabType.ANONYMOUS));
  }, [payType]);
  // This component stays mounted when the drawer closes, so its own popups have to be shut here,
  // or they would outlive the application. Opening it fetches the balance, except for somebody
  // already on a seat.
  useEffect(() => {
    if (!payType) {
      setIsChoosing(false);
      gate.closeModal();
    } else if (!isOnSeat) void store.dispatch(fetchLumiCoinBalance());
  }, [payType]);

  const tab = tabs.find(({ isActive }) => isActive);
  const isO2O = tab?.type === TabType.ANONYMOUS;
  // Only the public link can be free: with `free` set, the 1v1 tab still counts as paid.
  const isFree = !isO2O && Boolean(free);
  const price = roomManager.getMoney(isO2O);

  function refused(error: Partial<ApiError>) {
    const { code, errorMsg } = error;
    // `Number` lets a code match whether it comes as 1200 or "1200"; a missing one becomes NaN and
    // falls through to the general toast.
    if (Number(code) === TOO_FEW_COINS) {
      showToast('当前余额需满足5分钟连麦消耗');
      // Whoever has closed the application meanwhile wants no coins for it.
      if (roomManager.roomData.payType) setIsRecharging(true);
    } else if (Number(code) === UNDER_AGE) {
      // Confirming closes the whole application.
      DialogUtils.showDialog({
        title: '未成年人保护',
        description: errorMsg,
        confirmText: '我知道了',
        onConfirm: close,
      });
    } else RoomUtils.showToast(error);
  }
  async function apply() {
    // `isFree` changes the name in the report, not the request: free and paid public links are
    // asked for alike.
    const kind = isFree ? '免费连麦' : '公开连麦';
    reportBuryingPoint('live_room_click_pay', { pay_type: isO2O ? '1v1匿名连麦' : kind });
    try {
      // The coupon goes along with a public link only. Both calls are awaited inside the `try`, so
      // that a rejection reaches `refused`.
      if (isO2O) await roomManager.realLink(LinkPayType.anonymous);
      else await roomManager.realLink(LinkPayType.public, coupon?.couponId);
    } catch (error) {
      refused(error as ApiError);
    }
  }

  return (
    <>
      <Drawer visible={Boolean(payType)} title="连麦申请" onClose={close}>
        <TabSwitcher tabs={tabs} setTabs={setTabs} />
        <ScrollView style={styles.column} contentContainerStyle={styles.sections}>
          <InfoComponent content={tab?.infoContent ?? ''} />
          <CostComponent
            costAmount={price}
            isO2O={isO2O}
            coupon={coupon}
            onChooseCoupon={() => setIsChoosing(true)}
          />
          <SettlementComponent price={price} isFree={isFree} />
          <NoticeComponent isAnonymous={isO2O} />
        </ScrollView>
        <View style={styles.foot}>
          <BottomBar
            text={isO2O ? '立即1v1匿名连麦' : isFree ? '免费连麦' : '立即连麦'}
            handleClick={apply}
            openModal={gate.openModal}
            isRredArgeement={isAgreed}
            setIsRredArgeement={setIsAgreed}
            goArgeement={() => openAgreementPage(serviceAgreement)}
          />
          <BottomNavBarPlaceholderCompat />
        </View>
      </Drawer>
      <XuanZeKaQuan
        visible={isChoosing}
        setVisible={setIsChoosing}
        micros={coupons}
        microDefault={coupon}
        callBack={setCoupon}
      />
      <AgreementModal
        visible={gate.showAgreementPopup}
        agreementList={gate.agreementList}
        onClose={gate.closeModal}
        onAgree={() => {
          // Consent applies at once, without a second press. `apply` does not read `isAgreed`, so
          // it need not wait for the tick to be drawn.
          gate.onAgree();
          setIsAgreed(true);
          void apply();
        }}
      />
      {isRecharging !== undefined && (
        <LumiCoinPay
          visible={isRecharging}
          setVisible={setIsRecharging}
          price={priceToStart(price)}
          scene="连麦弹窗"
        />
      )}
    </>
  );
}

/**
 * `column` takes the height that is left, so the sections scroll while the button below stays in
 * view.
 */
const styles = StyleSheet.create({
  column: { flex: 1, marginTop: size(12) },
  sections: { paddingHorizontal: space.margin, paddingBottom: size(16), gap: size(12) },
  foot: {
    paddingHorizontal: space.margin,
    paddingTop: size(10),
    borderTopWidth: 1,
    borderTopColor: day.line,
  },
});
