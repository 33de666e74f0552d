/** Angles are in degrees everywhere. */
const radians = Math.PI / 180;

export const sin = (angle: number) => Math.sin(angle * radians);
export const cos = (angle: number) => Math.cos(angle * radians);
export const tan = (angle: number) => Math.tan(angle * radians);
export const asin = (value: number) => Math.asin(value) / radians;
export const acos = (value: number) => Math.acos(value) / radians;
export const atan = (value: number) => Math.atan(value) / radians;
export const atan2 = (y: number, x: number) => Math.atan2(y, x) / radians;

/** From 0 up to, but never, 360. */
export const circle = (angle: number) => (((angle % 360) + 360) % 360) % 360;

/** The shorter way from one longitude to another, between -180 and 180. */
export const arc = (from: number, to: number) => circle(to - from + 180) - 180;

/** Halfway along the shorter arc. */
export const middle = (one: number, other: number) => circle(one + arc(one, other) / 2);
