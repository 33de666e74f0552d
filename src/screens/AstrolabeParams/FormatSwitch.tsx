/*
 * Two tabs that name the modern and the classical part. They keep no state: a press reports the
 * name, and the highlight moves when the caller passes another part.
 */
import { StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { useTheme } from '#/ui/theme';
import { day, space, touch } from '#/ui/tokens';

/**
 * These strings are also the words on the tabs, so a change to one shows on the screen.
 */
export type Part = '现代' | '古典';

interface Props {
  /** The part in sight. */
  part: Part;
  /**
   * Called for the tab already in sight as well.
   */
  onPress: (part: Part) => void;
}

export function FormatSwitch({ part, onPress }: Props) {
  // The track follows the theme, while the shown tab takes both text and background from day, so
  // the two keep their contrast in each theme.
  const theme = useTheme();
  return (
    <View role="tablist" style={[styles.track, { backgroundColor: theme.field }]}>
      {(['现代', '古典'] as const).map((name) => {
        const isShown = name === part;
        return (
          <Touch
            key={name}
            role="tab"
            aria-selected={isShown}
            onPress={() => onPress(name)}
            style={[styles.item, isShown && styles.shown]}
          >
            <Text bold={isShown} tone="third" style={isShown && { color: day.text }}>
              {name}
            </Text>
          </Touch>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  track: {
    flexDirection: 'row',
    marginHorizontal: space.margin,
    marginBottom: size(10),
    padding: size(3),
    borderRadius: touch / 2,
  },
  item: {
    flex: 1,
    height: touch - size(6),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: touch / 2,
  },
  shown: { backgroundColor: day.card },
});
