/*
 * A popup that lists coupons and is opened from elsewhere: what is passed to the function
 * registered under its key lands in one state value. That value alone decides whether the modal is
 * open, so both ways out, using a gift and closing, set it back to undefined. The card and its
 * rows hold no state of their own; a press in a row travels up through onUse, and the component at
 * the top passes the gift's action to the app's message handler. Showing, using and closing are
 * each reported to the analytics.
 */
import { Image } from 'expo-image';
import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { reportBuryingPoint } from '#/analytics';
import type { CouponGift, CouponPromotionData } from '#/api/home';
import { handleAppMessage } from '#/features/links';
import { useConfigSettings } from '#/features/settings/configSettings';
import { FUNCTION_KEY_COUPON_PROMOTION, FunctionUtils } from '#/navigation/functionUtils';
import { size, windowSize } from '#/platform/windowSize';
import { voiceRoomLog } from '#/shell/logUtils';
import { ImgSquare, imgUrl } from '#/ui/ImgSquare';
import { LuMiModal } from '#/ui/LuMiModal';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { Theme } from '#/ui/theme';
import { day, night, radius } from '#/ui/tokens';

/** For the analytics, by the record's type. */
const sources: Record<number, string> = {
  1: 'new_user_pop',
  2: 'overdue_pop',
  3: 'new_coupon_pop',
};

/** Shows the coupons that a user has just got or is about to lose, and leads to where they count. */
export function CouponPromotion() {
  const { hideFate } = useConfigSettings();
  const [promotion, setPromotion] = useState<CouponPromotionData>();
  // Empty while nothing is shown, and also for a type that the table lacks; type 2 gives
  // 'overdue_pop'.
  const enterFrom = (promotion && sources[promotion.type]) ?? '';

  // An empty dependency list is enough, because React keeps the same setter through the life of
  // the component. What register returns goes to React as the cleanup of the effect.
  useEffect(() => FunctionUtils.register(FUNCTION_KEY_COUPON_PROMOTION, setPromotion), []);
  useEffect(() => {
    // Closing runs this effect too, as the promotion becomes undefined; without the test each
    // closing would count as another exposure.
    if (promotion) reportBuryingPoint('pop_exposure', { pageName: enterFrom });
  }, [promotion]);

  const goToUse = ({ action, title }: CouponGift) => {
    voiceRoomLog('CouponPromotion', 'goToUse');
    handleAppMessage({ activityName: action });
    setPromotion(undefined);
    // Clearing the state just before does no harm: enterFrom belongs to the render in which the
    // button was pressed and still names the promotion that was open.
    reportBuryingPoint('pop_goto_use', { coupon_type: title, enter_from: enterFrom });
  };
  const hide = () => {
    voiceRoomLog('CouponPromotion', 'hide');
    setPromotion(undefined);
    // The event has one name for all types; only pageName tells which kind was closed.
    reportBuryingPoint('new_user_pop_close', { pageName: enterFrom });
  };

  // Must stay below the hooks, since React needs them to run in the same order at every render.
  // The registration stays in force while nothing is drawn.
  if (hideFate) return null;
  return (
    <LuMiModal visible={Boolean(promotion)} onClose={hide}>
      {promotion && (
        <Theme mode="day">
          <View style={styles.above} />
          <PromotionCard promotion={promotion} onUse={goToUse} />
          <Touch label="关闭" onPress={hide} style={styles.close}>
            <ImgSquare imgIndex={6} size={size(32)} />
          </Touch>
          <View style={styles.below} />
        </Theme>
      )}
    </LuMiModal>
  );
}

interface CardProps {
  promotion: CouponPromotionData;
  onUse: (gift: CouponGift) => void;
}

/**
 * The picture comes first because later siblings are drawn over it. A missing list of gifts leaves
 * the scroll area empty, and an empty bottomContent, not just a missing one, gives way to the
 * standard note.
 */
