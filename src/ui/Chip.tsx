/*
 * Draws a short word on a rounded ground in one of three forms: a choice to press, a state or a
 * keyword. `onPress` is looked at first, then `look`.
 */
import { StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { Text } from './Text';
import { Touch } from './Touch';
import { useTheme } from './theme';
import { fade, touch } from './tokens';

interface Props {
  title: string;
  /** `plain` is a keyword, `action` a state. */
  look?: 'plain' | 'action';
  onPress?: () => void;
  /** For chips to choose from. */
  selected?: boolean;
}

/**
 * With `onPress` given, `look` has no effect; without it, `selected` has none.
 */
export function Chip({ title, look = 'plain', onPress, selected }: Props) {
  const theme = useTheme();
  // The border is there in both states and merely transparent when not selected, so choosing a
  // chip doesn't change its size or move its neighbours.
  if (onPress) {
    return (
      <Touch
        onPress={onPress}
        aria-selected={selected}
        style={[
          styles.choice,
          { backgroundColor: selected ? theme.chosen : theme.card },
          { borderColor: selected ? theme.action : 'transparent' },
        ]}
      >
        <Text tone={selected ? 'action' : 'text'}>{title}</Text>
      </Touch>
    );
  }
  if (look === 'action') {
    // The ground is the text's own colour thinned out, more strongly tinted at night (0.22) than
    // by day (0.12).
    const soft = fade(theme.action, theme.night ? 0.22 : 0.12);
    return (
      <View style={[styles.state, { backgroundColor: soft }]}>
        <Text size={12} tone="action">
          {title}
        </Text>
      </View>
    );
  }
  return (
    <View style={[styles.word, { backgroundColor: theme.raised }]}>
      <Text size={11} style={{ color: theme.night ? theme.second : '#7174AD' }}>
        {title}
      </Text>
    </View>
  );
}

/**
 * Only `choice` has the least height and width of a touch target; the other two take no presses
 * and stay as small as their text.
 */
const styles = StyleSheet.create({
  word: { borderRadius: size(6), paddingHorizontal: size(7), paddingVertical: 1 },
  state: { borderRadius: size(14), paddingHorizontal: size(10), paddingVertical: size(3) },
  choice: {
    minHeight: touch,
    minWidth: touch,
    borderWidth: 1.5,
    borderRadius: touch / 2,
    paddingHorizontal: size(16),
    alignItems: 'center',
    justifyContent: 'center',
  },
});
