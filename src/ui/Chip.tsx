import { StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { Text } from './Text';
import { Touch } from './Touch';
import { useTheme } from './theme';
import { fade, touch } from './tokens';

interface Props {
  title: string;
  /** `plain` is a keyword, `gold` a frame, the others a state. */
  look?: 'plain' | 'gold' | 'danger' | 'good' | 'action';
  onPress?: () => void;
  /** For chips to choose from. */
  selected?: boolean;
}

export function Chip({ title, look = 'plain', onPress, selected }: Props) {
  const theme = useTheme();
  const soft = theme.night ? 0.22 : 0.12;
  const [ink, background] = {
    plain: [theme.night ? theme.second : '#7174AD', theme.raised],
    gold: [theme.night ? theme.gold : theme.goldText, 'transparent'],
    danger: [theme.danger, fade(theme.danger, soft)],
    good: [theme.goodText, fade(theme.good, soft + 0.04)],
    action: [theme.actionText, fade(theme.action, soft)],
  }[look] as [string, string];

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
  return (
    <View
      style={[
        look === 'plain' ? styles.word : styles.state,
        { backgroundColor: background },
        look === 'gold' && { borderWidth: 1, borderColor: fade(theme.gold, 0.6) },
      ]}
    >
      <Text size={look === 'plain' ? 11 : 12} style={{ color: ink }}>
        {title}
      </Text>
    </View>
  );
}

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
