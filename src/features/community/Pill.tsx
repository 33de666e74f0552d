import { StyleSheet, View, type ViewProps } from 'react-native';
import { size } from '#/platform/windowSize';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day, space } from '#/ui/tokens';

const looks = {
  strong: {
    marked: { fill: day.action, tone: 'onAction' },
    plain: { fill: day.card, tone: 'text' },
  },
  quiet: {
    marked: { fill: '#E9E9F0', tone: 'text' },
    plain: { fill: 'transparent', tone: 'second' },
  },
} as const;

interface Props extends Pick<ViewProps, 'onLayout'> {
  title: string;
  isMarked: boolean;
  onPress: () => void;
  look?: keyof typeof looks;
}

/** Of a row of pills, so that the first one begins at the page's margin. */
export const PILL_ROW_PADDING = space.margin - size(3);

/** A tab over a feed. It takes taps over the whole height of its row. */
export function Pill({ title, isMarked, look = 'strong', ...rest }: Props) {
  const { fill, tone } = looks[look][isMarked ? 'marked' : 'plain'];
  return (
    <Touch role="tab" aria-selected={isMarked} style={styles.target} {...rest}>
      <View style={[styles.pill, { backgroundColor: fill }]}>
        <Text tone={tone} style={isMarked && styles.medium}>
          {title}
        </Text>
      </View>
    </Touch>
  );
}

const styles = StyleSheet.create({
  target: { justifyContent: 'center', paddingHorizontal: size(3) },
  pill: {
    height: size(30),
    minWidth: size(52),
    paddingHorizontal: size(11),
    borderRadius: size(15),
    alignItems: 'center',
    justifyContent: 'center',
  },
  medium: { fontWeight: '500' },
});
