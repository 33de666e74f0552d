import { useId } from 'react';
import Svg, { Defs, LinearGradient, Stop, Text } from 'react-native-svg';
import { size } from '#/platform/windowSize';

export interface ShadedTextProps {
  text: string;
  from: string;
  to: string;
  /** Of the letters, as a design length; the line is half as high again. */
  letter?: number;
  weight?: '500' | '600';
}

/** A phone fills letters with a gradient only in a drawing, which has to know their width: a square each. */
export function ShadedText({ text, from, to, letter = 10, weight = '500' }: ShadedTextProps) {
  // Drawings on one page share their names.
  const id = useId().replace(/\W/g, '');
  const width = text.length * size(letter);
  return (
    <Svg width={width} height={size(letter * 1.5)} accessibilityLabel={text}>
      <Defs>
        <LinearGradient id={id} gradientUnits="userSpaceOnUse" x1={0} y1={0} x2={width} y2={0}>
          <Stop offset={0} stopColor={from} />
          <Stop offset={1} stopColor={to} />
        </LinearGradient>
      </Defs>
      <Text
        x={width / 2}
        y={size(letter * 1.1)}
        textAnchor="middle"
        fontSize={size(letter)}
        fontWeight={weight}
        fill={`url(#${id})`}
      >
        {text}
      </Text>
    </Svg>
  );
}
