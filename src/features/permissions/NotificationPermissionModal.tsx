/*
 * Shows a bottom sheet that asks the user to allow notifications. Other code opens it through a
 * function registered with `FunctionUtils`; either answer runs `close`, which hides the sheet and
 * invokes the close function for whoever waits for it, and then the answer is stored. Agreeing
 * also opens the system's settings. The stored answer is not read here, so whoever opens the sheet
 * decides whether to ask again.
 */
import Bell from 'lucide-react-native/icons/bell-ring';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import {
  FUNCTION_KEY_MODAL_NOTIFICATION_PERMISSION_CLOSE,
  FUNCTION_KEY_MODAL_NOTIFICATION_PERMISSION_SHOW,
  FunctionUtils,
} from '#/navigation/functionUtils';
import { alert } from '#/platform/alert';
import { openSettings } from '#/platform/settingsPage';
import { size } from '#/platform/windowSize';
import { logger } from '#/shell/logger';
import { voiceRoomLog } from '#/shell/logUtils';
import { setDataSync } from '#/shell/storage';
import { Button } from '#/ui/Button';
import { useInsets } from '#/ui/Screen';
import { SheetFrame } from '#/ui/SheetFrame';
import { StarRing } from '#/ui/StarRing';
import { gradient } from '#/ui/styling';
import { Text } from '#/ui/Text';
import { useTheme } from '#/ui/theme';
import { day, radius } from '#/ui/tokens';

/** "1" once a person has answered. */
const ANSWERED_KEY = 'popup_notify_status';

const log = (step: string) => voiceRoomLog('NotificationPermissionModal', step);

/**
 * Catches a failed opening itself and points the user to the settings by hand, so `handleOK` can
 * start it without waiting.
 */
async function openAppSettings() {
  log('openAppSettings');
  try {
    await openSettings();
  } catch (error) {
    logger.error('打开设置页面失败:', error);
    alert('无法打开设置', '请手动前往设置页面');
  }
}

/** Asks for notifications after the system said that they are off. Only an answer closes it. */
export function NotificationPermissionModal() {
  const [visible, setVisible] = useState(false);
  // `setVisible` itself is registered: the value passed by the invoker becomes the visibility, and
  // false hides the sheet without passing through `close`. What `register` returns serves as the
  // effect's cleanup.
  useEffect(
    () => FunctionUtils.register(FUNCTION_KEY_MODAL_NOTIFICATION_PERMISSION_SHOW, setVisible),
    [],
  );

  // Runs for answers only. The close function is what lets the waiting page go on, so a new way to
  // answer must come through here as well.
  function close() {
    log('onClose');
    setVisible(false);
    FunctionUtils.invoke(FUNCTION_KEY_MODAL_NOTIFICATION_PERMISSION_CLOSE);
  }
  function handleReject() {
    log('handleReject');
    close();
    setDataSync(ANSWERED_KEY, '1');
  }
  function handleOK() {
    log('handleOK');
    close();
    // Not awaited: the answer is stored at once, whether or not the settings page opens.
    void openAppSettings();
    setDataSync(ANSWERED_KEY, '1');
  }
  return (
    <SheetFrame visible={visible}>
      <Question onOk={handleOK} onReject={handleReject} />
    </SheetFrame>
  );
}

/**
 * Kept free of state: both buttons only report upwards, and `SheetFrame` decides whether it shows.
 */
function Question({ onOk, onReject }: { onOk: () => void; onReject: () => void }) {
  const theme = useTheme();
  const insets = useInsets();
  // The bottom padding is the larger of the two, not their sum: with `size(16)` at 16, an inset of
  // 34 gives 34 and an inset of 0 gives 16.
  return (
    <View
      style={[
        styles.panel,
        { backgroundColor: theme.card, paddingBottom: Math.max(insets.bottom, size(16)) },
      ]}
    >
      <View style={[styles.picture, gradient('linear-gradient(120deg, #212036, #462693)')]}>
        <StarRing size={size(230)} style={styles.ring} />
        <Bell size={size(40)} color={day.gold} strokeWidth={1.4} />
      </View>
      <Text size={20} bold center role="heading">
        我们想及时通知您
      </Text>
      <Text tone="second" center style={styles.text}>
        打开通知，方便璐米为您提供量身定制的心灵指引，不错过重要信息
      </Text>
      <Button title="好的" onPress={onOk} style={styles.button} />
      <Button title="拒绝" look="quiet" color="transparent" onPress={onReject} />
    </View>
  );
}

/**
 * The picture's margins of -24 undo the panel's padding of 24, so the gradient reaches both edges;
 * change them together. The panel's hidden overflow then cuts it to the round corners, and the
 * picture's own cuts the ring, which at 230 is taller than its 120.
 */
const styles = StyleSheet.create({
  panel: {
    borderTopLeftRadius: radius.sheet,
    borderTopRightRadius: radius.sheet,
    paddingHorizontal: size(24),
    overflow: 'hidden',
  },
  picture: {
    height: size(120),
    marginHorizontal: size(-24),
    marginBottom: size(24),
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
  },
  ring: { position: 'absolute', opacity: 0.4 },
  text: { marginTop: size(8) },
  button: { marginTop: size(24), marginBottom: size(4) },
});
