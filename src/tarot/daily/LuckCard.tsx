/*
 * Draws the panel with today's tarot card over a background picture chosen by theme. What it shows
 * and does comes from `useDailyCard`: the card's state goes down to `Card`, whose callbacks lead
 * back to the hook's `openDetail` and `turnOver`. `isDrawn` alone decides what stands below the
 * card, a hint to press it or a button to share it.
 */
import { Image } from 'expo-image';
import { StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { useWording } from '#/settings/useWording';
import { settings } from '#/shell/settings';
import { type Frame, Moving } from '#/ui/Moving';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { useTheme } from '#/ui/theme';
import { radius, space, touch } from '#/ui/tokens';
import { Card } from './Card';
import { TarotIconButton } from './TarotIconButton';
import { useDailyCard } from './useDailyCard';

const nightGround = `${settings.FLAT_PICTURE_HOST}/2613526844_22aez83y.jpg`;
const dayGround = `${settings.PICTURE_HOST}/tarot/tarot/dark-luck-bg.jpg`;

/** The card of the day, first of all that the tarot section shows. */
export function LuckCard() {
  const theme = useTheme();
  // `card` can be absent, so its fields are read with `?.` and `Card` must accept undefined for
  // both `cardUrl` and `open`.
  const { card, isDrawn, hasCard, turnOver, openDetail, share } = useDailyCard();
  return (
    <View style={[styles.panel, { borderColor: theme.night ? theme.line : '#FFFFFF' }]}>
      <Image
        source={theme.night ? nightGround : dayGround}
        contentFit="cover"
        cachePolicy="memory-disk"
        style={StyleSheet.absoluteFill}
      />
      <Card
        cardUrl={card?.cardUrl}
        open={card?.open}
        hasCard={hasCard}
        onPressCrad={openDetail}
        onFlipped={turnOver}
      />
      {isDrawn ? <ShareBar onPress={share} /> : <Hint />}
      <TarotIconButton style={styles.backs} />
    </View>
  );
}

/**
 * Takes no touches, so a long press that begins on these words isn't caught by them.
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
  // The folder belongs to the choice, because the two icons lie in different ones. By day the
  // address ends in `/tarot/tarot/dark-share-icon.png?a=1`, by night in
  // `/tarot/astrolabe/share-icon.png`.
  const icon = night ? 'astrolabe/share-icon.png' : 'tarot/dark-share-icon.png?a=1';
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

/**
 * The bar starts transparent and `size(8)` too low, then reaches its own place in 400 ms.
 * `ShareBar` reads this only when it renders, so the constant may stand below it.
 */
const rising: Frame[] = [
  { at: 0, opacity: 0, y: size(8) },
  { at: 1, opacity: 1, y: 0 },
];

/**
 * `overflow: 'hidden'` on the panel cuts the background picture, which fills it absolutely, to the
 * rounded corners.
 */
const styles = StyleSheet.create({
  panel: {
    height: size(396),
    marginHorizontal: space.margin,
    marginTop: size(8),
    marginBottom: size(24),
    paddingTop: size(51),
    alignItems: 'center',
    borderRadius: radius.sheet,
    borderWidth: 1,
    overflow: 'hidden',
  },
  // The finger's field reaches beyond the pill, which stands 16 from both edges.
  backs: { position: 'absolute', right: size(15), top: size(30) - touch / 2 },
  hint: { marginTop: size(14) },
  share: { alignSelf: 'stretch', marginTop: size(12), marginHorizontal: size(16) },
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
