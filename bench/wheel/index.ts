/*
 * Times our chart drawing against another library's, inside the page, for a natal and a double
 * wheel. `measureWheels` is put on the global object so that the bench can call it from outside,
 * with the library or without. Ours goes through `drawChart` and the painter; theirs builds an
 * SVG, which `toPicture` then turns into a canvas picture. Both use the same side length and pass
 * through `time`, which gives median and worst.
 */
import type { ChartData, ChartPlanet } from '#/api/charts';
import rerozezava from '#/assets/fonts/rerozezava.otf';
import vozovedo from '#/assets/fonts/vozovedo.otf';
import { drawChart } from '#/features/chart/draw';
import { doubleChart, natalChart } from '#/features/chart/testChart';
import { createPainter, loadCanvasFonts } from '#/platform/canvas.web';

const side = 359;
const paint = createPainter();

function drawOurs(type: string, data: ChartData) {
  const { steps } = drawChart({ type, data, side, style: { pifu: '经典深色', iconType: true } });
  paint({ steps, width: side, height: side, ratio: devicePixelRatio });
}

/** The library that others draw charts with; the bench puts it into the page. */
interface Library {
  Chart: new (
    id: string,
    width: number,
    height: number,
  ) => { radix(sky: Sky): Drawn & { transit(sky: Sky): Drawn } };
}
interface Drawn {
  aspects(): void;
}
interface Sky {
  planets: Record<string, number[]>;
  cusps: number[];
}

async function drawTheirs({ Chart }: Library, { house, planet, planet_second }: ChartData) {
  const cusps = house.map(({ longitude }) => longitude);
  const skyOf = (points: ChartPlanet[]) => ({
    planets: Object.fromEntries(points.map((point) => [point.planet_english, [point.longitude]])),
    cusps,
  });
  // The library takes an id and not an element, so the box has to be in the document while it
  // draws. It is removed afterwards, which keeps the id unique for the next run.
  const box = document.createElement('div');
  box.id = 'theirs';
  document.body.append(box);
  const wheel = new Chart(box.id, side, side).radix(skyOf(planet));
  wheel.aspects();
  if (planet_second) wheel.transit(skyOf(planet_second)).aspects();
  const svg = new XMLSerializer().serializeToString(box.firstElementChild!);
  box.remove();
  await toPicture(svg);
}

/** An SVG on the page is no picture yet that could be kept or sent. */
async function toPicture(svg: string) {
  const image = new Image();
  image.src = `data:image/svg+xml,${encodeURIComponent(svg)}`;
  // Without this wait `drawImage` could meet an image that is not loaded yet and draw nothing.
  await image.decode();
  context.clearRect(0, 0, canvas.width, canvas.height);
  context.drawImage(image, 0, 0, canvas.width, canvas.height);
  // The result is dropped; asking for it puts the drawing and encoding of the pixels inside the
  // measured time.
  canvas.toDataURL();
}
const canvas = document.createElement('canvas');
canvas.width = canvas.height = Math.round(side * devicePixelRatio);
const context = canvas.getContext('2d', { willReadFrequently: true })!;

async function time(draw: () => unknown) {
  const times: number[] = [];
  for (let time = 0; time < 200; time++) {
    const began = performance.now();
    await draw();
    times.push(performance.now() - began);
  }
  // The first ones only warm the browser up.
  const sorted = times.slice(100).sort((a, b) => a - b);
  // Of the 100 sorted times, index 50 is the upper of the two middle ones and index 99 the
  // slowest.
  return { median: sorted[50]!, worst: sorted[99]! };
}

globalThis.measureWheels = async (library) => {
  // Loaded ahead of the timing, so that no run pays for the fonts.
  await loadCanvasFonts({ vozovedo, rerozezava });
  // Without a library `theirs` stays undefined, and ours is measured all the same.
  const measure = async (type: string, data: ChartData) => ({
    ours: await time(() => drawOurs(type, data)),
    theirs: library && (await time(() => drawTheirs(library, data))),
  });
  return {
    natal: await measure('natal', natalChart),
    double: await measure('transit', doubleChart),
  };
};

type Times = Awaited<ReturnType<typeof time>>;

declare global {
  var measureWheels: (
    library?: Library,
  ) => Promise<Record<'natal' | 'double', { ours: Times; theirs?: Times }>>;
}