const PromotionCard = ({ promotion, onUse }: CardProps) => (
  <View style={styles.card}>
    <Image
      source={imgUrl(4)}
      contentFit="cover"
      contentPosition="top"
      style={StyleSheet.absoluteFill}
    />
    <ImgSquare imgIndex={3} size={size(116)} style={styles.decoration} />
    <ImgSquare imgIndex={2} size={size(16)} style={styles.star} />
    <Text size={24} bold tone="onAction" role="heading" numberOfLines={2} style={styles.title}>
      {promotion.typeTitle}
    </Text>
    <Text size={12} style={styles.faint}>
      可在「我的-卡券」查看
    </Text>
    <ScrollView style={styles.list} contentContainerStyle={styles.gifts}>
      {promotion.gifts?.map((gift, index) => (
        <GiftRow key={index} gift={gift} onUse={() => onUse(gift)} />
      ))}
    </ScrollView>
    <Text size={11} center style={styles.faint}>
      {promotion.bottomContent || '*本券标价仅代表服务价值，使用无需付费'}
    </Text>
  </View>
);

/**
 * The row has a fixed height, hence the limits of one and two lines. The words take what the fixed
 * parts leave of the width: 303 - 12 padding - 48 picture - 20 margins - 2 divider - 92 value =
 * 129.
 */
const GiftRow = ({ gift, onUse }: { gift: CouponGift; onUse: () => void }) => (
  <View style={styles.gift}>
    <Image source={imgUrl(5)} contentFit="fill" style={StyleSheet.absoluteFill} />
    <ImgSquare source={gift.giftUrl} size={size(48)} style={styles.picture} />
    <View style={styles.words}>
      <Text bold numberOfLines={1}>
        {gift.title}
      </Text>
      <Text size={11} tone="second" numberOfLines={2}>
        {gift.description}
      </Text>
    </View>
    <Image source={imgUrl(7)} contentFit="fill" style={styles.divider} />
    <View style={styles.value}>
      <View style={styles.prize}>
        <Text size={10} tone="second">
          价值
        </Text>
        <ImgSquare imgIndex={8} size={size(10)} />
        <Text size={20} number style={styles.number}>
          {gift.prize}
        </Text>
      </View>
      <Touch label="去使用" onPress={onUse} style={styles.target}>
        <Image source={imgUrl(9)} contentFit="contain" style={styles.use} />
      </Touch>
    </View>
  </View>
);

/**
 * The spacers share the free height 4 to 3, so of 70 left over 40 go above the card. The card may
 * take 76% of the window, 608 of 800; beyond that the list shrinks and scrolls while title and
 * note stay. A gift is 303 wide because the card's 335 lose 16 of padding at both sides. In target
 * the negative margin cancels the padding: the button can be touched on 88 by 46 but takes up only
 * 68 by 26 in the row.
 */
const styles = StyleSheet.create({
  above: { flex: 4 },
  below: { flex: 3 },
  card: {
    width: size(335),
    flexShrink: 1,
    maxHeight: windowSize.height * 0.76,
    padding: size(16),
    paddingTop: size(28),
    borderRadius: radius.sheet,
    overflow: 'hidden',
    backgroundColor: night.raised,
  },
  decoration: { position: 'absolute', top: size(4), right: size(4) },
  star: { position: 'absolute', top: size(14), left: size(14) },
  title: { marginRight: size(96) },
  faint: { color: 'rgba(255, 255, 255, 0.72)' },
  list: { flexGrow: 0, flexShrink: 1, marginTop: size(16), marginBottom: size(12) },
  gifts: { gap: size(10) },
  gift: {
    width: size(303),
    height: size(92),
    paddingLeft: size(12),
    flexDirection: 'row',
    alignItems: 'center',
  },
  picture: { borderRadius: size(12) },
  words: { flex: 1, marginHorizontal: size(10), gap: size(2) },
  divider: { width: size(2), height: size(60) },
  value: { width: size(92), alignItems: 'center', gap: size(6) },
  prize: { flexDirection: 'row', alignItems: 'center', gap: size(2) },
  number: { color: day.action },
  use: { width: size(68), height: size(26) },
  /** Fingers get more than they see. */
  target: { padding: size(10), margin: size(-10) },
  close: { marginTop: size(24), padding: size(20) },
});
