import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { gradient } from '#/ui/styling';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day, fade } from '#/ui/tokens';
import { jumpBtnStatus } from './rules';

/** The introduction. A long one is folded to three lines; a short one may need more in a large font. */
export function TalentDescription({ describes }: { describes: string }) {
  const [isExpanded, setExpanded] = useState(false);
  const isLong = jumpBtnStatus(describes);
  return (
    <View style={!isExpanded && styles.folded}>
      <Text numberOfLines={isLong && !isExpanded ? 3 : undefined} style={styles.text}>
        {describes}
      </Text>
      {isLong && (
        <Touch
          hitSlop={size(11)}
          onPress={() => setExpanded(!isExpanded)}
          style={[styles.button, !isExpanded && styles.patch]}
        >
          <Text tone="action" style={[styles.text, styles.word]}>
            {isExpanded ? '收起' : '更多'}
          </Text>
        </Touch>
      )}
    </View>
  );
}

const LINE = size(22);

const styles = StyleSheet.create({
  folded: { minHeight: 3 * LINE },
  text: { lineHeight: LINE },
  button: { width: size(44), minHeight: LINE, alignSelf: 'flex-end', alignItems: 'flex-end' },
  // A picture of a long page may leave gradients out.
  word: { backgroundColor: day.card },
  patch: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    width: size(60),
    ...gradient(`linear-gradient(90deg, ${fade(day.card, 0)}, ${day.card} 30%)`),
  },
});
