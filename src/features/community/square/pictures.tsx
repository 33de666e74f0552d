/*
 * Draws the two pictures of the square's header as vectors. Both are laid out on a board of 64 by
 * 64 units and stretched to the side they are given, which passes through size() here, so callers
 * hand over the plain number. Shapes are painted in order, later ones over earlier ones.
 */
import Svg, { Circle, G, Path, Rect } from 'react-native-svg';
import { size } from '#/platform/windowSize';
import { day, night } from '#/ui/tokens';
import { likeShapes, TREE_HOLE_PINK } from '../likeShapes';

const CREAM = night.goldText;
/**
 * A star of four points around the origin, reaching 5 units each way, so translate sets its
 * centre. Scale stands after translate to leave that centre alone: 1.6 at 37,42 reaches 8 units,
 * from 29 to 45 across.
 */
const SPARK = 'M0-5Q.8-.8 5 0Q.8.8 0 5Q-.8.8-5 0Q-.8-.8 0-5Z';
/**
 * The question mark's dot is a line only 0.1 long; the round caps make it visible.
 */
const round = { strokeLinecap: 'round', strokeLinejoin: 'round' } as const;

/** Two cards, and a question about them. */
export const AskingPicture = ({ side }: { side: number }) => (
  <Svg width={size(side)} height={size(side)} viewBox="0 0 64 64">
    <G transform="rotate(-16 22 38)">
      <Rect x={9} y={18} width={26} height={39} rx={4.5} fill={night.raised} />
      <Circle cx={22} cy={37} r={8} fill="none" stroke={day.gold} />
    </G>
    <G transform="rotate(9 37 40)">
      <Rect
        x={24}
        y={20}
        width={26}
        height={39}
        rx={4.5}
        fill={CREAM}
        stroke={day.gold}
        strokeWidth={1.4}
      />
      <Path d={SPARK} transform="translate(37 42) scale(1.6)" fill={day.gold} />
    </G>
    <Path
      d="M50 3a11.5 11.5 0 1 1-5.5 21.6L39 26l1.3-5.3A11.5 11.5 0 0 1 50 3z"
      fill={day.action}
    />
    <Path
      d="M46.5 11.5c0-4.3 7.2-4.3 7.2 0 0 2.6-3.6 2.4-3.6 5M50.1 20.2v.1"
      fill="none"
      stroke={day.onAction}
      strokeWidth={2}
      {...round}
    />
  </Svg>
);

/** A tree at night, with a heart in its hollow. */
export const TreeHolePicture = ({ side }: { side: number }) => (
  <Svg width={size(side)} height={size(side)} viewBox="0 0 64 64">
    <Path d="M23 28h18c0 16 1 24 7 31H16c6-7 7-15 7-31z" fill="#D9A86C" />
    <Circle cx={18} cy={24} r={11} fill="#8CD5AE" />
    <Circle cx={46} cy={24} r={11} fill="#8CD5AE" />
    <Circle cx={32} cy={19} r={15} fill={day.good} />
    <Rect x={25.5} y={39} width={13} height={16} rx={6.5} fill={night.raised} />
    <Path d={likeShapes.heart} transform="translate(27.4 42.5) scale(.38)" fill={TREE_HOLE_PINK} />
    <Path d={SPARK} transform="translate(56 7)" fill={day.gold} />
    <Path d={SPARK} transform="translate(7 43) scale(.6)" fill={day.gold} />
  </Svg>
);
