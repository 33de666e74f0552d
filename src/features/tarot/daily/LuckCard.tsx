/*
 * Lays out the panel of the daily card and hands the state and actions of useDailyCard to its
 * parts. Card asks hasCard on a long press, then calls turnOver; a tap on the turned card goes to
 * openDetail. The foot of the panel shows the hint until isDrawn, and the share bar from then on.
 */
import { Image } from 'expo-image';
import { StyleSheet, View } from 'react-native';
import { useWording } from '#/features/settings/useWording';
import { size } from '#/platform/windowSize';
import { settings } from '#/shell/settings';
import { type Frame, Moving } from '#/ui/Moving';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { useTheme } from '#/ui/theme';
import { radius, space, touch } from '#/ui/tokens';
import { Card } from './Card';
import { cardTop, dayGround, nightGround, panelSize } from './panel';
import { TarotIconButton } from './TarotIconButton';
import { useDailyCard } from './useDailyCard';

/** The card of the day, first of all that the tarot section shows. */
export function LuckCard() {
  const theme = useTheme();
  // isTurned starts the turn at once, while isDrawn follows TURN (1400 ms) later, so the share bar
  // waits for the card to land. A card opened earlier today loads with isDrawn already true.
  const { card, isTurned, isDrawn, hasCard, turnOver, openDetail, share } = useDailyCard();
  return (
    <View style={[styles.panel, panelSize, { borderColor: theme.night ? theme.line : '#FFFFFF' }]}>
      <Image
        source={theme.night ? nightGround : dayGround}
        contentFit="cover"
        cachePolicy="memory-disk"
        style={StyleSheet.absoluteFill}
      />
      {isDrawn ? <ShareBar onPress={share} /> : <Hint />}
      <TarotIconButton style={styles.backs} />
      <Card
        cardUrl={card?.cardUrl}
        open={card?.open}
        isTurned={isTurned}
        hasCard={hasCard}
        onPressCrad={openDetail}
        onFlipped={turnOver}
      />
    </View>
  );
}

/**
 * Takes no touches, so it cannot get in the way of a long press.
 */
function Hint() {
  const { explore } = useWording();
  return (
    <View style={styles.hint} pointerEvents="none">
      <Text center tone="second">
        心中默念你的问题...
      </Text>
      <Text center tone="second">
        <Text bold tone="gold">
          长按
        </Text>
        翻开今日{explore.luck}，接收传讯
      </Text>
    </View>
  );
}

function ShareBar({ onPress }: { onPress: () => void }) {
  const { night, field } = useTheme();
  // The picture with "dark" in its name belongs to the day theme here.
  const icon = night ? 'astrolabe/share-icon.png' : 'tarot/dark-share-icon.png?a=1';
  // The bar mounts only when isDrawn becomes true, so it needs from={0} to have something to rise
  // from.
  return (
    <Moving frames={rising} from={0} to={1} ms={400} style={styles.share}>
      <Touch onPress={onPress} style={[styles.button, { backgroundColor: field }]}>
        <Image source={`${settings.PICTURE_HOST}/tarot/${icon}`} style={styles.icon} />
        <Text size={16} bold tone={night ? 'text' : 'action'}>
          分享
        </Text>
      </Touch>
    </Moving>
  );
}

const rising: Frame[] = [
  { at: 0, opacity: 0, y: size(8) },
  { at: 1, opacity: 1, y: 0 },
];

/**
 * The border counts towards positions: paddingTop cardTop - 1 plus the border of 1 puts the card
 * exactly cardTop below the outer edge, which the light behind it relies on. For the pill, 30 high
 * and centred at 30, the top is at 15, and the border makes it 16.
 */
const styles = StyleSheet.create({
  panel: {
    marginHorizontal: space.margin,
    marginTop: size(8),
    marginBottom: size(24),
    paddingTop: cardTop - 1,
    alignItems: 'center',
    borderRadius: radius.sheet,
    borderWidth: 1,
    overflow: 'hidden',
  },
  // The finger's field reaches beyond the pill, which stands 16 from both edges.
  backs: { position: 'absolute', right: size(15), top: size(30) - touch / 2 },
  hint: { position: 'absolute', bottom: size(15), left: 0, right: 0 },
  share: { position: 'absolute', bottom: size(14), left: size(15), right: size(15) },
  button: {
    height: touch,
    borderRadius: touch / 2,
    flexDirection: 'row',
    gap: size(6),
    alignItems: 'center',
    justifyContent: 'center',
  },
  icon: { width: size(18), height: size(18) },
});
