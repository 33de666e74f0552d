/*
 * Shows the possible prizes of one day in a sheet, as a grid of round pictures with names, at most
 * three to a row. It holds no state of its own: the parent keeps the visibility and the list, and
 * both the sheet's closing and the button end in setVisible(false).
 */
import { StyleSheet, View } from 'react-native';
import type { SignPrize } from '#/api/checkIn';
import { size } from '#/platform/windowSize';
import { Avatar } from '#/ui/Avatar';
import { Button } from '#/ui/Button';
import { Sheet } from '#/ui/Sheet';
import { Text } from '#/ui/Text';
import { day } from '#/ui/tokens';
import { DynamicGrid } from './DynamicGrid';

interface Props {
  visible: boolean;
  setVisible: (visible: boolean) => void;
  list: SignPrize[];
}

/** The prizes of a day that is still ahead. */
export function RewardPopup({ visible, setVisible, list }: Props) {
  const close = () => setVisible(false);
  return (
    <Sheet
      visible={visible}
      onClose={close}
      title="完成打卡得随机奖励"
      backdropOpacity={0.6}
      bottom={<Button title="我知道了" onPress={close} />}
    >
      <Text center tone="second" style={styles.line}>
        随机获取以下奖励之一或<Text tone="action">全部</Text>
      </Text>
      <DynamicGrid items={list} maxItemsPerRow={3} renderItem={drawPrize} style={styles.grid} />
    </Sheet>
  );
}

/**
 * Stands outside the component, so the grid gets the same function at each render. It reads styles
 * only when called, by which time the constant below is set.
 */
const drawPrize = ({ prizeUrl, prizeName }: SignPrize) => (
  <>
    <View style={styles.disc}>
      <Avatar uri={prizeUrl} name={prizeName} size={40} round />
    </View>
    <Text center>{prizeName}</Text>
  </>
);

const styles = StyleSheet.create({
  line: { marginTop: -size(8) },
  grid: { margin: size(16), gap: size(16) },
  disc: {
    width: size(64),
    height: size(64),
    marginBottom: size(6),
    borderRadius: size(32),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: day.raised,
  },
});
