/*
 * Pins a button to the bottom edge of its parent, over whatever scrolls there. The band behind it
 * fades from clear to the page colour, and a solid strip beneath covers the safe area.
 */
import { StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { Button } from '#/ui/Button';
import { useInsets } from '#/ui/Screen';
import { gradient } from '#/ui/styling';
import { fade, night, space } from '#/ui/tokens';

export function FloatingBottomButton({ title, onPress }: { title: string; onPress: () => void }) {
  // With an inset of 0 the strip still measures `size(34)`; only a larger inset makes it higher.
  const height = Math.max(size(34), useInsets().bottom);
  return (
    <View style={styles.pinned}>
      <View style={styles.band}>
        <Button title={title} onPress={onPress} />
      </View>
      <View style={{ height, backgroundColor: night.page }} />
    </View>
  );
}

const styles = StyleSheet.create({
  pinned: { position: 'absolute', left: 0, right: 0, bottom: 0 },
  band: {
    paddingTop: size(32),
    paddingHorizontal: space.margin,
    ...gradient(`linear-gradient(180deg, ${fade(night.page, 0)}, ${night.page} 55%)`),
  },
});
