/*
 * Shows three fixed slogans as full-width carousel pages, drawn as text on a `Hero` panel.
 */
import { StyleSheet, View } from 'react-native';
import { size, windowSize } from '#/platform/windowSize';
import { Carousel } from '#/ui/Carousel';
import { Hero } from '#/ui/Hero';
import { Text } from '#/ui/Text';
import { space } from '#/ui/tokens';

/**
 * Each entry is a title and a subtitle. The `\n` sets where the title breaks into two lines, and
 * the whole title is the page's key.
 */
const slides = [
  ['心里的话\n有人慢慢听', '不评判，不催促'],
  ['再晚\n也有人在', '清晨或深夜，想说就说'],
  ['先照顾好\n自己的情绪', '把今天的疲惫放在这里'],
] as const;

export const PngCarousel = () => (
  <Carousel
    width={windowSize.width}
    pages={slides.map(([title, text]) => (
      <View key={title} style={styles.page}>
        <Hero style={styles.slide}>
          <Text size={24} serif bold tone="gold">
            {title}
          </Text>
          <Text size={12} tone="second">
            {text}
          </Text>
        </Hero>
      </View>
    ))}
  />
);

const styles = StyleSheet.create({
  page: { paddingHorizontal: space.margin },
  slide: { justifyContent: 'center', gap: size(8) },
});
