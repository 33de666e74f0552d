/*
 * Draws the user's coin balance and coupon count as two tappable halves of one card. On iOS a
 * stored choice may put an empty gap there instead; the card is then not mounted and its requests
 * are not sent. Once mounted, the card asks for both numbers whenever the screen gains focus and
 * draws them from the store, with dashes for a number that is still undefined. A tap on either
 * half opens its page and reports the event.
 */
import { useFocusEffect } from '@react-navigation/native';
import Ticket from 'lucide-react-native/icons/ticket';
import { type ReactNode, useCallback, useEffect, useReducer, useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { reportBuryingPoint } from '#/analytics';
import { chooseCoinDisplay } from '#/features/account/chooseCoinDisplay';
import { CoinIcon } from '#/features/payments/CoinIcon';
import { useConfigSettings } from '#/features/settings/configSettings';
import { navigate } from '#/navigation/service';
import { isIos } from '#/platform/device';
import { Picture } from '#/platform/picture';
import { size } from '#/platform/windowSize';
import { coinDisplayKey } from '#/session/coinDisplay';
import { getDataSync } from '#/shell/storage';
import { useAppDispatch, useAppSelector } from '#/store';
import { fetchCouponCount, fetchLumiCoinBalance } from '#/store/lumiCoin';
import { Glyph } from '#/ui/Glyph';
import { Hero } from '#/ui/Hero';
import { useOnSight } from '#/ui/hooks/useOnSight';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day, night, radius } from '#/ui/tokens';

/** An experiment keeps coins from some people on iOS, and from whoever logged in without its answer. */
export function DisplayLumiCoinAccount() {
  // The count itself is not read. Raising it forces a render, which reads the storage again; a
  // change in storage alone would not redraw anything.
  const [, redraw] = useReducer((count: number) => count + 1, 0);
  // Only the exact value 'hide' hides the card, so a missing answer shows it. Off iOS the storage
  // is not even read.
  const isHidden = isIos && getDataSync(coinDisplayKey()) === 'hide';
  // While the card is hidden the choice is asked for again, and a reply redraws, so the card
  // appears if the stored value is no longer 'hide'. A failure leaves the gap as it is.
  useOnSight(() => isHidden && chooseCoinDisplay().then(redraw, () => {}));
  return isHidden ? <View style={styles.gap} /> : <LumiCoinAccount />;
}

function open(route: string, event: string) {
  navigate(route);
  reportBuryingPoint(event, { form_page: '我的' });
}

function LumiCoinAccount() {
  const { hideTarot, hideTarotAndAstroOnline } = useConfigSettings();
  const { lumiCoinBalance, isBalanceKnown } = useAppSelector((state) => state.lumiCoin);
  const { couponCount, couponLabel } = useAppSelector((state) => state.couponCount);
  const dispatch = useAppDispatch();

  // The empty dependency list keeps the callback the same between renders. With a new function
  // each time the effect would run again after every render, and each answer that changes the
  // store would set off another request.
  useFocusEffect(
    useCallback(() => {
      void dispatch(fetchLumiCoinBalance());
      void dispatch(fetchCouponCount());
    }, []),
  );

  return (
    <Hero style={styles.card} ringStyle={styles.ring}>
      <LumiCoinAccountItem
        icon={<CoinIcon size={36} />}
        balance={isBalanceKnown ? lumiCoinBalance : undefined}
        label="璐米币"
        onPress={() => open('LumiCoinRecharge', 'go_lumi_coin_recharge')}
      />
      {!hideTarot && !hideTarotAndAstroOnline && (
        <LumiCoinAccountItem
          icon={
            <View style={styles.ticket}>
              <Ticket size={size(20)} color={day.onAction} strokeWidth={1.7} />
            </View>
          }
          balance={couponCount}
          label="卡券"
          couponLabel={couponLabel}
          onPress={() => open('CardCoupons', 'my_coupon_click')}
        />
      )}
    </Hero>
  );
}

interface ItemProps {
  icon: ReactNode;
  /** Undefined until it has come. */
  balance?: number;
  label: string;
  /** Address of a picture beside the number. */
  couponLabel?: string;
  onPress: () => void;
}

/**
 * A balance of 0 is shown as 0; the dashes stand for undefined. The label's address serves as its
 * key, so a new address mounts a new label and the proportions of the old picture are not applied
 * to it.
 */
function LumiCoinAccountItem({ icon, balance, label, couponLabel, onPress }: ItemProps) {
  // The length counts characters, not digits: 123456 has six and stays at 26, while 1234567 and
  // 1234.56 have seven and shrink to 20.
  const figure = String(balance ?? '--');
  return (
    <Touch onPress={onPress} style={styles.item}>
      {icon}
      <View style={styles.words}>
        <View style={styles.line}>
          <Text size={figure.length > 6 ? 20 : 26} number bold tone="gold" numberOfLines={1}>
            {figure}
          </Text>
          {couponLabel ? <CouponLabel key={couponLabel} uri={couponLabel} /> : null}
        </View>
        <View style={styles.line}>
          <Text size={12} tone="second">
            {label}
          </Text>
          <Glyph name="forward" size={size(12)} color={night.second} />
        </View>
      </View>
    </Touch>
  );
}

/** As wide as its proportions make it, and absent until they are known. */
function CouponLabel({ uri }: { uri: string }) {
  const [aspectRatio, setAspectRatio] = useState<number>();
  useEffect(() => {
    Image.getSize(
      uri,
      (width, height) => setAspectRatio(width / height),
      () => {}, // The count does without it.
    );
  }, [uri]);

  // A failed size request leaves this undefined, and a picture of no width gives 0 or NaN, so
  // these cases draw nothing too.
  if (!aspectRatio) return null;
  // The height is fixed by the style and the width follows: a picture of 96 by 32 has the ratio 3
  // and is drawn three times as wide as it is high.
  return (
    <View style={[styles.label, { aspectRatio }]}>
      <Picture uri={uri} />
    </View>
  );
}

/**
 * An item takes half the card, so the coin half keeps its place and width when the coupon half is
 * left out.
 */
const styles = StyleSheet.create({
  gap: { height: 20 },
  card: {
    minHeight: size(88),
    flexDirection: 'row',
    alignItems: 'stretch',
    paddingHorizontal: 0,
    paddingTop: 0,
    paddingBottom: 0,
    borderRadius: radius.card,
  },
  ring: { right: size(-166), top: size(-71) },
  item: {
    width: '50%',
    flexDirection: 'row',
    alignItems: 'center',
    gap: size(12),
    paddingLeft: size(18),
  },
  ticket: {
    width: size(36),
    height: size(36),
    borderRadius: size(18),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: day.action,
  },
  words: { flex: 1 },
  line: { flexDirection: 'row', alignItems: 'center', gap: size(2) },
  label: { height: size(16), marginLeft: size(2) },
});
