/*
 * Lays out the dialog that the room's questions share: picture, title, text, extra children and up
 * to two buttons, inside a modal. Callers describe the content as a `DialogContent` object and
 * spread it into `RoomDialog`, which turns each `Choice` into an `Answer`. The dialog holds no
 * state and does not hide itself on a press; the caller's handlers must change `visible`. `Emblem`
 * and `Halo` are ready-made frames for the picture.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { Button } from '#/ui/Button';
import { DialogBox } from '#/ui/DialogBox';
import { LuMiModal } from '#/ui/LuMiModal';
import { byPhrases } from '#/ui/styling';
import { TapOutside } from '#/ui/TapOutside';
import { Text } from '#/ui/Text';
import { day, fade } from '#/ui/tokens';

export interface Choice {
  title: string;
  /**
   * Typed as returning unknown so that plain and async handlers both fit.
   */
  onPress: () => unknown;
  /** For what cannot be taken back. */
  danger?: boolean;
  outlined?: boolean;
  disabled?: boolean;
  /** A red note on the button's upper edge. */
  badge?: string;
}

export interface DialogContent {
  /** Above the title. */
  picture?: ReactNode;
  /**
   * A node and not just a string, so a title can be a component that updates itself, as the coupon
   * countdown in `CloseModal` does.
   */
  title?: ReactNode;
  text?: ReactNode;
  /**
   * Drawn in the quiet look unless `outlined` is set. Leaving out one side removes its button, and
   * the other takes the full row.
   */
  left?: Choice;
  right?: Choice;
  /** Below the text. */
  children?: ReactNode;
}

interface Props extends DialogContent {
  visible: boolean;
  zooms?: boolean;
  /** Under the box. */
  below?: ReactNode;
  /** Without these two, a tap beside the box and the back key do nothing. */
  onOutside?: () => void;
  onBackKey?: () => void;
}

/** The form that the room's questions and notices share. */
export function RoomDialog({ visible, zooms, onOutside, onBackKey, below, ...content }: Props) {
  // Whatever is not named in the parameters is content; a new field in `DialogContent` has to be
  // unpacked here to be drawn.
  const { picture, title, text, left, right, children } = content;
  // An empty title or text gives null, so no blank line takes up space.
  return (
    <LuMiModal
      visible={visible}
      animationIn={zooms ? 'zoomIn' : 'fadeIn'}
      animationOut={zooms ? 'zoomOut' : 'fadeOut'}
      onClose={onBackKey}
    >
      <TapOutside onPress={onOutside} />
      <DialogBox
        buttons={
          <>
            {left && <Answer {...left} quiet />}
            {right && <Answer {...right} />}
          </>
        }
      >
        {picture && <View style={styles.picture}>{picture}</View>}
        {title ? (
          <Text size={17} bold center role="heading" style={byPhrases}>
            {title}
          </Text>
        ) : null}
        {text ? (
          <Text center tone="second">
            {text}
          </Text>
        ) : null}
        {children}
      </DialogBox>
      {below}
    </LuMiModal>
  );
}

function Answer({
  title,
  onPress,
  danger,
  outlined,
  disabled,
  badge,
  quiet,
}: Choice & { quiet?: boolean }) {
  // The first match wins. A left button with `danger` is still quiet, a right one with `danger` is
  // red, and `outlined` overrides both.
  const look = outlined ? 'outline' : quiet ? 'quiet' : danger ? 'danger' : 'strong';
  return (
    <View style={styles.answer}>
      <Button
        title={title}
        look={look}
        disabled={disabled}
        onPress={onPress}
        style={styles.button}
      />
      {badge ? (
        <View style={styles.badge} pointerEvents="none">
          <Text size={10} bold tone="onAction" numberOfLines={1}>
            {badge}
          </Text>
        </View>
      ) : null}
    </View>
  );
}

interface EmblemProps {
  /** As `lucide-react-native/icons/NAME` gives it. */
  icon: React.ComponentType<{ size?: number; color?: string; strokeWidth?: number }>;
  color?: string;
}

/** A dialog's picture where it is about nobody in particular. */
export const Emblem = ({ icon: Icon, color = day.action }: EmblemProps) => (
  <View style={[styles.emblem, { backgroundColor: fade(color, 0.1) }]} aria-hidden>
    <Icon size={size(28)} color={color} strokeWidth={1.6} />
  </View>
);

/** Two soft rings around somebody's picture. */
export const Halo = ({ children }: { children: ReactNode }) => (
  <View style={[styles.ring, { backgroundColor: fade(day.action, 0.05) }]}>
    <View style={[styles.ring, { backgroundColor: fade(day.action, 0.09) }]}>{children}</View>
  </View>
);

/**
 * `flex: 1` gives two buttons equal widths. The negative `top` lifts the badge over the button's
 * edge. Each ring adds 6 on every side, so a picture 64 wide gets rings of 76 and 88 before
 * scaling; the radius of 60 is more than half of either, which keeps them round.
 */
const styles = StyleSheet.create({
  picture: { alignItems: 'center', marginBottom: size(4) },
  answer: { flex: 1, marginTop: size(4) },
  button: { height: size(46), paddingHorizontal: size(4) },
  badge: {
    position: 'absolute',
    top: size(-10),
    right: 0,
    paddingHorizontal: size(7),
    paddingVertical: size(1),
    borderRadius: size(9),
    borderBottomLeftRadius: size(2),
    backgroundColor: day.danger,
  },
  emblem: {
    width: size(60),
    height: size(60),
    borderRadius: size(30),
    alignItems: 'center',
    justifyContent: 'center',
  },
  ring: { padding: size(6), borderRadius: size(60) },
});
