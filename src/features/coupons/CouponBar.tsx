/*
 * Draws a one-line or two-line bar with an icon, a button that follows a link, and a close
 * control. The host supplies all words and the link, and stays in charge of whether the bar is
 * shown. The only state is a time lock in a ref that holds back repeated taps on the button.
 */
import Ticket from 'lucide-react-native/icons/ticket-percent';
import { type ReactNode, useRef } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { handleAppMessage } from '#/features/links';
import { size } from '#/platform/windowSize';
import { Glyph } from '#/ui/Glyph';
import { ShadedText } from '#/ui/ShadedText';
import { gradient } from '#/ui/styling';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { Theme } from '#/ui/theme';
import { day } from '#/ui/tokens';

interface Props {
  /** The first line: plain words, highlighted ones, and plain ones again. */
  words: [plain: string, highlighted?: string, rest?: string];
  /**
   * Drawn under the first line in the same column; the bar's height is fixed and does not grow for
   * it.
   */
  secondLine?: ReactNode;
  /** Of the button, which follows `link`. */
  caption: string;
  /**
   * Handed to handleAppMessage as it is, even when undefined.
   */
  link?: string;
  /**
   * The bar does not hide itself; the host has to stop drawing it.
   */
  onClose?: () => void;
  /** Between the button and the close control, as a design length. */
  buttonGap?: number;
  /**
   * Applied after the bar's own style, so it can override it.
   */
  style?: StyleProp<ViewStyle>;
}

/** Entering a room takes a moment, in which further taps would start it again. */
const LOCK = 5000;

/** The slim bar that tells of a free turn on a counsellor's microphone and leads there. */
export function CouponBar({
  words: [plain, highlighted, rest],
  secondLine,
  caption,
  link,
  onClose,
  buttonGap = 12,
  style,
}: Props) {
  // A ref, because the lock changes nothing that is drawn. It belongs to one mounted bar: a bar
  // mounted anew starts unlocked.
  const lockedUntil = useRef(0);
  function follow() {
    // After a tap at 10,000 ms the lock lasts until 15,000: a tap at 14,999 is dropped, one at
    // 15,000 goes through. Dropped taps do not prolong it, and nothing releases it early.
    if (Date.now() < lockedUntil.current) return;
    lockedUntil.current = Date.now() + LOCK;
    handleAppMessage({ activityName: link });
  }

  // Both touch areas stretch over the full height of the bar, so a tap above or below the button
  // still counts. The gap between button and close control is padding of the latter: with the
  // default of 12, its area is 12 + 24 + 8 = 44 wide, and a tap in the gap closes.
  return (
    <Theme mode="day">
      <View style={[styles.bar, style]}>
        <View style={styles.icon}>
          <Ticket size={size(22)} color={day.onAction} strokeWidth={1.7} />
        </View>
        <View style={styles.texts}>
          <View style={styles.line}>
            <Words text={plain} />
            {highlighted ? (
              <ShadedText text={highlighted} from="#7642EB" to="#B142EB" letter={14} weight="600" />
            ) : null}
            {rest ? <Words text={rest} /> : null}
          </View>
          {secondLine}
        </View>
        <Touch onPress={follow} style={styles.target}>
          <View style={styles.button}>
            <Text size={12} bold tone="onAction">
              {caption}
            </Text>
          </View>
        </Touch>
        <Touch
          label="关闭"
          onPress={onClose}
          style={[styles.target, { paddingLeft: size(buttonGap), paddingRight: size(8) }]}
        >
          <View style={styles.close}>
            <Glyph name="close" size={size(16)} color={day.third} width={2} />
          </View>
        </Touch>
      </View>
    </Theme>
  );
}

/**
 * Plain words may shrink and are cut to one line, so a long text gives way within the row instead
 * of wrapping.
 */
const Words = ({ text }: { text: string }) => (
  <Text bold numberOfLines={1} style={styles.words}>
    {text}
  </Text>
);

const styles = StyleSheet.create({
  bar: {
    height: size(56),
    paddingLeft: size(6),
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: day.card,
    ...gradient('linear-gradient(100deg, #EADFFF, #FBF3FF 55%, #FFF4E6)'),
  },
  icon: {
    width: size(40),
    height: size(40),
    borderRadius: size(13),
    alignItems: 'center',
    justifyContent: 'center',
    ...gradient('linear-gradient(140deg, #B142EB, #7642EB)'),
  },
  texts: { flex: 1, marginHorizontal: size(8) },
  line: { flexDirection: 'row', alignItems: 'center' },
  words: { flexShrink: 1, color: 'rgba(0, 0, 0, 0.9)' },
  target: { alignSelf: 'stretch', justifyContent: 'center' },
  button: {
    width: size(80),
    height: size(30),
    borderRadius: size(15),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: day.action,
  },
  close: { width: size(24), height: size(24), alignItems: 'center', justifyContent: 'center' },
});
