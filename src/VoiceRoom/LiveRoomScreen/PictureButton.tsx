/*
 * Draws the room's buttons from tables instead of image files. A name picks an entry in `looks`,
 * which holds the words, icon and measures, and its `paint` picks the colours in `paints`.
 * `PictureButton` joins the two inside a touch area that may be larger than the visible face. The
 * first-link badge borrows the gold paint but takes no press.
 */
import Hourglass from 'lucide-react-native/icons/hourglass';
import MessageCircleQuestionMark from 'lucide-react-native/icons/message-circle-question-mark';
import Mic from 'lucide-react-native/icons/mic';
import NotebookPen from 'lucide-react-native/icons/notebook-pen';
import PhoneOff from 'lucide-react-native/icons/phone-off';
import Ticket from 'lucide-react-native/icons/ticket';
import Undo2 from 'lucide-react-native/icons/undo-2';
import VenetianMask from 'lucide-react-native/icons/venetian-mask';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { size } from '#/platform/windowSize';
import { gradient } from '#/ui/styling';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { fade, night, touch } from '#/ui/tokens';

/**
 * `ink` colours both the icon and the words, `face` is the style of the shape behind them. The
 * keys are the values allowed for `Look.paint`, so a paint has to exist here before a look can
 * name it.
 */
const paints = {
  strong: {
    ink: night.onAction,
    face: gradient(`linear-gradient(135deg, #9468F7, ${night.action})`),
  },
  gold: {
    ink: night.card,
    face: gradient(`linear-gradient(135deg, ${night.goldText}, ${night.gold})`),
  },
  danger: { ink: night.onAction, face: { backgroundColor: night.danger } },
  veiled: {
    ink: night.goldText,
    face: {
      backgroundColor: fade(night.raised, 0.85),
      borderWidth: 1,
      borderColor: fade(night.gold, 0.45),
    },
  },
  quiet: {
    ink: night.text,
    face: {
      backgroundColor: fade(night.raised, 0.85),
      borderWidth: 1,
      borderColor: '#FFFFFF1F',
    },
  },
};

interface Look {
  /**
   * Also the label of the touch area, whether or not the words are drawn.
   */
  words: string;
  paint: keyof typeof paints;
  /**
   * Width and height are design measures; `PictureButton` puts them through `size` for the actual
   * window.
   */
  width: number;
  height: number;
  /**
   * `Mic` only lends its type, which the other icons share. A look without an icon shows its words
   * alone.
   */
  icon?: typeof Mic;
  /** The words are for a screen reader only. */
  iconOnly?: boolean;
  /** A tile with the words under the icon, as narrow as the tools that it stands on. */
  stacked?: boolean;
}

/**
 * Spread into four looks, so a change here resizes all four together.
 */
const inBar = { width: 94, height: 40 };

/**
 * `satisfies` checks the entries against `Look` yet keeps their literal keys, so `name` accepts
 * only names from this table. Annotating it as a `Record<string, Look>` would let through any
 * string.
 */
const looks = {
  'free-link': { words: '免费连麦', paint: 'strong', icon: Ticket, ...inBar },
  public: { words: '公开连麦', paint: 'strong', icon: Mic, ...inBar },
  'anonymous-link': { words: '匿名连麦', paint: 'veiled', icon: VenetianMask, ...inBar },
  paimaizhong: { words: '排麦中', paint: 'veiled', icon: Hourglass, ...inBar },
  disconnect: {
    words: '下麦',
    paint: 'danger',
    icon: PhoneOff,
    iconOnly: true,
    width: 40,
    height: 40,
  },
  faqilianmai: { words: '发起连麦', paint: 'strong', width: 84, height: 30 },
  tuichuqingping: { words: '退出清屏', paint: 'quiet', icon: Undo2, width: 96, height: 36 },
  'write-note': { words: '咨询笔记', paint: 'veiled', icon: NotebookPen, width: 104, height: 32 },
  'room-ask': {
    words: '向TA提问',
    paint: 'gold',
    icon: MessageCircleQuestionMark,
    stacked: true,
    width: 52,
    height: 58,
  },
  'buzu-chongzhi': { words: '立即充值', paint: 'gold', width: 86, height: 28 },
} satisfies Record<string, Look>;

interface Props {
  name: keyof typeof looks;
  /**
   * Called without arguments: the press event is not passed on.
   */
  onPress: () => void;
  /** Of the area that takes the press, which is never lower than a finger needs. */
  style?: StyleProp<ViewStyle>;
}

/** The room's own buttons, each with its words, icon and colours. */
export function PictureButton({ name, onPress, style }: Props) {
  // The `Look` annotation is needed: entries that leave out `icon`, `iconOnly` or `stacked` have
  // no such key in their own type, and could not be destructured for it.
  const { words, paint, width, height, icon: Icon, iconOnly, stacked }: Look = looks[name];
  const { ink, face } = paints[paint];
  // Half the height rounds the ends fully: 94 by 40 gets a radius of 20 and becomes a pill, 40 by
  // 40 a circle. For a stacked look, `tile` comes later in the style list and replaces the radius,
  // so 'room-ask' has 10 instead of 29.
  const shape = { width: size(width), height: size(height), borderRadius: size(height / 2) };
  return (
    <Touch label={words} onPress={() => onPress()} style={[styles.target, style]}>
      <View style={[styles.face, shape, face, stacked && styles.tile]}>
        {Icon && <Icon size={size(iconOnly || stacked ? 20 : 15)} color={ink} strokeWidth={1.8} />}
        {!iconOnly && (
          <Text size={stacked ? 10.5 : 13} bold numberOfLines={1} style={{ color: ink }}>
            {words}
          </Text>
        )}
      </View>
    </Touch>
  );
}

/** Beside the name of somebody who has never linked before. */
export const FirstLinkBadge = () => (
  <View style={[styles.face, styles.badge, paints.gold.face]}>
    <Text size={10} bold numberOfLines={1} style={{ color: paints.gold.ink }}>
      首次连麦
    </Text>
  </View>
);

/**
 * `target` has the minimum height and centres the face in it, so a button 28 high can be pressed a
 * little above and below what is seen.
 */
const styles = StyleSheet.create({
  target: { minHeight: touch, justifyContent: 'center' },
  face: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: size(4) },
  tile: { flexDirection: 'column', borderRadius: size(10) },
  badge: { width: size(52), height: size(16), borderRadius: size(8) },
});
