import { StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { Text } from '#/ui/Text';

/** The day's thought, on the page and on the poster: like verse, a phrase on each line. */
export const ThoughtText = ({ text }: { text: string }) => (
  <View role="heading" style={styles.thought}>
    {linesOf(text).map((line, index) => (
      <Text
        key={index}
        size={24}
        serif
        bold
        center
        tone="onAction"
        style={[styles.line, line.endsWith('，') && styles.hanging]}
      >
        {line}
      </Text>
    ))}
  </View>
);

/** Longer ones read better as running text. */
function linesOf(text: string) {
  const phrases = text.match(/[^，]*，|[^，]+/g) ?? [];
  const isVerse = phrases.length <= 3 && phrases.every((phrase) => phrase.length <= 11);
  return isVerse ? phrases : [text];
}

const styles = StyleSheet.create({
  thought: { marginHorizontal: size(48) },
  line: { lineHeight: size(42), letterSpacing: size(1) },
  /** The words are centred without their comma. */
  hanging: { marginRight: -size(25) },
});
