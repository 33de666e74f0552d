/*
 * Draws the editor's title bar from its props alone: the way back on the left, the heading in the
 * middle and the action button on the right.
 */
import { StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { BackButton } from '#/ui/BackButton';
import { fonts } from '#/ui/styling';
import { Text } from '#/ui/Text';
import { space, titleBar } from '#/ui/tokens';
import { ActionButton } from './controls';

interface Props {
  title: string;
  /** On the action button. */
  text: string;
  active: boolean;
  /**
   * Typed to return anything, so an async handler can be passed as it is.
   */
  onPress: () => unknown;
  backPress: () => void;
}

/**
 * An empty title gets no heading role, which spares screen readers a heading without words. A long
 * one is cut to a single line between the two sides.
 */
export const PublishTitle = ({ title, text, active, onPress, backPress }: Props) => (
  <View style={styles.bar}>
    <View style={styles.side}>
      <BackButton onPress={backPress} />
    </View>
    <Text center numberOfLines={1} role={title ? 'heading' : undefined} style={styles.title}>
      {title}
    </Text>
    <View style={[styles.side, styles.action]}>
      <ActionButton small title={text} active={active} onPress={onPress} />
    </View>
  </View>
);

/**
 * In `title` the line height comes after both spreads, so 26 wins over whatever they set.
 */
const styles = StyleSheet.create({
  bar: { height: titleBar.height, flexDirection: 'row', alignItems: 'center' },
  // Equally wide, so that the title stands in the middle.
  side: { width: size(104) },
  action: { alignItems: 'flex-end', paddingRight: space.margin },
  title: { flex: 1, ...fonts.title, ...titleBar.type, lineHeight: 26 },
});
