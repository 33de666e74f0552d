/** A Lottie animation: rings that widen and fade at the pace of a slow breath. */
export function breathing() {
  const frames = 240;
  const ease = { i: { x: [0.6], y: [1] }, o: { x: [0.4], y: [0] } };
  const ease3 = {
    i: { x: [0.6, 0.6, 0.6], y: [1, 1, 1] },
    o: { x: [0.4, 0.4, 0.4], y: [0, 0, 0] },
  };
  const fixed = (k: number | number[]) => ({ a: 0, k });

  const ring = (size: number, index: number) => ({
    ddd: 0,
    ind: index + 1,
    ty: 4,
    nm: `ring ${index + 1}`,
    sr: 1,
    ks: {
      o: {
        a: 1,
        k: [
          { t: 0, s: [30], ...ease },
          { t: 120, s: [70], ...ease },
          { t: frames, s: [30] },
        ],
      },
      r: fixed(0),
      p: fixed([187.5, 320, 0]),
      a: fixed([0, 0, 0]),
      s: {
        a: 1,
        k: [
          { t: 0, s: [80, 80, 100], ...ease3 },
          { t: 120, s: [115, 115, 100], ...ease3 },
          { t: frames, s: [80, 80, 100] },
        ],
      },
    },
    ao: 0,
    shapes: [
      {
        ty: 'gr',
        nm: 'circle',
        it: [
          { ty: 'el', d: 1, p: fixed([0, 0]), s: fixed([size, size]) },
          { ty: 'st', c: fixed([0.93, 0.75, 0.37, 1]), o: fixed(100), w: fixed(1), lc: 2, lj: 2 },
          {
            ty: 'tr',
            p: fixed([0, 0]),
            a: fixed([0, 0]),
            s: fixed([100, 100]),
            r: fixed(0),
            o: fixed(100),
          },
        ],
      },
    ],
    ip: 0,
    op: frames,
    st: 0,
    bm: 0,
  });

  return JSON.stringify({
    v: '5.7.0',
    fr: 30,
    ip: 0,
    op: frames,
    w: 375,
    h: 812,
    nm: 'breathing',
    ddd: 0,
    assets: [],
    layers: [120, 190, 260].map(ring),
  });
}
