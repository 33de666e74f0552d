/*
 * Draws a round gift button with a ribbon, placed absolutely at the right edge of its parent,
 * which leads to the card coupons page. It keeps no state: the caller decides whether it is there
 * and passes `isBigBottom`, which moves its bottom from 66 to 126.
 */
import Gift from 'lucide-react-native/icons/gift';
import { StyleSheet, View } from 'react-native';
import { navigate } from '#/navigation/service';
import { size } from '#/platform/windowSize';
import { gradient } from '#/ui/styling';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day, night } from '#/ui/tokens';

/** Floats over the feed and opens the user's coupons; `isBigBottom` lifts it above the guide. */
export const DiscountGift = ({ isBigBottom = false }: { isBigBottom?: boolean }) => (
  <Touch
    label="我的卡券"
    onPress={() => navigate('CardCoupons')}
    style={[styles.place, { bottom: size(isBigBottom ? 126 : 66) }]}
  >
    <View style={styles.disc}>
      <Gift size={size(28)} color={night.goldText} strokeWidth={1.6} />
    </View>
    <View style={styles.ribbon}>
      <Text size={10} bold style={styles.word}>
        新人礼包
      </Text>
    </View>
  </Touch>
);

/**
 * The disc's radius of 29 is half its side of 58, which makes it a circle. The ribbon's margin of
 * -11 pulls it up over the disc's lower edge, and the disc's bottom padding lifts the icon a
 * little.
 */
const styles = StyleSheet.create({
  place: {
    position: 'absolute',
    right: size(4),
    width: size(80),
    height: size(80),
    alignItems: 'center',
    justifyContent: 'center',
  },
  disc: {
    width: size(58),
    height: size(58),
    paddingBottom: size(5),
    borderRadius: size(29),
    alignItems: 'center',
    justifyContent: 'center',
    boxShadow: '0 6px 16px rgba(70, 38, 147, 0.35)',
    ...gradient('linear-gradient(150deg, #9B6BFF, #462693)'),
  },
  ribbon: {
    marginTop: size(-11),
    paddingHorizontal: size(8),
    paddingVertical: size(1),
    borderRadius: size(9),
    ...gradient(`linear-gradient(180deg, ${night.goldText}, ${day.gold})`),
  },
  word: { color: night.raised },
});
