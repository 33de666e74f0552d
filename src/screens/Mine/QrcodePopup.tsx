/*
 * Shows the QR code of the official account in a sheet, with a button that saves the picture to
 * the album. Whether the sheet is open is the parent's state; this part only passes the wish to
 * close back to it.
 */
import Download from 'lucide-react-native/icons/download';
import { StyleSheet, View } from 'react-native';
import { savePicture } from '#/features/permissions/savePicture';
import { Picture } from '#/platform/picture';
import { size } from '#/platform/windowSize';
import { settings } from '#/shell/settings';
import { Sheet } from '#/ui/Sheet';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day, fade, radius } from '#/ui/tokens';

/**
 * Built once when the module loads. The picture on show and the one being saved share this
 * address, so they cannot drift apart.
 */
const imageUrl = `${settings.PICTURE_HOST}/mine/official-account.png`;

export const QrcodePopup = ({ visible, onClose }: { visible: boolean; onClose: () => void }) => (
  <Sheet visible={visible} onClose={onClose} title="澄观璐米公众号">
    <Text tone="second" center style={styles.subtitle}>
      关注后第一时间获取福利到账通知
    </Text>
    <View style={styles.frame}>
      <View role="img" aria-label="公众号二维码" style={styles.code}>
        <Picture uri={imageUrl} />
      </View>
    </View>
    <Touch onPress={() => savePicture(imageUrl)} style={styles.save}>
      <View style={styles.pill}>
        <Download size={size(18)} color={day.onAction} strokeWidth={2} />
        <Text size={16} bold tone="onAction">
          保存二维码到相册
        </Text>
      </View>
      <Text size={12} tone="second" center>
        使用微信打开图片扫码关注～
      </Text>
    </Touch>
  </Sheet>
);

/**
 * The frame adds its padding and border on both sides: 160 + 2 × 14 + 2 × 4 makes 196 units before
 * scaling. The pill's radius of 24 is half its height of 48, which makes its ends round; change
 * the two together.
 */
const styles = StyleSheet.create({
  subtitle: { marginTop: size(-8) },
  frame: {
    alignSelf: 'center',
    marginVertical: size(24),
    padding: size(14),
    borderRadius: radius.hero,
    borderWidth: size(4),
    borderColor: fade(day.action, 0.14),
  },
  code: { width: size(160), height: size(160) },
  save: { gap: size(10) },
  pill: {
    height: size(48),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: size(8),
    borderRadius: size(24),
    backgroundColor: day.action,
  },
});
