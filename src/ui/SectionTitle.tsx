/*
 * Draws a heading and, when `onMore` is given, a touchable word with an arrow at the other end of
 * the line. Without `onMore` the heading stands alone and `more` has no effect.
 */
import { StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { Glyph } from './Glyph';
import { Text } from './Text';
import { Touch } from './Touch';
import { useTheme } from './theme';

interface Props {
  title: string;
  /**
   * Also joins the title in the label of the touch, so that several such links on one page can be
   * told apart.
   */
  more?: string;
  onMore?: () => void;
}

/** The heading of a part of a page, with the way to all of it. */
export function SectionTitle({ title, more = '更多', onMore }: Props) {
  const theme = useTheme();
  return (
    <View style={styles.line}>
      <Text size={17} bold role="heading">
        {title}
      </Text>
      {onMore && (
        <Touch onPress={onMore} label={`${title} ${more}`} style={styles.more}>
          <Text size={12} tone="second">
            {more}
          </Text>
          <Glyph name="forward" size={14} color={theme.second} />
        </Touch>
      )}
    </View>
  );
}

/**
 * Both the line and the link are at least 44 high, so a heading without a link takes no less room.
 */
const styles = StyleSheet.create({
  line: {
    minHeight: 44,
    marginTop: size(8),
    marginHorizontal: size(2),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  more: { minHeight: 44, paddingLeft: size(16), flexDirection: 'row', alignItems: 'center' },
});
