/*
 * Draws the small pill that opens the page of card backs, in colours and with an icon that follow
 * the theme. The caller places it through style.
 */
import { Image } from 'expo-image';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { navigate } from '#/navigation/service';
import { size } from '#/platform/windowSize';
import { settings } from '#/shell/settings';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { useTheme } from '#/ui/theme';
import { touch } from '#/ui/tokens';

const pictures = `${settings.PICTURE_HOST}/tarot/tarot`;

/** Leads to the card backs. */
export function TarotIconButton({ style }: { style?: StyleProp<ViewStyle> }) {
  const { night } = useTheme();
  const icon = night ? 'dark-additem.png?a=1' : 'additem.png';
  // The caller's style comes last and so wins over the target's own. The last two digits of the
  // pill's colours are their opacity: hex 14 is 20 of 255, about 8%.
  return (
    <Touch onPress={() => navigate('TarotCardBack')} style={[styles.target, style]}>
      <View style={[styles.pill, { backgroundColor: night ? '#FFFFFF14' : '#7642EB14' }]}>
        <Image source={`${pictures}/${icon}`} style={styles.icon} />
        <Text size={12} style={{ color: night ? 'rgba(255, 255, 255, 0.55)' : '#7642EB' }}>
          卡背
        </Text>
      </View>
    </Touch>
  );
}

/**
 * The target is as high as a finger needs, and the visible pill is centred in it.
 */
const styles = StyleSheet.create({
  target: { height: touch, justifyContent: 'center' },
  pill: {
    width: size(68),
    height: size(30),
    borderRadius: size(15),
    flexDirection: 'row',
    gap: size(4),
    alignItems: 'center',
    justifyContent: 'center',
  },
  icon: { width: size(16), height: size(16) },
});
