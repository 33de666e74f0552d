/*
 * Shows a small pill that offers a free link of so many minutes, with an arrow towards the button
 * below it. Tapping the words reports the click and then asks for the free link; tapping the cross
 * calls clickCoupons instead. RoomChat decides when the pill appears and leaves space for it above
 * the bar.
 */
import { StyleSheet, View } from 'react-native';
import { reportBuryingPoint } from '#/analytics';
import { roomManager } from '#/features/room/roomManager';
import { size } from '#/platform/windowSize';
import { Glyph } from '#/ui/Glyph';
import { gradient } from '#/ui/styling';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';

function apply() {
  const { seatMember, roomInfo } = roomManager.roomData;
  // The status tells whether somebody sits on the seat at the moment of the tap, so it is read
  // before the link is asked for.
  reportBuryingPoint('live_room_click_free', {
    status: seatMember ? '连麦中' : '可连麦',
    counselor_name: roomInfo?.counselor.nickname,
    counselor_userId: roomInfo?.counselor.userId,
  });
  void roomManager.freeLink();
}

/** Floats over the button that it lies in and points at it: this link would be free. */
export const CouponBubble = ({ minutes }: { minutes?: number }) => (
  <View style={styles.place} pointerEvents="box-none">
    <View style={styles.arrow} />
    <View style={styles.pill}>
      <Touch onPress={apply} style={styles.words}>
        <Text size={12} tone="onAction" numberOfLines={1}>{`${minutes} 分钟免费连麦券`}</Text>
      </Touch>
      <Touch label="关闭连麦券提示" onPress={() => roomManager.clickCoupons()} style={styles.close}>
        <Glyph name="close" size={size(14)} width={2.4} color="#FFF" />
      </Touch>
    </View>
  </View>
);

/** What a finger gets above and below the pill. */
const reach = size(8);

/**
 * The pill is 28 high, and negative margins of 8 above and below stretch both targets to 44
 * without changing its look. The cross adds the same 8 to its right padding, so the glyph stays 8
 * from the pill's edge.
 */
const styles = StyleSheet.create({
  place: {
    position: 'absolute',
    bottom: '100%',
    left: size(-50),
    right: size(-50),
    paddingBottom: size(6),
    alignItems: 'center',
  },
  pill: {
    flexDirection: 'row',
    height: size(28),
    borderRadius: size(14),
    ...gradient('linear-gradient(90deg, #EA6348, #EB4D45)'),
  },
  words: { marginVertical: -reach, paddingLeft: size(12), justifyContent: 'center' },
  close: {
    margin: -reach,
    marginLeft: 0,
    paddingLeft: size(6),
    paddingRight: size(8) + reach,
    justifyContent: 'center',
  },
  arrow: {
    position: 'absolute',
    bottom: size(2),
    width: size(10),
    height: size(10),
    borderRadius: size(2),
    backgroundColor: '#EB5846',
    transform: [{ rotate: '45deg' }],
  },
});
