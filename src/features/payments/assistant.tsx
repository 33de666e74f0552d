/*
 * Shows the service assistant's card and the QR code that leads to it, and saves that code as a
 * picture. Display and saving share one address, so the picture saved is the one shown. The parts
 * keep no state and do not call each other: whoever places them decides what a long press does.
 */
import { Image } from 'expo-image';
import { StyleSheet, View } from 'react-native';
import { savePicture } from '#/features/permissions/savePicture';
import { size } from '#/platform/windowSize';
import { settings } from '#/shell/settings';
import { StarRing } from '#/ui/StarRing';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day, night } from '#/ui/tokens';

/** Leads to the service assistant in WeChat. */
const qrCode = `${settings.PICTURE_HOST}/tarot/home/erweima.jpg`;

export const saveQrCode = () => savePicture(qrCode);

export const Assistant = ({ title = '帮你解决产品、支付等各类问题' }: { title?: string }) => (
  <View style={styles.assistant}>
    <View style={styles.face}>
      <StarRing size={size(52)} />
    </View>
    <Text size={17} bold>
      澄观璐米小助手
    </Text>
    <Text size={12} tone="second" center>
      {title}
    </Text>
  </View>
);

/**
 * Without a handler the touch is disabled and the code is a plain picture; saving needs a caller
 * that passes something like saveQrCode.
 */
export const QrCode = ({ onLongPress }: { onLongPress?: () => void }) => (
  <Touch
    role="img"
    label="小助手的微信二维码"
    disabled={!onLongPress}
    onLongPress={onLongPress}
    style={styles.frame}
  >
    <Image source={qrCode} style={styles.code} />
  </Touch>
);

const styles = StyleSheet.create({
  assistant: { alignItems: 'center', gap: size(4) },
  face: {
    width: size(64),
    height: size(64),
    marginBottom: size(4),
    borderRadius: size(32),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: night.raised,
  },
  /** White whatever the theme: a camera has to read it. */
  frame: {
    padding: size(12),
    borderRadius: size(16),
    borderWidth: 1,
    borderColor: day.gold,
    backgroundColor: '#FFF',
  },
  code: { width: size(168), height: size(168) },
});
