/*
 * Shows the assistant with a QR code that can be saved as a picture. A long press on the code and
 * the button below it run the same save function, so the two ways cannot drift apart.
 */
import Download from 'lucide-react-native/icons/download';
import { StyleSheet, View } from 'react-native';
import { Assistant, QrCode, saveQrCode } from '#/features/payments/assistant';
import { size } from '#/platform/windowSize';
import { Screen } from '#/ui/Screen';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { useTheme } from '#/ui/theme';
import { touch } from '#/ui/tokens';

export default function ContactCustomerService() {
  // The icon needs an actual colour, whereas the text beside it names a tone; both are the action
  // colour.
  const theme = useTheme();
  return (
    <Screen scroll>
      <View style={styles.content}>
        <Assistant />
        <QrCode onLongPress={saveQrCode} />
        <Touch onPress={saveQrCode} style={styles.save}>
          <Download size={size(18)} color={theme.actionText} strokeWidth={1.8} />
          <Text size={16} bold tone="action">
            保存二维码图片
          </Text>
        </Touch>
      </View>
    </Screen>
  );
}

/**
 * The save button takes its minimum height from the touch token, as its icon and text alone are
 * lower.
 */
const styles = StyleSheet.create({
  content: { alignItems: 'center', gap: size(24), paddingTop: size(32) },
  save: {
    minHeight: touch,
    paddingHorizontal: size(24),
    flexDirection: 'row',
    alignItems: 'center',
    gap: size(6),
  },
});
