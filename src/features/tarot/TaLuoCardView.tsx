import { Image } from 'expo-image';
import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { Text } from '#/ui/Text';
import { day, fade } from '#/ui/tokens';
import { cardPicture, type TarotCard } from './deck';

interface Loading {
  /** Which of the pictures are there. */
  captureImg?: boolean[];
}

interface Props {
  card: TarotCard[];
  noName?: boolean;
  /** Reports each picture that has come to `updateState`, for a caller who waits to capture them. */
  loadLister?: boolean;
  state?: Loading;
  updateState?: (change: Loading) => void;
  /** A picture will not come. */
  onLost?: () => void;
}

const marks: Record<string, string> = { 正位: day.action, 逆位: day.warm };

/** Drawn cards, small, in a row. */
export function TaLuoCardView({ card, noName, loadLister, state, updateState, onLost }: Props) {
  // Two pictures may come before the caller has drawn the first one's report.
  const arrived = useRef<boolean[]>(undefined);
  arrived.current = state?.captureImg;

  function report(place: number) {
    const captureImg = [...(arrived.current ?? [false, false, false])];
    captureImg[place] = true;
    arrived.current = captureImg;
    updateState?.({ captureImg });
  }

  return (
    <View style={styles.row}>
      {card.map((drawn, place) => (
        <View key={drawn.number} style={styles.column}>
          <Image
            source={cardPicture(drawn)}
            accessibilityLabel={drawn.name}
            onLoad={loadLister ? () => report(place) : undefined}
            onError={onLost}
            style={styles.picture}
          />
          {!noName && <CardName name={drawn.name} />}
        </View>
      ))}
    </View>
  );
}

/** The name, and under it which way up the card lies. */
export function CardName({ name }: { name: string }) {
  const mark = name.slice(0, 2);
  const color = marks[mark];
  return (
    <>
      <Text size={12}>{color ? name.slice(2) : name}</Text>
      {color && (
        <View style={[styles.mark, { backgroundColor: fade(color, 0.14) }]}>
          <Text size={10} style={{ color }}>
            {mark}
          </Text>
        </View>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'center' },
  column: { alignItems: 'center', gap: size(4) },
  picture: { width: size(40), height: size(64), marginHorizontal: size(12) },
  mark: {
    width: size(36),
    height: size(17),
    borderRadius: size(9),
    alignItems: 'center',
    justifyContent: 'center',
  },
});
