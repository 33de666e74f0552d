import Svg, { Defs, LinearGradient, Stop, Text } from 'react-native-svg';
import { size } from '#/platform/windowSize';

export interface ShadedTextProps {
  text: string;
  from: string;
  to: string;
}

/** A phone fills letters with a gradient only in a drawing, which has to know their width: a square each. */
export function ShadedText({ text, from, to }: ShadedTextProps) {
  const width = text.length * size(10);
  return (
    <Svg width={width} height={size(15)} accessibilityLabel={text}>
      <Defs>
        <LinearGradient id="shade" gradientUnits="userSpaceOnUse" x1={0} y1={0} x2={width} y2={0}>
          <Stop offset={0} stopColor={from} />
          <Stop offset={1} stopColor={to} />
        </LinearGradient>
      </Defs>
      <Text
        x={width / 2}
        y={size(11)}
        textAnchor="middle"
        fontSize={size(10)}
        fontWeight="500"
        fill="url(#shade)"
      >
        {text}
      </Text>
    </Svg>
  );
}
