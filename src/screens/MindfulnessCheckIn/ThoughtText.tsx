import { StyleSheet } from 'react-native';
import { size } from '#/platform/windowSize';
import { Text } from '#/ui/Text';

/** The day's thought, on the page and on the poster: like verse, a phrase on each line. */
export const ThoughtText = ({ text }: { text: string }) => (
  <Text size={24} serif bold center tone="onAction" style={styles.text}>
    {inLines(text)}
  </Text>
);

/** Longer ones read better as running text. */
function inLines(text: string) {
  const phrases = text.split('，');
  const isVerse = phrases.length <= 3 && phrases.every((phrase) => phrase.length <= 10);
  return isVerse ? phrases.join('\n') : text;
}

const styles = StyleSheet.create({
  text: { marginHorizontal: size(48), lineHeight: size(42), letterSpacing: size(1) },
});
