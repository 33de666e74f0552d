/** The part of a browser's drawing context that our drawings use. */
export type Pen = Pick<
  CanvasRenderingContext2D,
  | 'fillStyle'
  | 'strokeStyle'
  | 'lineWidth'
  | 'font'
  | 'textAlign'
  | 'textBaseline'
  | 'setLineDash'
  | 'beginPath'
  | 'moveTo'
  | 'lineTo'
  | 'arc'
  | 'closePath'
  | 'fill'
  | 'stroke'
  | 'fillText'
>;

/** A call or a setting of a pen: its name, then what it takes. Plain data, so it can travel. */
export type Step = [name: keyof Pen, ...values: unknown[]];

/** A pen that notes what it is told. What it was told before is not noted again. */
export function recordingPen() {
  const steps: Step[] = [];
  const settings: Partial<Record<string, unknown>> = {};
  const pen = new Proxy({} as Pen, {
    get:
      (_, name) =>
      (...values: unknown[]) => {
        steps.push([name as keyof Pen, ...values]);
      },
    set(_, name, value) {
      if (settings[name as string] !== value) steps.push([name as keyof Pen, value]);
      settings[name as string] = value;
      return true;
    },
  });
  return { pen, steps };
}

/** Draws the same picture as the recorded calls would have drawn directly. */
export function play(steps: Step[], pen: Pen) {
  const target = pen as unknown as Record<string, unknown>;
  for (const [name, ...values] of steps) {
    const member = target[name];
    if (typeof member === 'function') member.apply(pen, values);
    else target[name] = values[0];
  }
}
