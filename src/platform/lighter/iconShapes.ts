import createElement from 'react-native-web/dist/exports/createElement';

/** All that an icon takes from the drawing library, as the browser's own elements. */
export const Svg = (props: object) => createElement('svg', props);
export const Circle = 'circle';
export const Ellipse = 'ellipse';
export const Line = 'line';
export const Path = 'path';
export const Polyline = 'polyline';
export const Rect = 'rect';
