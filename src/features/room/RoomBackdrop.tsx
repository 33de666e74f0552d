import { StyleSheet, View } from 'react-native';
import { Picture } from '#/platform/picture';
import { gradient } from '#/ui/styling';
import { fade, night } from '#/ui/tokens';

/** A room's background behind a whole page, shaded so that texts can be read on any picture. */
export const RoomBackdrop = ({ uri }: { uri?: string }) => (
  <View style={[StyleSheet.absoluteFill, styles.ground]} pointerEvents="none" aria-hidden>
    {uri ? <Picture uri={uri} fit="cover" /> : null}
    <View style={[StyleSheet.absoluteFill, styles.shade]} />
  </View>
);

const dark = (opacity: number) => fade(night.page, opacity);

const styles = StyleSheet.create({
  ground: { backgroundColor: night.page },
  shade: gradient(`linear-gradient(180deg, ${dark(0.3)}, ${dark(0)} 45%, ${dark(0.55)})`),
});
