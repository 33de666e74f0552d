import type { CSSProperties } from 'react';
import type { PictureProps } from './picture';

/** A plain element: the image library takes ten times as long to put one on the page. */
export const Picture = ({ uri, fit = 'contain', onError }: PictureProps) => (
  <img alt="" src={uri} draggable={false} onError={onError} style={styles[fit]} />
);

const filling = (objectFit: PictureProps['fit']): CSSProperties => ({
  position: 'absolute',
  inset: 0,
  width: '100%',
  height: '100%',
  pointerEvents: 'none',
  objectFit,
});
const styles = { contain: filling('contain'), cover: filling('cover'), fill: filling('fill') };
