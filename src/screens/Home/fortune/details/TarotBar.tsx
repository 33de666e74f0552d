/*
 * Shows a bar that leads from the fortune to the tarot cards, unless the settings hide exploring.
 * A tap first resets the drawer through the caller's callback and then leaves the navigation to
 * `communityABTest`. The bar keeps its night look in either theme, since its gradient is fixed and
 * its texts are wrapped in the night theme.
 */
import { StyleSheet, View } from 'react-native';
import { communityABTest, useConfigSettings } from '#/features/settings/configSettings';
import { useWording } from '#/features/settings/useWording';
import { NavigationService } from '#/navigation/service';
import { size } from '#/platform/windowSize';
import { Glyph } from '#/ui/Glyph';
import { StarRing } from '#/ui/StarRing';
import { gradient } from '#/ui/styling';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { Theme } from '#/ui/theme';
import { night, radius, space } from '#/ui/tokens';

/** From the stars to the cards. */
export function TarotBar({ resetDrawer }: { resetDrawer(): void }) {
  // Both hooks run before the early return, so their order stays the same when the setting changes
  // between renders.
  const { home } = useWording();
  if (useConfigSettings().hideExplore) return null;

  function goToCards() {
    resetDrawer();
    communityABTest(NavigationService, 'tarot');
  }

  return (
    <Theme mode="night">
      <Touch onPress={goToCards} style={styles.bar}>
        <View style={styles.icon}>
          <View style={[styles.card, styles.behind]} />
          <View style={[styles.card, styles.before]}>
            <StarRing size={size(18)} />
          </View>
        </View>
        <Text size={16} serif bold tone="gold" style={styles.title}>
          {`${home.tarot_select}解惑`}
        </Text>
        <Text size={12} tone="second">
          免费获得启示
        </Text>
        <Glyph name="forward" size={size(16)} color={night.second} />
      </Touch>
    </Theme>
  );
}

const centred = { alignItems: 'center', justifyContent: 'center' } as const;

/**
 * The icon is two absolute cards around one centre: `behind` shifts left and tilts by -14 degrees,
 * `before` shifts right and tilts by 8. The JSX order puts `before` on top. `title` takes the free
 * width and so pushes the hint and the arrow to the right edge.
 */
const styles = StyleSheet.create({
  bar: {
    height: size(68),
    marginBottom: space.gap,
    paddingHorizontal: size(16),
    borderRadius: radius.card,
    flexDirection: 'row',
    alignItems: 'center',
    ...gradient('linear-gradient(100deg, #2E2358, #4E2AA3)'),
  },
  icon: { width: size(40), height: size(40), ...centred },
  card: {
    position: 'absolute',
    width: size(24),
    height: size(36),
    borderRadius: size(4),
    borderWidth: 1,
    borderColor: night.gold,
    backgroundColor: night.raised,
    ...centred,
  },
  behind: { opacity: 0.6, transform: [{ translateX: -size(5) }, { rotate: '-14deg' }] },
  before: { transform: [{ translateX: size(4) }, { rotate: '8deg' }] },
  title: { flex: 1, marginLeft: size(12) },
});
