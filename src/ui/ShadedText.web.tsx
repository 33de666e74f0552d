/*
 * Fills letters with a gradient from left to right by clipping the background of the text to their
 * shapes.
 */
import type { TextStyle } from 'react-native';
import { size } from '#/platform/windowSize';
import type { ShadedTextProps } from './ShadedText';
import { gradient } from './styling';
import { Text } from './Text';

export const ShadedText = ({ text, from, to, letter = 10, weight = '500' }: ShadedTextProps) => (
  <Text
    style={[
      shade,
      { fontSize: size(letter), lineHeight: size(letter * 1.5), fontWeight: weight },
      gradient(`linear-gradient(90deg, ${from}, ${to})`),
    ]}
  >
    {text}
  </Text>
);

/**
 * The clipped background shows through the letters because their own colour is transparent.
 */
const shade = { color: 'transparent', backgroundClip: 'text' } as TextStyle;
