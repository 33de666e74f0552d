import { Image } from 'expo-image';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import type { Id } from '#/api/calls';
import { BaseBirthday } from '#/features/birthChart/BaseBirthday';
import type { TarotCard } from '#/features/tarot/deck';
import { TaLuoCardView } from '#/features/tarot/TaLuoCardView';
import { size, windowWidth } from '#/platform/windowSize';
import { identityIsTeacher } from '#/session/identity';
import { CaptureKeys, ScreenshotView } from '#/ui/ScreenshotView';

interface Props {
  /** One profile, for its birth chart. */
  dangAn?: { id: Id }[];
  cards?: TarotCard[];
  /** A chart that has been drawn already. */
  baseUrl?: string;
  /** Under which the picture is asked for. */
  captureKey?: string;
  style?: StyleProp<ViewStyle>;
}

/** A question's material, small, for the picture that is kept with its answer. Hidden, it would come out empty. */
export function AnswerToolShotView({
  dangAn = [],
  cards = [],
  baseUrl,
  captureKey = CaptureKeys.AnswerTheQuestion,
  style,
}: Props) {
  if (!dangAn.length && !cards.length && !baseUrl) return <View />;
  return (
    <View style={styles.aside} pointerEvents="none" aria-hidden>
      <ScreenshotView captureKey={captureKey} style={style}>
        {dangAn.length === 1 && (
          <BaseBirthday active shotSmall singleUser={dangAn} isTeacher={identityIsTeacher()} />
        )}
        {cards.length === 3 && <TaLuoCardView card={cards} noName />}
        {baseUrl ? (
          <Image
            source={baseUrl}
            contentFit="contain"
            cachePolicy="memory-disk"
            style={styles.chart}
          />
        ) : null}
      </ScreenshotView>
    </View>
  );
}

const styles = StyleSheet.create({
  aside: {
    position: 'absolute',
    top: 0,
    left: windowWidth,
    width: windowWidth,
    alignItems: 'flex-start',
  },
  chart: { width: size(132), height: size(132) },
});
