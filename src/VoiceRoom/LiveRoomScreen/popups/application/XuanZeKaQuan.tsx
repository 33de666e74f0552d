/*
 * Lets the user mark one of several coupons in a sheet and hand the choice to the caller. A press
 * on a card changes only `marked`, which lives here; "确定" passes it to `callBack` and then hides
 * the sheet, while closing the sheet any other way only hides it. The foot shows how many entries
 * `micPositionInfoes` holds at the time of drawing, or 0 without the list.
 */
import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { RoomCoupon } from '#/api/coupons';
import { CouponShape } from '#/features/coupons/CardCouponsDetail';
import { HighSheet } from '#/features/payments/HighSheet';
import { roomManager } from '#/features/room/roomManager';
import { size } from '#/platform/windowSize';
import { Button } from '#/ui/Button';
import { ImgSquare } from '#/ui/ImgSquare';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day, space } from '#/ui/tokens';

interface Props {
  visible: boolean;
  setVisible: (visible: boolean) => void;
  /**
   * The tick goes by identity (`coupon === marked`), so `microDefault` has to be one of these very
   * objects; an equal copy would leave every card unticked.
   */
  micros: RoomCoupon[];
  /** The one that applies now. */
  microDefault?: RoomCoupon;
  callBack: (coupon: RoomCoupon) => void;
}

/** Which of several coupons pays for the link. */
export function XuanZeKaQuan({ visible, setVisible, micros, microDefault, callBack }: Props) {
  const [marked, setMarked] = useState(microDefault);
  // `useState` takes the default only at the first drawing. Coupons that load later bring a new
  // default, and without this effect it would never become the marked one.
  useEffect(() => setMarked(microDefault), [microDefault]);

  const hide = () => setVisible(false);
  // With nothing marked, as with an empty list and no default, this only hides the sheet.
  const confirm = () => {
    if (marked) callBack(marked);
    hide();
  };
  return (
    <HighSheet share={0.7} title="选择卡券" visible={visible} onClose={hide}>
      <ScrollView role="radiogroup" contentContainerStyle={styles.list}>
        {micros.map((coupon, index) => (
          <Touch
            key={index}
            role="radio"
            aria-checked={coupon === marked}
            onPress={() => setMarked(coupon)}
          >
            <CouponShape
              title={coupon.couponListShowName}
              times={[
                `获得时间 ${coupon.time}`,
                coupon.expireTime ? `过期时间 ${coupon.expireTime}` : '',
              ]}
              description={coupon.desc}
              ground={day.page}
            >
              <ImgSquare imgIndex={coupon === marked ? 20 : 21} size={size(22)} />
            </CouponShape>
          </Touch>
        ))}
      </ScrollView>
      <View style={styles.foot}>
        <Text size={12} tone="second" center>
          当前
          <Text bold tone="action">{`${roomManager.roomData.micPositionInfoes?.length ?? 0}`}</Text>
          人排麦中
        </Text>
        <Button title="确定" onPress={confirm} />
      </View>
    </HighSheet>
  );
}

const styles = StyleSheet.create({
  list: { paddingHorizontal: space.margin, paddingVertical: size(8), gap: size(12) },
  foot: { padding: space.margin, paddingTop: size(8), gap: size(8) },
});
