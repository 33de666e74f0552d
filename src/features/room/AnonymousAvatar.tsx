import Mask from 'lucide-react-native/icons/venetian-mask';
import { StyleSheet, View } from 'react-native';
import { size as scaled } from '#/platform/windowSize';
import { gradient } from '#/ui/styling';
import { night } from '#/ui/tokens';

/** Stands for whoever is on an anonymous link. It takes no member, so it cannot give one away. */
export function AnonymousAvatar({ size }: { size: number }) {
  const side = scaled(size);
  return (
    <View style={[styles.disc, { width: side, height: side, borderRadius: side / 2 }]} aria-hidden>
      <Mask size={side * 0.56} color={night.goldText} strokeWidth={1.5} />
    </View>
  );
}

const styles = StyleSheet.create({
  disc: {
    alignItems: 'center',
    justifyContent: 'center',
    ...gradient(`linear-gradient(150deg, #5B3BB0, ${night.raised})`),
  },
});
