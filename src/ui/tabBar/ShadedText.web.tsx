/*
 * Shades text in a browser by clipping a gradient background to its letters; their own colour has
 * to be transparent, or it would cover the gradient.
 */
import type { TextStyle } from 'react-native';
import { size } from '#/platform/windowSize';
import { gradient } from '../styling';
import { Text } from '../Text';
import type { ShadedTextProps } from './ShadedText';

export const ShadedText = ({ text, from, to }: ShadedTextProps) => (
  <Text style={[shade, gradient(`linear-gradient(90deg, ${from}, ${to})`)]}>{text}</Text>
);

const shade = {
  fontSize: size(10),
  lineHeight: size(15),
  fontWeight: '500',
  color: 'transparent',
  backgroundClip: 'text',
} as TextStyle;
