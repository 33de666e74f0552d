/*
 * Shows a QR code for adding customer service as a contact, with a line of instruction under it.
 * The picture is addressed below the configured PICTURE_HOST, and nothing is entered or sent here.
 */
import { StyleSheet, View } from 'react-native';
import { QrCard } from '#/features/counsellors/QrCard';
import { size } from '#/platform/windowSize';
import { settings } from '#/shell/settings';
import { Screen } from '#/ui/Screen';
import { Text } from '#/ui/Text';

export default function TeacherFeedback() {
  return (
    <Screen title="问题反馈" scroll>
      <View style={styles.column}>
        <QrCard uri={`${settings.PICTURE_HOST}/mine/customer-service.png`} />
        <Text size={16}>扫码添加客服好友</Text>
      </View>
    </Screen>
  );
}

const styles = StyleSheet.create({
  column: { alignItems: 'center', gap: size(16), marginTop: size(150) },
});
