/*
 * Draws the bar that lies over the top of the counsellor's page, in two looks chosen by isWhite.
 * The white one shows the avatar and name between the buttons; the other has only the buttons on a
 * fading shade. The parent decides when to switch and what the more button does, while going back
 * is handled here.
 */
import Ellipsis from 'lucide-react-native/icons/ellipsis';
import { StyleSheet, View } from 'react-native';
import type { CounselorDetail } from '#/api/counsellorPage';
import { MemberAvatar } from '#/features/room/MemberAvatar';
import { size } from '#/platform/windowSize';
import { BackButton } from '#/ui/BackButton';
import { useClosePage } from '#/ui/hooks/useClosePage';
import { IconButton } from '#/ui/IconButton';
import { useInsets } from '#/ui/Screen';
import { gradient } from '#/ui/styling';
import { Text } from '#/ui/Text';
import { day, fade, titleBar } from '#/ui/tokens';

interface Props {
  /** Otherwise the pictures show through it. */
  isWhite: boolean;
  /**
   * Read only by the white look; while it is missing, the avatar and the name get undefined.
   */
  detail?: CounselorDetail | null;
  onMore: () => void;
}

/**
 * The safe area's top inset plus the title bar. It calls a hook, so it may be used only where
 * hooks may.
 */
export const useBarHeight = () => useInsets().top + titleBar.height;

export function Bar({ isWhite, detail, onMore }: Props) {
  const close = useClosePage();
  // Dark on white, light on the shade. Over the pictures the bar is also box-none, so touches
  // between the buttons reach what lies beneath.
  const color = isWhite ? day.text : day.onAction;
  return (
    <View
      pointerEvents={isWhite ? 'auto' : 'box-none'}
      style={[styles.bar, { height: useBarHeight() }, isWhite ? styles.white : styles.shade]}
    >
      <BackButton color={color} onPress={close} />
      {isWhite && (
        <View style={styles.title}>
          <MemberAvatar size={28} avatar={detail?.avatar} />
          <Text size={16} bold numberOfLines={1} style={styles.name}>
            {detail?.nickname}
          </Text>
        </View>
      )}
      <IconButton icon={Ellipsis} label="更多操作" size={24} color={color} onPress={onMore} />
    </View>
  );
}

/**
 * Being absolute, the bar takes no room in the page. Aligning to the end keeps the buttons at the
 * bottom of the bar, below the inset.
 */
const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    zIndex: 1,
    top: 0,
    left: 0,
    right: 0,
    paddingRight: size(4),
    flexDirection: 'row',
    alignItems: 'flex-end',
    justifyContent: 'space-between',
  },
  white: { backgroundColor: day.card },
  // The light buttons must be seen on a light picture too.
  shade: gradient(`linear-gradient(180deg, ${fade(day.text, 0.35)}, ${fade(day.text, 0)})`),
  title: { height: titleBar.height, flexDirection: 'row', alignItems: 'center', gap: size(8) },
  name: { maxWidth: size(180) },
});
