import { View } from 'react-native';
import { ConversationList } from '#/features/messaging/ConversationList';
import { DiscountMessage } from '#/features/payments/DiscountMessage';

const fill = { flex: 1 };

export default function InstantMessagingPage() {
  return (
    <View style={fill}>
      <ConversationList name="InstantMessagingView" />
      <DiscountMessage widthCoupon={false} />
    </View>
  );
}
