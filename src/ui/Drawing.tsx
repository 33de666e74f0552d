/*
 * Draws a list of paths as one square picture, each either filled or outlined in the same colour.
 */
import Svg, { Path } from 'react-native-svg';
import type { DrawingProps } from './drawings';

/**
 * Paths and stroke width count in units of `box`, which the view box stretches to `size`: a width
 * of 2 in a box of 24 drawn at 48 comes out 4 thick.
 */
export const Drawing = ({ size, box, width, color, shapes }: DrawingProps) => (
  <Svg width={size} height={size} viewBox={`0 0 ${box} ${box}`}>
    {shapes.map(({ d, opacity, filled }, index) => (
      <Path
        key={index}
        d={d}
        opacity={opacity}
        fill={filled ? color : 'none'}
        stroke={filled ? 'none' : color}
        strokeWidth={width}
        strokeLinecap="round"
        strokeLinejoin="round"
      />
    ))}
  </Svg>
);
