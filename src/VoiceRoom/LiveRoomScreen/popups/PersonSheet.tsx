/*
 * Provides the white sheet on which the room's popups show a person, and the small parts they put
 * into it. `PersonSheet` lays out avatar, name, content, buttons and corner, and passes the rest
 * of its props on to `PlainSheet`, which deals with opening, closing and the safe area. Nothing
 * here keeps state: the owner sets `visible` and has to change it when `onClose` is called.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { MemberAvatar } from '#/features/room/MemberAvatar';
import { size } from '#/platform/windowSize';
import { Button } from '#/ui/Button';
import { useInsets } from '#/ui/Screen';
import { SheetFrame } from '#/ui/SheetFrame';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day, radius, space, touch } from '#/ui/tokens';

interface SheetProps {
  visible: boolean;
  /** A tap above the sheet and the back key ask for it. */
  onClose: () => void;
  /** In place of sliding. */
  fades?: boolean;
  children?: ReactNode;
}

/** A white sheet at the foot of the room, without a title. */
export function PlainSheet({ visible, onClose, fades, children }: SheetProps) {
  // The bottom inset is added to the padding, so the buttons stay clear of the system's bar.
  const insets = useInsets();
  return (
    <SheetFrame
      visible={visible}
      onClose={onClose}
      animationIn={fades ? 'fadeIn' : undefined}
      animationOut={fades ? 'fadeOut' : undefined}
    >
      <View style={[styles.sheet, { paddingBottom: insets.bottom + size(16) }]}>{children}</View>
    </SheetFrame>
  );
}

interface Props extends SheetProps {
  avatar?: string | null;
  anonymous?: boolean;
  avatarSize?: number;
  /**
   * Without it the avatar is a plain view that takes no taps.
   */
  onAvatarPress?: () => void;
  name?: string;
  nameSize?: number;
  /** At the top right. */
  corner?: ReactNode;
  /** One row at the foot, each as wide as the other. */
  buttons: ReactNode;
}

/** The card of somebody in the room: their avatar stands half above its edge. */
export function PersonSheet({
  avatar,
  anonymous,
  avatarSize = 72,
  onAvatarPress,
  name,
  nameSize = 20,
  corner,
  buttons,
  children,
  ...sheet
}: Props) {
  const picture = <MemberAvatar avatar={avatar} anonymous={anonymous} size={avatarSize} />;
  // Half the avatar plus the frame's padding of 3 brings its centre on to the sheet's edge: 72 is
  // raised by 39, 64 by 35. Whoever changes that padding must change the 3 as well.
  const frame = [styles.frame, { marginTop: -size(avatarSize / 2 + 3) }];
  return (
    <PlainSheet {...sheet}>
      <View style={styles.person}>
        {onAvatarPress ? (
          <Touch label="查看主页" onPress={onAvatarPress} style={frame}>
            {picture}
          </Touch>
        ) : (
          <View style={frame}>{picture}</View>
        )}
        <Text size={nameSize} bold numberOfLines={1} role="heading">
          {name}
        </Text>
        {children}
      </View>
      <View style={styles.buttons}>{buttons}</View>
      <View style={styles.corner}>{corner}</View>
    </PlainSheet>
  );
}

/**
 * The touch area has the full `touch` height, though the text is small.
 */
export const CornerAction = ({ title, onPress }: { title: string; onPress: () => void }) => (
  <Touch onPress={onPress} style={styles.cornerAction}>
    <Text size={12} bold tone="second">
      {title}
    </Text>
  </Touch>
);

/**
 * `onPress` may return anything, a promise included, and its result goes on to `Button`. The
 * style's `flex: 1` gives the buttons of a row equal widths.
 */
export const SheetButton = (props: { title: string; strong?: boolean; onPress: () => unknown }) => (
  <Button
    title={props.title}
    look={props.strong ? 'strong' : 'outline'}
    onPress={props.onPress}
    style={styles.button}
  />
);

export const Divider = () => <View style={styles.divider} />;

/**
 * Null and missing counts are both shown as 0, so the row keeps its shape before the numbers are
 * there.
 */
export const FollowCounts = ({
  follows,
  fans,
}: {
  follows?: number | null;
  fans?: number | null;
}) => (
  <View style={styles.counts}>
    <Text tone="second">
      <Text bold tone="text">{`${follows ?? 0}`}</Text> 关注
    </Text>
    <Divider />
    <Text tone="second">
      <Text bold tone="text">{`${fans ?? 0}`}</Text> 粉丝
    </Text>
  </View>
);

/**
 * `frame` has the sheet's colour, so its padding shows as a ring around the avatar; its radius
 * exceeds half the default width of 78, which makes it round. `corner` is placed absolutely and
 * does not push the person down.
 */
const styles = StyleSheet.create({
  sheet: {
    paddingHorizontal: space.margin,
    borderTopLeftRadius: radius.sheet,
    borderTopRightRadius: radius.sheet,
    backgroundColor: day.card,
  },
  person: { alignItems: 'center', gap: size(8) },
  frame: { padding: size(3), borderRadius: size(60), backgroundColor: day.card },
  corner: { position: 'absolute', top: size(4), right: size(8) },
  cornerAction: { height: touch, paddingHorizontal: size(12), justifyContent: 'center' },
  buttons: { flexDirection: 'row', gap: space.gap, marginTop: size(24) },
  button: { flex: 1 },
  counts: { flexDirection: 'row', alignItems: 'center' },
  divider: { width: 1, height: size(12), marginHorizontal: size(12), backgroundColor: '#DCDAE8' },
});
