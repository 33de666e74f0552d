/*
 * A top bar with a centred title, a way back and, if asked for, a button to the card backs. Only
 * the title is in the flow; both buttons are positioned absolutely, so it stays centred with or
 * without the second one.
 */
import { Image } from 'expo-image';
import { StyleSheet, View } from 'react-native';
import { reportBuryingPoint } from '#/analytics';
import { NavigationService } from '#/navigation/service';
import { size } from '#/platform/windowSize';
import { settings } from '#/shell/settings';
import { leaveOnce } from '#/ui/BackButton';
import { Glyph } from '#/ui/Glyph';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { touch } from '#/ui/tokens';

interface Props {
  title: string;
  /** With the way to the card backs. */
  showSwitchCard?: boolean;
}

const pictures = `${settings.PICTURE_HOST}/tarot/astrolabe`;

/** The top of a section that is a page of its own. */
export function CustomNavigation({ title, showSwitchCard = false }: Props) {
  // Navigates first and then reports the click.
  function openCardBacks() {
    NavigationService.navigate('TarotCardBack');
    reportBuryingPoint('tarotcard_back_click', { action: '去切换卡背' });
  }
  return (
    <View style={styles.bar}>
      <Text size={18} bold center role="heading">
        {title}
      </Text>
      <Touch label="返回" onPress={() => leaveOnce(NavigationService.goBack)} style={styles.back}>
        <Glyph name="back" size={size(28)} />
      </Touch>
      {showSwitchCard && (
        <Touch label="切换卡背" onPress={openCardBacks} style={styles.switch}>
          <Image source={`${pictures}/changeCardBack.png`} style={styles.pill} />
          <Image source={`${pictures}/tarotNewIcon.png`} style={styles.new} />
        </Touch>
      )}
    </View>
  );
}

/**
 * The back field is centred 22 from the edge, so its arrow of 28 begins at 22 - 14 = 8, whatever
 * the value of touch. The badge is placed from the top of the pill, which is centred in the bar,
 * and rises 5 above it: if touch were 44 and sizes unscaled, the pill would begin at 6 and the
 * badge at 1. A change to the pill's height must be repeated in that sum.
 */
const styles = StyleSheet.create({
  bar: { height: touch, justifyContent: 'center' },
  // The arrow stands 8 from the edge; the finger's field around it is larger.
  back: {
    position: 'absolute',
    left: size(22) - touch / 2,
    width: touch,
    height: touch,
    alignItems: 'center',
    justifyContent: 'center',
  },
  switch: {
    position: 'absolute',
    right: size(16),
    width: size(76),
    height: touch,
    justifyContent: 'center',
  },
  pill: { width: size(76), height: size(32), borderRadius: size(16) },
  new: {
    position: 'absolute',
    right: size(2),
    top: (touch - size(32)) / 2 - size(5),
    width: size(28),
    height: size(14),
  },
});
