/*
 * Lists the terms of the purchase under a heading, in the colours the caller gives. One line takes
 * a word from `useWording`, so the lines are put together while drawing.
 */
import { StyleSheet, View } from 'react-native';
import { useWording } from '#/features/settings/useWording';
import { size } from '#/platform/windowSize';
import { Text } from '#/ui/Text';

interface Props {
  titleColor: string;
  descColor: string;
}

export function PurchaseInformation({ titleColor, descColor }: Props) {
  const { comment } = useWording();
  // The text of a line is also its React key, so no two may be alike. The numbers are part of the
  // texts and must be kept in order by hand.
  const lines = [
    '1. 本报告自购买日起，3年内有效，3年后无法查看，请及时查看保存；',
    `2. 本报告基于${comment.astrology}解读，内容仅供参考，不作为完全判断的依据；`,
    '3. 本报告为虚拟服务，购买成功后不可退费。',
  ];
  return (
    <View style={styles.notice}>
      <Text size={16} bold role="heading" style={{ color: titleColor }}>
        购买须知
      </Text>
      {lines.map((line) => (
        <Text key={line} size={12} style={{ color: descColor }}>
          {line}
        </Text>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({ notice: { marginTop: size(16), gap: size(6) } });
