/*
 * Draws a coupon as a ticket with a stub, and makes a customer's own coupon open its link when
 * tapped. CardCouponsDetail decides from status and action whether a tap counts, and passes texts
 * and colours on to CouponShape. That shape knows nothing of taps or status codes, so other
 * content can be put on its stub.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { reportBuryingPoint } from '#/analytics';
import type { CouponRecord } from '#/api/coupons';
import { handleAppMessage } from '#/features/links';
import { size } from '#/platform/windowSize';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day, radius } from '#/ui/tokens';

const USABLE = 1;

/** One of the customer's own coupons; a usable one leads to where it can be spent. */
export function CardCouponsDetail({ item }: { item: CouponRecord }) {
  const { title, action, useTime, expireTime } = item;
  // Every status but 1 is drawn as spent, whatever the reason the server gives in statusDesc.
  const isSpent = item.status !== USABLE;
  const spend = () => {
    handleAppMessage({ activityName: action ?? '' });
    reportBuryingPoint('my_coupon_goto_use', { coupon_title: title });
  };
  // A usable coupon without an action keeps its bright colours but does not react. Since the touch
  // is disabled then, the fallback to an empty activityName in spend is not reached by a tap. Use
  // and expiry times get a line only when they are present.
  return (
    <Touch disabled={isSpent || !action} onPress={spend}>
      <CouponShape
        title={title}
        times={[
          `获得时间 ${item.obtainTime}`,
          ...(useTime ? [`使用时间 ${useTime}`] : []),
          ...(expireTime ? [`过期时间 ${expireTime}`] : []),
        ]}
        description={item.description}
        isSpent={isSpent}
        ground={day.page}
      >
        <View style={[styles.button, isSpent && styles.spentButton]}>
          <Text size={12} bold tone="onAction" numberOfLines={1}>
            {item.statusDesc}
          </Text>
        </View>
      </CouponShape>
    </Touch>
  );
}

interface ShapeProps {
  title: string;
  /** An empty one keeps its line. */
  times: string[];
  description: string;
  isSpent?: boolean;
  /** The colour that shows through its notches. */
  ground: string;
  /** On the stub. */
  children: ReactNode;
}

/** A ticket: what it is good for, a line to tear along, and a stub. */
export function CouponShape({ title, times, description, isSpent, ground, children }: ShapeProps) {
  const edge = { borderColor: isSpent ? '#E0E0E8' : '#D9CBFA' };
  // The notches are no real holes: they are painted in the ground colour over the ticket's border,
  // so `ground` has to match whatever lies behind the ticket.
  const notch = [styles.notch, edge, { backgroundColor: ground }];
  const tone = isSpent ? 'third' : 'text';
  return (
    <View>
      <View style={[styles.ticket, edge, { backgroundColor: isSpent ? day.card : '#FAF7FF' }]}>
        <View style={styles.words}>
          <Text size={16} bold tone={tone}>
            {title}
          </Text>
          {times.map((time) => (
            <Text key={time} size={12} tone={tone} style={styles.time}>
              {time}
            </Text>
          ))}
          <Text size={12} tone={isSpent ? 'third' : 'second'}>
            {description}
          </Text>
        </View>
        <View style={[styles.divider, edge]} />
        <View style={styles.stub}>{children}</View>
      </View>
      <View style={[notch, styles.top]} />
      <View style={[notch, styles.bottom]} />
    </View>
  );
}

/**
 * Both numbers are shared by the stub, the divider's place and the notches; changing them here
 * keeps the three aligned.
 */
const stub = size(88);
const bite = size(7);

/**
 * The notches are centred on the dashed line. With a stub of 88 and a bite of 7, the line lies 89
 * to 90 from the right edge, counting the ticket's border of 1, so its middle is at 89.5. A notch
 * starts at 88 - 7 + 1.5 = 82.5 and is 14 wide, which puts its middle at 89.5 too. Each leaves out
 * the border on the ticket's outer side, so that it looks open there.
 */
const styles = StyleSheet.create({
  ticket: { flexDirection: 'row', borderWidth: 1, borderRadius: radius.card },
  words: { flex: 1, gap: size(3), padding: size(14) },
  time: { minHeight: Math.round(size(12) * 1.5) },
  divider: { width: 0, marginVertical: size(14), borderLeftWidth: 1, borderStyle: 'dashed' },
  stub: { width: stub, alignItems: 'center', justifyContent: 'center' },
  notch: {
    position: 'absolute',
    right: stub - bite + 1.5,
    width: bite * 2,
    height: bite,
    borderWidth: 1,
  },
  top: { top: 0, borderTopWidth: 0, borderBottomLeftRadius: bite, borderBottomRightRadius: bite },
  bottom: {
    bottom: 0,
    borderBottomWidth: 0,
    borderTopLeftRadius: bite,
    borderTopRightRadius: bite,
  },
  button: {
    height: size(28),
    paddingHorizontal: size(12),
    borderRadius: size(14),
    justifyContent: 'center',
    backgroundColor: day.action,
  },
  spentButton: { backgroundColor: '#C4C4D0' },
});
