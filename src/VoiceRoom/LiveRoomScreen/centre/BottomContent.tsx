import { Image, type ImageProps } from 'expo-image';
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { QuestionMaterialDisplay } from '#/features/matching/material/QuestionMaterialDisplay';
import { roomManager } from '#/features/room/roomManager';
import { Picture } from '#/platform/picture';
import { size } from '#/platform/windowSize';
import { Text } from '#/ui/Text';
import { radius } from '#/ui/tokens';
import { SHADE } from '../glass';
import { CloseCentre } from './CloseCentre';
import { isBirthChart } from './content';

/** Under the seats: an order's material, or a chart's picture. Cards and photos show through it. */
export function BottomContent() {
  const { currentMicrophoneProduct, centerData } = roomManager.roomData;
  if (currentMicrophoneProduct) return <QuestionMaterialDisplay />;
  // A chart that can't be drawn never gets its picture, and must not stay for good.
  if (!centerData?.base64Uri) return centerData?.dangAn ? <CloseCentre /> : null;

  const picture = centerData.base64Uri;
  return (
    <View style={styles.area}>
      {isBirthChart(centerData) ? (
        <ScrollView bounces={false} overScrollMode="never" showsVerticalScrollIndicator={false}>
          <Text size={14} serif bold tone="gold" style={styles.title}>
            生辰
          </Text>
          <AutoImg source={picture} accessibilityLabel="生辰图" style={styles.tall} />
        </ScrollView>
      ) : (
        <View role="img" aria-label="星盘图" style={styles.wheel}>
          <Picture uri={picture} />
        </View>
      )}
      <CloseCentre />
    </View>
  );
}

/** As wide as its style says, and once loaded as high as the picture's proportions. */
function AutoImg({ style, ...rest }: ImageProps) {
  const [aspectRatio, setAspectRatio] = useState<number>();
  return (
    <Image
      {...rest}
      contentFit="contain"
      onLoad={({ source }) => setAspectRatio(source.width / source.height)}
      style={aspectRatio ? { ...StyleSheet.flatten(style), height: undefined, aspectRatio } : style}
    />
  );
}

const styles = StyleSheet.create({
  area: { flex: 1, overflow: 'hidden', borderRadius: radius.card, backgroundColor: SHADE },
  wheel: { flex: 1, margin: size(8) },
  // As high as the close button, which would cover the hour's pillar.
  title: { lineHeight: size(52), paddingHorizontal: size(16) },
  // The unfolded tools stand on the lower right corner: the last rows scroll out from under them.
  tall: { width: '100%', height: size(360), marginBottom: size(132) },
});
