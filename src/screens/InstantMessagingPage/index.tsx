/*
 * Shows the conversation list and the discount message together in one view that fills the space
 * its parent gives it.
 */
import { View } from 'react-native';
import { DiscountMessage } from '#/features/coupons/DiscountMessage';
import { ConversationList } from '#/features/messaging/ConversationList';

const fill = { flex: 1 };

export default function InstantMessagingPage() {
  return (
    <View style={fill}>
      <ConversationList name="InstantMessagingView" />
      <DiscountMessage widthCoupon={false} />
    </View>
  );
}
