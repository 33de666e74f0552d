import type { DrawingProps } from './drawings';

/** The browser draws by itself, so the first page does without the drawing library. */
export const Drawing = ({ size, box, width, color, shapes }: DrawingProps) => (
  <svg
    aria-hidden="true"
    width={size}
    height={size}
    viewBox={`0 0 ${box} ${box}`}
    style={{ display: 'block', flexShrink: 0 }}
  >
    {shapes.map(({ d, opacity, filled }, index) => (
      <path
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
  </svg>
);
