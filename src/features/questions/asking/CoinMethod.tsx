import { type StyleProp, View, type ViewStyle } from 'react-native';
import { MethodRow } from '#/features/payments/PaymentMethod';
import { PayType } from '#/shell/constants';
import { Card } from '#/ui/Card';
import { SectionTitle } from '#/ui/SectionTitle';

/** Questions are paid with coins alone: there is nothing to choose. */
export const CoinMethod = ({ title, style }: { title: string; style?: StyleProp<ViewStyle> }) => (
  <View pointerEvents="none">
    <SectionTitle title={title} />
    <Card rows style={style}>
      <MethodRow method={PayType.LUMI_PAY} ticked onPress={() => {}} />
    </Card>
  </View>
);
