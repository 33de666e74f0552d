/*
 * Names the chosen tarot spread and shows its picture small, with a larger view in a modal. The
 * picture's address is loaded by the name of the spread, and one picture element serves both
 * sizes. While loading, the small frame stands empty at its final size; if loading fails or brings
 * no address, the frame goes and the name remains. A separate button lets the user ask for another
 * spread.
 */
import CircleX from 'lucide-react-native/icons/circle-x';
import ZoomIn from 'lucide-react-native/icons/zoom-in';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { getCardImage } from '#/api/readings';
import { Picture } from '#/platform/picture';
import { size } from '#/platform/windowSize';
import { useLoaded } from '#/ui/hooks/useLoaded';
import { IconButton } from '#/ui/IconButton';
import { LuMiModal } from '#/ui/LuMiModal';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day } from '#/ui/tokens';
import { lookOf } from '../look';
import { Divider, Pill } from '../parts';
import type { BubbleProps } from '../types';

/** The spread that the cards will be laid in. */
export function TarotSpreadTip({ switchCardStyle = '', blackStyle }: BubbleProps) {
  const look = lookOf(blackStyle);
  // The loader reads the name of the spread from the props, so the same name is listed under
  // "about". Keep the two in step: a further value used in the request belongs in that list as
  // well.
  const { content, hasFailed } = useLoaded(() => getCardImage(switchCardStyle), {
    about: [switchCardStyle],
  });
  // Undefined both before the answer arrives and when the answer holds no picture. The check below
  // tells these cases apart by looking at the content itself: without content and without a
  // failure, loading is still under way and the frame stays.
  const address = content?.spreadImage;
  // Then the name says enough.
  const hasNone = hasFailed || (content !== undefined && !address);
  const [isLarge, setLarge] = useState(false);
  const close = () => setLarge(false);
  // Null leaves just the background of whichever frame it is put in, so both frames can be drawn
  // before the address is known.
  const picture = address ? <Picture uri={address} fit="cover" /> : null;

  return (
    <>
      <Divider blackStyle={blackStyle} />
      <Text style={{ color: look.third }}>
        当前选择牌阵：<Text style={{ color: look.text }}>{switchCardStyle}</Text>
      </Text>
      {!hasNone && (
        <Touch label="查看牌阵" onPress={() => setLarge(true)} style={[styles.frame, styles.small]}>
          {picture}
          <View style={styles.zoom}>
            <ZoomIn size={size(14)} color={day.onAction} strokeWidth={2} />
          </View>
        </Touch>
      )}
      <LuMiModal
        visible={isLarge}
        onClose={close}
        animationIn="fadeIn"
        animationOut="fadeOut"
        backdropOpacity={0.6}
      >
        <View style={[styles.frame, styles.large]}>{picture}</View>
        <IconButton icon={CircleX} label="关闭" size={40} color={day.onAction} onPress={close} />
      </LuMiModal>
    </>
  );
}

/**
 * Only passes the tap on; which spread comes next is up to the owner of the callback.
 */
export const SwitchCard = ({ onSwitchCard, blackStyle }: BubbleProps) => (
  <Pill
    blackStyle={blackStyle}
    icon="tarot/session/session_change.png"
    title="换个牌阵"
    onPress={onSwitchCard}
  />
);

/**
 * Both frames have fixed sizes, so the arrival of the picture does not move the text around it.
 * The badge is placed absolutely, over the lower right corner of the small frame, and takes no
 * room in the layout.
 */
const styles = StyleSheet.create({
  frame: { borderRadius: size(12), overflow: 'hidden', backgroundColor: day.card },
  small: { width: size(88), height: size(88), marginTop: size(10), marginBottom: size(4) },
  large: { width: size(343), height: size(240), marginBottom: size(40) },
  zoom: {
    position: 'absolute',
    right: size(4),
    bottom: size(4),
    width: size(24),
    height: size(24),
    borderRadius: size(12),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.45)',
  },
});
