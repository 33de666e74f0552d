/*
 * Draws a strip that invites the user to turn notifications on, with a button to the settings.
 */
import BellRing from 'lucide-react-native/icons/bell-ring';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import { StyleSheet, View } from 'react-native';
import { openNotificationSettings } from '#/features/permissions/checks';
import { size } from '#/platform/windowSize';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day, fade, space, touch } from '#/ui/tokens';

/**
 * It does not look at the permission itself, so whoever draws it decides when it is needed. Only
 * the button at the end reacts to a press, not the whole strip.
 */
export const NotificationBanner = () => (
  <View style={styles.banner}>
    <BellRing size={size(18)} color={day.action} />
    <Text style={styles.words}>开启通知，重要消息不错过</Text>
    <Touch onPress={openNotificationSettings} style={styles.button}>
      <Text bold tone="action">
        去开启
      </Text>
      <ChevronRight size={size(16)} color={day.action} />
    </Touch>
  </View>
);

/**
 * The strip has no vertical padding: the button's `touch` height sets its height. `words` takes
 * the free width and so pushes the button to the end.
 */
const styles = StyleSheet.create({
  banner: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: size(8),
    paddingHorizontal: space.margin,
    backgroundColor: fade(day.action, 0.08),
  },
  words: { flex: 1 },
  button: { height: touch, flexDirection: 'row', alignItems: 'center' },
});
