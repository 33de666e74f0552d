import PenLine from 'lucide-react-native/icons/pen-line';
import { StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day, fade } from '#/ui/tokens';

interface Props {
  onPress: () => void;
  /** With one it is a wide button in the middle, without a round one in the corner. */
  title?: string;
}

/** Floats over a feed and leads to the editor. */
export const PublishButton = ({ onPress, title }: Props) => (
  <Touch label={title ?? '发布'} onPress={onPress} style={title ? styles.middle : styles.corner}>
    <View style={[styles.face, title ? styles.wide : styles.round]}>
      <PenLine size={size(title ? 18 : 24)} color={day.onAction} />
      {title && (
        <Text size={16} bold tone="onAction">
          {title}
        </Text>
      )}
    </View>
  </Touch>
);

const styles = StyleSheet.create({
  corner: { position: 'absolute', right: size(20), bottom: size(20), padding: size(8) },
  middle: { position: 'absolute', alignSelf: 'center', bottom: size(40) },
  face: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: size(6),
    borderRadius: size(27),
    backgroundColor: day.action,
    boxShadow: `0 6px 16px ${fade(day.action, 0.36)}`,
  },
  round: { width: size(54), height: size(54) },
  wide: { width: size(144), height: size(48) },
});
