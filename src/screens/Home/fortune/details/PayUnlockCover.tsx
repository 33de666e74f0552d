/*
 * Hides its children behind imitation blurred text while the store says the fortune is locked. A
 * tap on the cover's button opens a dialog, and its confirmation hands over to `shareIndex`, which
 * offers the poster. Nothing here lifts the cover directly: it goes when `isFateViewAuth` turns
 * true in the store, so several covers on one screen open together.
 */
import LockKeyhole from 'lucide-react-native/icons/lock-keyhole';
import LockKeyholeOpen from 'lucide-react-native/icons/lock-keyhole-open';
import { type ReactNode, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { inert } from '#/platform/inert';
import { size } from '#/platform/windowSize';
import { useAppSelector } from '#/store';
import { Button } from '#/ui/Button';
import { DialogBox } from '#/ui/DialogBox';
import { LuMiModal } from '#/ui/LuMiModal';
import { StarRing } from '#/ui/StarRing';
import { gradient } from '#/ui/styling';
import { TapOutside } from '#/ui/TapOutside';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { night } from '#/ui/tokens';
import { useDrawerColors } from '../colors';
import { shareIndex } from './shareIndex';

/**
 * `wrapperStyle` does double duty: it styles the outer view, and its mere presence makes the false
 * lines keep a wider distance from the edges.
 */
interface Props {
  children: ReactNode;
  /** How tall it is while locked, in design lengths. */
  limitHeight?: number;
  wrapperStyle?: StyleProp<ViewStyle>;
}

/** Keeps a part of the fortune covered until the user has shared its poster. */
export function PayUnlockCover({ children, limitHeight = 90, wrapperStyle }: Props) {
  // While locked, the children stay mounted at zero opacity, clipped to the limited height, so
  // unlocking reveals them without losing their state. The cover gets as many lines as fit: with
  // the default 90, floor((90 - 14) / 24) gives 3.
  const isLocked = !useAppSelector((state) => state.userInfo.isFateViewAuth);
  return (
    <View style={[wrapperStyle, isLocked && { height: size(limitHeight), overflow: 'hidden' }]}>
      <View {...inert(isLocked)} style={isLocked && styles.covered}>
        {children}
      </View>
      {isLocked && <Cover lines={Math.floor((limitHeight - 14) / 24)} isFramed={!!wrapperStyle} />}
    </View>
  );
}

/**
 * Taken in turn by line number, so a fifth line would start over at 100%. The last line takes 58%
 * instead, like the end of a paragraph: three lines come out at 100%, 92% and 58%.
 */
const lineWidths = ['100%', '92%', '97%', '84%'] as const;

/** Lines of text out of focus, and the button that offers to sharpen them. */
function Cover({ lines, isFramed }: { lines: number; isFramed: boolean }) {
  const colors = useDrawerColors();
  const [isAsking, setAsking] = useState(false);
  // No real text is blurred: each line is a plain bar whose shadow, in the bar's own colour and
  // without offset, softens its edges.
  const blur = { backgroundColor: colors.edge, boxShadow: `0 0 7px 3px ${colors.edge}` };
  const close = () => setAsking(false);

  // Closes the dialog before sharing, as `shareIndex` may show only a toast when no poster is
  // ready. The cover then stays, and its button can be tapped again.
  function share() {
    close();
    shareIndex('首页点击分享每日指数');
  }

  return (
    <View style={styles.cover}>
      <View style={[styles.lines, isFramed && styles.framed]}>
        {Array.from({ length: lines }, (_, line) => (
          <View
            key={line}
            style={[styles.line, blur, { width: line < lines - 1 ? lineWidths[line % 4] : '58%' }]}
          />
        ))}
      </View>
      <Touch
        onPress={() => setAsking(true)}
        style={[styles.button, { backgroundColor: colors.action }]}
      >
        <LockKeyhole size={size(15)} color={colors.onAction} strokeWidth={2} />
        <Text bold tone="onAction">
          限时免费解锁
        </Text>
      </Touch>

      <LuMiModal
        useProvider
        visible={isAsking}
        onClose={close}
        animationIn="fadeIn"
        animationOut="fadeOut"
      >
        <TapOutside onPress={close} />
        <DialogBox>
          <View style={styles.picture}>
            <StarRing size={size(66)} style={styles.ring} />
            <LockKeyholeOpen size={size(24)} color={night.goldText} strokeWidth={1.8} />
          </View>
          <Text size={18} serif bold center role="heading">
            分享指数，解锁未来星象奥秘！
          </Text>
          <Text center tone="second" style={styles.terms}>
            可免费查看未来七天内日、周、月详解！切换账号需重新解锁
          </Text>
          <Button title="分享指数" onPress={share} />
        </DialogBox>
      </LuMiModal>
    </View>
  );
}

/**
 * `as const` keeps the literal types; widened to string, they would not fit the style types where
 * this is spread.
 */
const centred = { alignItems: 'center', justifyContent: 'center' } as const;

const styles = StyleSheet.create({
  covered: { opacity: 0 },
  cover: { position: 'absolute', inset: 0, ...centred },
  lines: { position: 'absolute', inset: size(8), justifyContent: 'space-around' },
  framed: { insetInline: size(20), insetBlock: size(10) },
  line: { height: size(7), borderRadius: size(4) },
  button: {
    height: size(38),
    paddingHorizontal: size(20),
    borderRadius: size(19),
    flexDirection: 'row',
    gap: size(6),
    boxShadow: '0 4px 14px rgba(118, 66, 235, 0.35)',
    ...centred,
  },
  picture: {
    width: size(72),
    height: size(72),
    borderRadius: size(36),
    alignSelf: 'center',
    marginBottom: size(6),
    ...centred,
    ...gradient('linear-gradient(120deg, #212036, #462693)'),
  },
  ring: { position: 'absolute', opacity: 0.45 },
  terms: { marginHorizontal: size(10), marginBottom: size(12) },
});
