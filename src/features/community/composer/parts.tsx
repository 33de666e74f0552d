/*
 * Holds the small parts of the comment sheet: the chosen picture with its delete button, the send
 * button, and the button that picks a picture. The first two just draw and pass taps on.
 * `UploadImgBtn` also asks for the permission, opens the picker and sees to the field's focus when
 * that ends without a picture.
 */
import { Image } from 'expo-image';
import ImageIcon from 'lucide-react-native/icons/image';
import { StyleSheet, View } from 'react-native';
import { Permission } from '#/features/permissions/permission';
import { ImageUtils } from '#/features/viewer/imageUtils';
import { getMessage } from '#/lib/messages';
import { size } from '#/platform/windowSize';
import { Glyph } from '#/ui/Glyph';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day, touch } from '#/ui/tokens';

export const ImgCard = ({ path, onDelete }: { path: string; onDelete: () => void }) => (
  <View style={styles.card}>
    <Image source={path} contentFit="cover" style={styles.picture} />
    <Touch label="删除图片" onPress={onDelete} style={styles.remove}>
      <View style={styles.badge}>
        <Glyph name="close" size={size(10)} width={2.6} color={day.onAction} />
      </View>
    </Touch>
  </View>
);

/**
 * The coloured shape is 32 high inside a button as high as `touch`, so the area for the tap does
 * not depend on its look.
 */
export const SendBtn = ({ disabled, onPress }: { disabled: boolean; onPress: () => void }) => (
  <Touch disabled={disabled} onPress={onPress} style={styles.button}>
    <View style={[styles.send, disabled && styles.pale]}>
      <Text bold tone="onAction">
        发送
      </Text>
    </View>
  </Touch>
);

interface UploadProps {
  /**
   * Gets the path as the picker gives it; nothing is uploaded at this point.
   */
  onChosen: (path: string) => void;
  iptFocus: () => void;
  iptBlur: () => void;
}

export function UploadImgBtn({ onChosen, iptFocus, iptBlur }: UploadProps) {
  async function choose() {
    // A truthy answer ends the choice here and takes the focus from the field. Otherwise the
    // picker opens.
    if (await Permission.requestPhotoPermissionStateSync(iptFocus)) return iptBlur();
    try {
      onChosen(await ImageUtils.chooseImgFromPick(iptFocus));
    } catch (error) {
      // A picker that fails over a permission leads to the alert, which is handed `iptFocus`;
      // after another failure the field gets its focus back directly.
      if (getMessage(error).includes('permission'))
        Permission.showCustomPermissionAlert('photo', iptFocus);
      else iptFocus();
    }
  }
  return (
    <Touch onPress={choose} style={styles.button}>
      <ImageIcon size={size(22)} color={day.text} strokeWidth={1.6} />
      <Text tone="second">图片</Text>
    </Touch>
  );
}

/**
 * `remove` is 36 wide, 10 + 3 + 10 + 3 + 10 before scaling. Moved out by 16, its centre lies 2
 * inside the picture's corner, and the padding makes the small cross easier to hit.
 */
const styles = StyleSheet.create({
  card: { alignSelf: 'flex-start', marginTop: size(10) },
  picture: { width: size(44), height: size(44), borderRadius: size(6) },
  remove: { position: 'absolute', top: -size(16), right: -size(16), padding: size(10) },
  badge: { padding: size(3), borderRadius: size(8), backgroundColor: day.text },
  button: { height: touch, flexDirection: 'row', alignItems: 'center', gap: size(6) },
  send: {
    height: size(32),
    paddingHorizontal: size(18),
    borderRadius: size(16),
    justifyContent: 'center',
    backgroundColor: day.action,
  },
  pale: { backgroundColor: '#E4D9FB' },
});
