/*
 * Draws a pill with a gem and a level's name over a two-colour gradient. `LevelBadge` takes its
 * pair of colours from `handleLeveIcon`, uses the first as the flat background and joins both into
 * the gradient.
 */
import Gem from 'lucide-react-native/icons/gem';
import { StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { gradient } from '#/ui/styling';
import { Text } from '#/ui/Text';
import { day } from '#/ui/tokens';

/** The two colours of a level's badge. */
export function handleLeveIcon(levelName: string) {
  // The match is on the exact text. Any other name falls through to the last pair, so "咨询师" passed
  // as a level gets '#8696DF' and '#bbc2e3'.
  if (levelName === '高级') return ['#7B5EE1', '#afa1e2'];
  if (levelName === '资深') return ['#A359B8', '#aa80b7'];
  return ['#8696DF', '#bbc2e3'];
}

interface Props {
  /** Without one there is no badge. */
  levelName?: string | null;
  /** Follows the level's name: "资深" and "咨询师". */
  suffix?: string;
}

export function LevelBadge({ levelName, suffix = '' }: Props) {
  // An empty string counts as no name too, so a suffix is not drawn alone.
  if (!levelName) return null;
  const colors = handleLeveIcon(levelName);
  return (
    <View
      style={[
        styles.badge,
        { backgroundColor: colors[0] },
        gradient(`linear-gradient(105deg, ${colors.join(', ')})`),
      ]}
    >
      <Gem size={size(10)} color={day.onAction} strokeWidth={2.4} />
      <Text size={11} tone="onAction">
        {levelName + suffix}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  badge: {
    height: size(18),
    borderRadius: size(9),
    paddingHorizontal: size(6),
    flexDirection: 'row',
    alignItems: 'center',
    gap: size(2),
  },
});
