/*
 * Draws a page that invites the user to join by scanning a QR code, whose address arrives in the
 * route params. The same value goes to the card that shows the code and to the press that saves
 * it, so both deal with one picture. The page keeps no state of its own.
 */
import { useRoute } from '@react-navigation/native';
import Download from 'lucide-react-native/icons/download';
import { StyleSheet, View } from 'react-native';
import { QrCard } from '#/features/counsellors/QrCard';
import { savePicture } from '#/features/permissions/savePicture';
import { size } from '#/platform/windowSize';
import { Screen } from '#/ui/Screen';
import { StarRing } from '#/ui/StarRing';
import { gradient } from '#/ui/styling';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day, radius, touch } from '#/ui/tokens';

export default function BecomeTalent() {
  // A route opened without params yields undefined, and the empty object keeps the destructuring
  // from throwing then. The default steps in when qrcode is missing, but not when it is null. The
  // cast checks nothing at run time, so whoever opens the page has to pass a string.
  const { qrcode = '' } = (useRoute().params ?? {}) as { qrcode?: string };

  return (
    <Screen title="" scroll backdrop={<View style={styles.white} />}>
      <View style={styles.column}>
        <View style={[styles.icon, gradient('linear-gradient(135deg, #212036, #462693)')]}>
          <StarRing size={size(52)} />
        </View>
        <Text size={20} bold role="heading">
          加入我们 成为璐米达人
        </Text>
        <Text tone="second" style={styles.line}>
          入驻通道首次开启 扫码填写资料
        </Text>
        <QrCard uri={qrcode} />
        <Touch onPress={() => savePicture(qrcode)} style={styles.save}>
          <Download size={size(18)} color={day.action} />
          <Text tone="action">保存二维码图片</Text>
        </Touch>
      </View>
    </Screen>
  );
}

const styles = StyleSheet.create({
  white: { ...StyleSheet.absoluteFill, backgroundColor: day.card },
  column: { alignItems: 'center', paddingTop: size(56) },
  icon: {
    width: size(64),
    height: size(64),
    marginBottom: size(20),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.card,
  },
  line: { marginTop: size(6), marginBottom: size(36) },
  save: {
    minHeight: touch,
    marginTop: size(16),
    flexDirection: 'row',
    alignItems: 'center',
    gap: size(6),
  },
});
