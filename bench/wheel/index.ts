import type { ChartData, ChartPlanet } from '#/api/charts';
import rerozezava from '#/assets/fonts/rerozezava.otf';
import vozovedo from '#/assets/fonts/vozovedo.otf';
import { drawChart } from '#/chart/draw';
import { doubleChart, natalChart } from '#/chart/testChart';
import { loadCanvasFonts, paintPicture } from '#/platform/canvas.web';

const side = 359;

function drawOurs(type: string, data: ChartData) {
  const { steps } = drawChart({ type, data, side, style: { pifu: '经典深色', iconType: true } });
  paintPicture({ steps, width: side, height: side, ratio: devicePixelRatio });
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

function drawTheirs({ Chart }: Library, { house, planet, planet_second }: ChartData) {
  const cusps = house.map(({ longitude }) => longitude);
  const skyOf = (points: ChartPlanet[]) => ({
    planets: Object.fromEntries(points.map((point) => [point.planet_english, [point.longitude]])),
    cusps,
  });
  const box = document.createElement('div');
  box.id = 'theirs';
  document.body.append(box);
  const wheel = new Chart(box.id, side, side).radix(skyOf(planet));
  wheel.aspects();
  if (planet_second) wheel.transit(skyOf(planet_second)).aspects();
  box.getBoundingClientRect();
  box.remove();
}

function time(draw: () => void) {
  for (let time = 0; time < 20; time++) draw();
  const times = Array.from({ length: 100 }, () => {
    const began = performance.now();
    draw();
    return performance.now() - began;
  }).sort((a, b) => a - b);
  return { median: times[50]!, worst: times[99]! };
}

globalThis.measureWheels = async (library) => {
  await loadCanvasFonts({ vozovedo, rerozezava });
  const measure = (type: string, data: ChartData) => ({
    ours: time(() => drawOurs(type, data)),
    theirs: library && time(() => drawTheirs(library, data)),
  });
  return { natal: measure('natal', natalChart), double: measure('transit', doubleChart) };
};

type Times = ReturnType<typeof time>;

declare global {
  var measureWheels: (
    library?: Library,
  ) => Promise<Record<'natal' | 'double', { ours: Times; theirs?: Times }>>;
}
