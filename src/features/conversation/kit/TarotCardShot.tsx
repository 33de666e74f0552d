/*
 * Draws a picture message in a small frame and, on a tap, the same picture large in a modal. The
 * content gives the one address that both pictures use, and the type decides between a round frame
 * standing alone and an upright frame beside a caption. Two pieces of state steer this: whether
 * the large view was asked for, and which address failed to load. The modal is visible only while
 * both allow it, so a failed thumbnail does not open.
 */
import ZoomIn from 'lucide-react-native/icons/zoom-in';
import { useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { size, windowSize } from '#/platform/windowSize';
import { AutoSizedImage } from '#/ui/AutoSizedImage';
import { LuMiModal } from '#/ui/LuMiModal';
import { TapOutside } from '#/ui/TapOutside';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { lookOf } from './look';
import { BubbleCard, itemMargins, textOf } from './parts';
import type { BubbleProps } from './types';

/**
 * Half the side as radius turns the square into a circle: a side of 220 gives a radius of 110.
 * Nothing is scaled here, so the caller passes a side that is already in final units.
 */
const circle = (side: number) => ({ width: side, height: side, borderRadius: side / 2 });

/** The cards or the chart that a reading is about; a tap shows them large. */
export function TarotCardShot({ content, type, blackStyle }: BubbleProps) {
  const look = lookOf(blackStyle);
  const [isLarge, setLarge] = useState(false);
  const open = () => setLarge(true);
  const close = () => setLarge(false);
  const address = textOf(content);
  // Keeps the address that failed, not a mere yes or no. When the content changes to another
  // address, the comparison below no longer matches and the picture can be opened again without a
  // reset.
  const [broken, setBroken] = useState('');
  // False while the address is still awaited and after it failed. It governs the touch on the
  // caption, the hint under it and the modal, so these three agree.
  const canOpen = address !== '' && address !== broken;
  const isChart = type === 'astro';
  const small = isChart ? circle(size(220)) : cards;
  // In a window 375 wide the chart gets a side of 335 and a radius of 167.5. Cards take the full
  // 375 and are given no height, which leaves the height to the picture inside.
  const large = isChart ? circle(windowSize.width - 40) : { width: windowSize.width };

  // Shared by both layouts below, so a change here affects charts and cards alike. While there is
  // no address, a spinner holds the place in a frame that already has its final size.
  const thumbnail = (
    <View style={[styles.frame, small, isChart && styles.wheel, { backgroundColor: look.bubble }]}>
      {address ? (
        <AutoSizedImage
          imageUrl={address}
          label={isChart ? '查看星图' : '查看卡牌'}
          width={small.width}
          color={look.text}
          handleImagePress={open}
          onError={() => setBroken(address)}
        />
      ) : (
        <ActivityIndicator size="large" color={look.text} style={styles.waiting} />
      )}
    </View>
  );

  return (
    <>
      {isChart ? (
        <View style={itemMargins}>{thumbnail}</View>
      ) : (
        <BubbleCard blackStyle={blackStyle} style={styles.hand}>
          {thumbnail}
          <Touch disabled={!canOpen} onPress={open} style={styles.caption}>
            <Text size={17} serif bold style={{ color: look.named }}>
              你抽到的牌
            </Text>
            {canOpen && (
              <View style={styles.hint}>
                <ZoomIn size={size(14)} color={look.second} strokeWidth={1.8} />
                <Text size={12} style={{ color: look.second }}>
                  查看大图
                </Text>
              </View>
            )}
          </Touch>
        </BubbleCard>
      )}
      <LuMiModal
        visible={isLarge && canOpen}
        onClose={close}
        animationIn="fadeIn"
        animationOut="fadeOut"
        backdropOpacity={1}
      >
        <TapOutside onPress={close} />
        <View style={[styles.frame, large, isChart && styles.wheel]}>
          <AutoSizedImage
            imageUrl={address}
            label="关闭"
            width={large.width}
            color="#fff"
            handleImagePress={close}
          />
        </View>
      </LuMiModal>
    </>
  );
}

const cards = { width: size(63), height: size(134), borderRadius: size(4) };

const styles = StyleSheet.create({
  hand: {
    alignSelf: 'flex-start',
    flexDirection: 'row',
    gap: 0,
    paddingVertical: size(11),
    paddingHorizontal: size(11),
  },
  caption: {
    justifyContent: 'center',
    paddingLeft: size(16),
    paddingRight: size(12),
    gap: size(4),
  },
  hint: { flexDirection: 'row', alignItems: 'center', gap: size(4) },
  // A circle has no corner in which the text of a failure could be read.
  wheel: { alignItems: 'center', justifyContent: 'center' },
  frame: { overflow: 'hidden' },
  waiting: { flex: 1 },
});
