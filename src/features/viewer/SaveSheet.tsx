/*
 * Draws a sheet with a single action, saving the picture, and keeps no state of its own: `visible`
 * decides whether it shows. A press on the action only calls `onSave` and leaves the sheet open,
 * so the owner can keep it up until the download has ended. Its colours are those of the day
 * theme, whatever surrounds it.
 */
import Download from 'lucide-react-native/icons/download';
import { StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { SheetFrame } from '#/ui/SheetFrame';
import { BottomNavBarPlaceholderCompat } from '#/ui/safeArea';
import { TapOutside } from '#/ui/TapOutside';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { Theme } from '#/ui/theme';
import { day, radius } from '#/ui/tokens';

interface Props {
  visible: boolean;
  onClose: () => void;
  /**
   * Called for every press; holding back a second one while a save runs is up to the caller.
   */
  onSave: () => void;
}

export const SaveSheet = ({ visible, onClose, onSave }: Props) => (
  <SheetFrame visible={visible} onClose={onClose}>
    <Theme mode="day">
      <View style={styles.sheet}>
        <TapOutside onPress={onClose} />
        <Touch onPress={onSave} style={styles.action}>
          <View style={styles.ring}>
            <Download size={size(22)} color={day.text} strokeWidth={1.6} />
          </View>
          <Text size={12} tone="second">
            保存图片
          </Text>
        </Touch>
        <BottomNavBarPlaceholderCompat />
      </View>
    </Theme>
  </SheetFrame>
);

/**
 * The radius of `ring` is half its width and height, which makes it a circle; the three change
 * together.
 */
const styles = StyleSheet.create({
  sheet: {
    padding: size(20),
    borderTopLeftRadius: radius.sheet,
    borderTopRightRadius: radius.sheet,
    backgroundColor: day.card,
  },
  action: { alignSelf: 'flex-start', alignItems: 'center', gap: size(8) },
  ring: {
    width: size(52),
    height: size(52),
    borderRadius: size(26),
    borderWidth: 1,
    borderColor: day.line,
    backgroundColor: day.raised,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
