/**
 * Records the preview of the report about two people from a canvas, into sandbox/videos/:
 * `npx tsx scripts/previewVideo.mts`. Only whoever changes its pictures needs this.
 */
import { writeFileSync } from 'node:fs';
import { chromium } from '@playwright/test';
import { previewFrame } from '../sandbox/pictures/pairReport';
import { findBrowser } from './browser.mjs';

const RATE = 24;
/**
 * Seven seconds: 168 pictures.
 */
const FRAMES = 7 * RATE;

/**
 * Runs inside the browser page. Playwright sends only the function's text, so it can't use this
 * module's constants and gets the rate as an argument.
 */
async function record({ frames, rate }: { frames: string[]; rate: number }) {
  const pictures: ImageBitmap[] = [];
  // Every picture is decoded before the recording starts, so that decoding can't delay a frame.
  for (const frame of frames) {
    const picture = new Image();
    picture.src = `data:image/svg+xml,${encodeURIComponent(frame)}`;
    await picture.decode();
    pictures.push(await createImageBitmap(picture));
  }
  const { width, height } = pictures[0]!;
  const canvas = Object.assign(document.createElement('canvas'), { width, height });
  const recorder = new MediaRecorder(canvas.captureStream(), {
    mimeType: 'video/webm;codecs=vp9',
    videoBitsPerSecond: 450_000,
  });
  // Without a time slice the recorder hands over its data in one piece after stop().
  const recorded = new Promise<BlobEvent>((resolve) =>
    recorder.addEventListener('dataavailable', resolve),
  );

  recorder.start();
  const start = performance.now();
  for (const [place, picture] of pictures.entries()) {
    canvas.getContext('2d')!.drawImage(picture, 0, 0);
    // Counted from the start, so that late timers don't add up: at 24 a second, the 24th picture
    // ends at 1000 ms.
    const due = start + ((place + 1) * 1000) / rate;
    await new Promise((resolve) => setTimeout(resolve, due - performance.now()));
  }
  recorder.stop();
  // A plain array of numbers survives the way back from the page as JSON-like data.
  return [...new Uint8Array(await (await recorded).data.arrayBuffer())];
}

const browser = await chromium.launch({ executablePath: findBrowser() });
/**
 * The share runs from 0 to 167/168 and never reaches 1.
 */
const frames = Array.from({ length: FRAMES }, (_, place) => previewFrame(place / FRAMES));
const bytes = await (await browser.newPage()).evaluate(record, { frames, rate: RATE });
await browser.close();
writeFileSync(new URL('../sandbox/videos/pair-report.webm', import.meta.url), Buffer.from(bytes));
