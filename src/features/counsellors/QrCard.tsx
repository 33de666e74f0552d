import { Image } from 'expo-image';
import { StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { day, radius } from '#/ui/tokens';

/** A code to scan, in its frame; without an address the frame stays empty. */
export const QrCard = ({ uri }: { uri?: string }) => (
  <View style={styles.frame}>
    {uri ? <Image source={uri} accessibilityLabel="二维码" style={styles.code} /> : null}
  </View>
);

const styles = StyleSheet.create({
  frame: {
    width: size(200),
    height: size(200),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.card,
    borderWidth: 1,
    borderColor: '#E5E5EC',
    backgroundColor: day.card,
  },
  code: { width: size(174), height: size(174) },
});
