import { useEffect, useState } from 'react';
import { play } from '#/lib/pen';
import type { Canvas, CanvasFonts, CanvasPicture } from './canvas.types';

const loaded = new Map<string, Promise<unknown>>();

/** A canvas doesn't wait for a font, and its picture would keep the wrong one. */
function loadFont([family, source]: [string, unknown]) {
  const known = loaded.get(family);
  if (known) return known;
  const face = new FontFace(family, `url(${source})`);
  document.fonts.add(face);
  const loading = face.load().catch((error) => {
    console.warn('Font', family, error);
    document.fonts.delete(face);
    loaded.delete(family);
  });
  loaded.set(family, loading);
  return loading;
}

export const loadCanvasFonts = (fonts: CanvasFonts) =>
  Promise.all(Object.entries(fonts).map(loadFont));

/** Draws on a canvas that is in no page, and that serves again: a new one takes longest of all. */
export function createPainter() {
  const canvas = document.createElement('canvas');
  // Each picture is read back at once, which takes long from a graphics card.
  const context = canvas.getContext('2d', { willReadFrequently: true });

  return ({ steps, width, height, ratio }: CanvasPicture) => {
    if (!context) throw new Error('The browser gives no canvas');
    const size = { width: Math.round(width * ratio), height: Math.round(height * ratio) };
    if (canvas.width !== size.width || canvas.height !== size.height) Object.assign(canvas, size);
    else context.clearRect(0, 0, size.width, size.height);
    context.save();
    context.scale(ratio, ratio);
    play(steps, context);
    context.restore();
    return canvas.toDataURL();
  };
}

/** Draws beside the page. */
export function useCanvas(fonts: CanvasFonts): Canvas {
  const [paint] = useState(createPainter);

  useEffect(() => {
    loadCanvasFonts(fonts);
  }, []);

  return {
    view: null,
    async paint(picture) {
      await loadCanvasFonts(fonts);
      return paint(picture);
    },
  };
}
