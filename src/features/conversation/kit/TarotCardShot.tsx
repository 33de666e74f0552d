import { useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { size, windowSize } from '#/platform/windowSize';
import { AutoSizedImage } from '#/ui/AutoSizedImage';
import { LuMiModal } from '#/ui/LuMiModal';
import { TapOutside } from '#/ui/TapOutside';
import { lookOf } from './look';
import { itemMargins, textOf } from './parts';
import type { BubbleProps } from './types';

const circle = (side: number) => ({ width: side, height: side, borderRadius: side / 2 });

/** The cards or the chart that a reading is about; a tap shows them large. */
export function TarotCardShot({ content, type, blackStyle }: BubbleProps) {
  const look = lookOf(blackStyle);
  const [isLarge, setLarge] = useState(false);
  const close = () => setLarge(false);
  const address = textOf(content);
  const isChart = type === 'astro';
  const small = isChart ? circle(size(220)) : cards;
  const large = isChart ? circle(windowSize.width - 40) : { width: windowSize.width };

  return (
    <View style={[styles.frame, styles.item, small, { backgroundColor: look.bubble }]}>
      {address ? (
        <AutoSizedImage
          imageUrl={address}
          label={isChart ? '查看星图' : '查看卡牌'}
          width={small.width}
          color={look.text}
          handleImagePress={() => setLarge(true)}
        />
      ) : (
        <ActivityIndicator size="large" color={look.text} style={styles.waiting} />
      )}
      <LuMiModal
        visible={isLarge}
        onClose={close}
        animationIn="fadeIn"
        animationOut="fadeOut"
        backdropOpacity={1}
      >
        <TapOutside onPress={close} />
        <View style={[styles.frame, large]}>
          <AutoSizedImage
            imageUrl={address}
            label="关闭"
            width={large.width}
            color="#fff"
            handleImagePress={close}
          />
        </View>
      </LuMiModal>
    </View>
  );
}

const cards = { width: size(63), height: size(134), borderRadius: size(4) };

const styles = StyleSheet.create({
  item: itemMargins,
  frame: { overflow: 'hidden' },
  waiting: { flex: 1 },
});
