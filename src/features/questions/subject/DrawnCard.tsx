/*
 * Draws one card as a fixed 100 by 160 picture with its caption centred on one line beneath; the
 * caption is also the picture's accessibility label, so a screen reader can announce the card.
 */
import { Image } from 'expo-image';
import { StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { Text } from '#/ui/Text';
import { day } from '#/ui/tokens';

export const DrawnCard = ({ uri, caption }: { uri: string; caption: string }) => (
  <View style={styles.card}>
    <Image source={uri} accessibilityLabel={caption} style={styles.picture} />
    <Text size={12} center numberOfLines={1}>
      {caption}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  card: { alignItems: 'center', gap: size(6) },
  picture: {
    width: size(100),
    height: size(160),
    borderRadius: size(6),
    backgroundColor: day.line,
  },
});
