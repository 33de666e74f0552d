import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { headOf } from '#/lib/messages';
import { size } from '#/platform/windowSize';
import { Glyph } from '#/ui/Glyph';
import { gradient } from '#/ui/styling';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { useTheme } from '#/ui/theme';
import { fade } from '#/ui/tokens';

interface Props {
  text: string;
  maxLines: number;
  onPress?: () => void;
}

const LINE = size(20);

/** The beginning of a longer text; an arrow says that there is more of it. */
export function ExpandableText({ text, maxLines, onPress }: Props) {
  const theme = useTheme();
  const [height, setHeight] = useState(Number.POSITIVE_INFINITY);
  // Known with the first layout, and then for good.
  const [wholeHeight, setWholeHeight] = useState(0);
  const beginning = headOf(text, 300);

  return (
    <Touch onPress={onPress} style={styles.block}>
      <Text
        numberOfLines={maxLines}
        style={styles.text}
        onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
      >
        {beginning}
      </Text>
      {!wholeHeight && (
        <View style={styles.measure} pointerEvents="none" aria-hidden>
          <Text
            style={styles.text}
            onLayout={({ nativeEvent: { layout } }) =>
              // A list that has no width yet would put every sign on a line of its own.
              layout.width && setWholeHeight(layout.height)
            }
          >
            {beginning}
          </Text>
        </View>
      )}
      {/* The same lines may differ by a part of a pixel. */}
      {wholeHeight > height + 1 && (
        <View
          testID="more"
          style={[
            styles.more,
            gradient(`linear-gradient(90deg, ${fade(theme.card, 0)}, ${theme.card} 45%)`),
          ]}
        >
          <View style={styles.down}>
            <Glyph name="forward" size={16} color={theme.actionText} />
          </View>
        </View>
      )}
    </Touch>
  );
}

const styles = StyleSheet.create({
  block: { overflow: 'hidden' },
  text: { lineHeight: LINE },
  measure: { position: 'absolute', left: 0, right: 0, opacity: 0 },
  more: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    width: size(48),
    height: size(22),
    alignItems: 'flex-end',
    justifyContent: 'center',
  },
  down: { transform: [{ rotate: '90deg' }] },
});
