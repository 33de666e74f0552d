/*
 * The fixed pieces of the draw page around the board and the wheel, all placed absolutely over it.
 * They share their measures with layBoard: titleLift moves the heading up by what the spread gains
 * on a short screen, and tip is both the room kept free and the box that Tip fills. Brand goes
 * further and checks the finished slots before it shows itself. None of them keeps state; whether
 * and when they appear is up to the page, which also handles the presses on stop and start.
 */
import CircleStop from 'lucide-react-native/icons/circle-stop';
import { StyleSheet, View } from 'react-native';
import { useWording } from '#/features/settings/useWording';
import { NavigationService } from '#/navigation/service';
import { size } from '#/platform/windowSize';
import { leaveOnce } from '#/ui/BackButton';
import { Glyph } from '#/ui/Glyph';
import { StarRing } from '#/ui/StarRing';
import { gradient } from '#/ui/styling';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { night, touch } from '#/ui/tokens';
import { type Slot, tip, titleLift } from './board';

interface HeadingProps {
  spread: string;
  describe: string;
  isPro: boolean;
  screenHeight: number;
}

/**
 * Title and description are absolute, so a negative margin shifts them without moving anything
 * else. On a screen 667 high, with size(1) = 1, the title goes from 96 to 48 and the description
 * from 124 to 76.
 */
const lifted = (screenHeight: number) => ({ marginTop: -size(titleLift(screenHeight)) });

/**
 * The title's box spans the full width and comes after the arrow, and once lifted it lies over it.
 * Without pointerEvents="none" it would take the arrow's presses on short screens.
 */
export const Heading = ({ spread, describe, isPro, screenHeight }: HeadingProps) => (
  <>
    <Touch label="返回" onPress={() => leaveOnce(NavigationService.goBack)} style={styles.back}>
      <Glyph name="back" size={size(28)} color={night.onAction} />
    </Touch>
    <View style={[styles.title, lifted(screenHeight)]} pointerEvents="none">
      <Text size={20} bold tone="onAction" role="heading">
        {spread}
      </Text>
      {isPro && (
        <View style={[styles.pro, gradient('linear-gradient(100deg, #F7E9C9, #ECBE5E)')]}>
          <Text size={11} bold style={styles.proText}>
            PRO
          </Text>
        </View>
      )}
    </View>
    <Text center style={[styles.describe, lifted(screenHeight)]} pointerEvents="none">
      {describe}
    </Text>
  </>
);

/** Between the spread and the tip, where there is room for it. */
export function Brand({ slots, screenHeight }: { slots: Slot[]; screenHeight: number }) {
  // Read from the style itself, so the check follows when the line is moved. Both must stay plain
  // numbers for that.
  const { top, height } = styles.brandLine;
  // With size(1) = 1, every slot has to end above 482 - 24 = 458, empty ones included. Labels
  // below a card are not counted; the 24 units leave room for them.
  const isFree = slots.every((slot) => slot.y + slot.height < top - size(24));
  // The line ends at 482 + 36 = 518. A screen 812 high has its tip at 552, so it fits; at 667 the
  // tip begins at 407 and the line is left out.
  if (!isFree || top + height > screenHeight - tip.bottom - tip.height) return null;
  return (
    <Text serif size={17} center style={styles.brandLine} aria-hidden>
      澄观璐米
    </Text>
  );
}

/** What to do, and once all cards lie there, that it is done. */
export function Tip({ isComplete }: { isComplete: boolean }) {
  // The word for the cards comes from the wording settings, so it is inserted into the sentence
  // and not written out.
  const { tarot } = useWording().comment;
  return (
    <View style={styles.tip} pointerEvents="none">
      <Text center tone="second">
        {isComplete
          ? `${tarot}师已接收您所选${tarot}的信息和能量`
          : '左右滑动并根据你的直觉选择，单击即可选中'}
      </Text>
      {isComplete && (
        <Text center tone="second">
          点击下方按钮开始解牌吧！
        </Text>
      )}
    </View>
  );
}

/** Under the shuffling cards. */
export const ShufflePause = ({ onStop }: { onStop: () => void }) => (
  <View style={styles.pause}>
    <View style={styles.brand}>
      <StarRing size={size(44)} />
      <Text serif size={17} bold style={styles.lettering}>
        澄观璐米
      </Text>
    </View>
    <Touch onPress={onStop} style={styles.stop}>
      <CircleStop size={size(20)} color={night.onAction} strokeWidth={1.8} />
      <Text size={16} bold tone="onAction">
        停止洗牌
      </Text>
    </Touch>
  </View>
);

interface StartBandProps {
  title: string;
  /**
   * Second line of the button; without it the title stands alone, centred in the same height.
   */
  note?: string;
  onPress: () => void;
}

/** At the lower edge, once the draw is finished. */
export const StartBand = ({ title, note, onPress }: StartBandProps) => (
  <View
    style={[styles.band, gradient('linear-gradient(180deg, rgba(70, 38, 147, 0), #462693)')]}
    pointerEvents="box-none"
  >
    <Touch onPress={onPress} style={styles.start}>
      <Text size={16} bold tone="onAction" style={styles.tight}>
        {title}
      </Text>
      {note && (
        <Text size={12} tone="onAction" style={[styles.tight, styles.note]}>
          {note}
        </Text>
      )}
    </Touch>
  </View>
);

/**
 * Some of these are tied to other places. back is centred on 22 and 60 because the arrow is 28
 * wide: 8 + 14 and 46 + 14; taking off half of touch keeps it there whatever the field's size. tip
 * spreads the box from the board, so the text stays in the room that layBoard left. band needs its
 * zIndex to stand above its siblings on the page.
 */
const styles = StyleSheet.create({
  // The finger's field is larger than the arrow, which stands 8 from the left and 46 from the top.
  back: {
    position: 'absolute',
    left: size(22) - touch / 2,
    top: size(60) - touch / 2,
    width: touch,
    height: touch,
    alignItems: 'center',
    justifyContent: 'center',
  },
  title: {
    position: 'absolute',
    top: size(96),
    left: 0,
    right: 0,
    height: size(24),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: size(6),
  },
  pro: {
    width: size(36),
    height: size(17),
    borderRadius: size(9),
    alignItems: 'center',
    justifyContent: 'center',
  },
  proText: { color: '#462693', lineHeight: size(17) },
  describe: {
    position: 'absolute',
    top: size(124),
    left: size(16),
    width: size(343),
    color: 'rgba(255, 255, 255, 0.6)',
  },
  brandLine: {
    position: 'absolute',
    left: size(124),
    top: size(482),
    width: size(128),
    height: size(36),
    lineHeight: size(36),
    letterSpacing: size(4),
    color: 'rgba(247, 233, 201, 0.35)',
  },
  tip: {
    position: 'absolute',
    left: 0,
    right: 0,
    ...tip,
    justifyContent: 'center',
  },
  pause: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: size(100),
    alignItems: 'center',
    gap: size(20),
  },
  brand: { flexDirection: 'row', alignItems: 'center', gap: size(8) },
  lettering: { color: night.goldText, letterSpacing: size(3) },
  stop: {
    width: size(208),
    height: size(48),
    borderRadius: size(24),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: size(8),
    backgroundColor: night.action,
  },
  band: { position: 'absolute', left: 0, right: 0, bottom: 0, height: size(150), zIndex: 1 },
  start: {
    position: 'absolute',
    left: size(16),
    bottom: size(50),
    width: size(343),
    height: size(52),
    borderRadius: size(26),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: night.action,
  },
  tight: { lineHeight: size(20) },
  note: { opacity: 0.8 },
});
