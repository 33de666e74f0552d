import { useEffect } from 'react';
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

export function paintPicture({ steps, width, height, ratio }: CanvasPicture) {
  const canvas = document.createElement('canvas');
  canvas.width = Math.round(width * ratio);
  canvas.height = Math.round(height * ratio);
  // The picture is read back at once, which takes longest from a graphics card.
  const context = canvas.getContext('2d', { willReadFrequently: true });
  if (!context) throw new Error('The browser gives no canvas');
  context.scale(ratio, ratio);
  play(steps, context);
  return canvas.toDataURL();
}

/** Draws beside the page. */
export function useCanvas(fonts: CanvasFonts): Canvas {
  useEffect(() => {
    loadCanvasFonts(fonts);
  }, []);

  return {
    view: null,
    async paint(picture) {
      await loadCanvasFonts(fonts);
      return paintPicture(picture);
    },
  };
}
