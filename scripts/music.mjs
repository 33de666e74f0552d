/**
 * Composes the background music and writes it to src/assets/sounds/bg.mp3: `node scripts/music.mjs`.
 * Only whoever changes the music needs this, and the encoder `lame`.
 */
import { execFileSync } from 'node:child_process';
import { rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

const RATE = 44100;
const CHORD = 8;

/** A bass note and what floats above it, as semitones from A at 440 Hz. */
const chords = [
  { bass: -31, notes: [-12, -7, -3, 7] }, // D with its ninth
  { bass: -34, notes: [-10, -7, -3, 0] }, // B minor
  { bass: -26, notes: [-14, -10, -7, -3] }, // G major seventh
  { bass: -29, notes: [-14, -10, -5, -3] }, // E minor
  { bass: -27, notes: [-15, -12, -7, -5] }, // D again, resting on its third
  { bass: -26, notes: [-14, -10, -3, 0] }, // G with its ninth
  { bass: -31, notes: [-12, -7, -3, -5] }, // home again
];

/** Second within the chord, place in the scale below, loudness. The pauses are part of the tune. */
const figures = [
  [
    [0.5, 3, 0.8],
    [1.5, 5, 0.5],
    [2.5, 7, 0.9],
    [4.5, 6, 0.5],
    [6, 4, 0.6],
  ],
  [
    [0.5, 4, 0.7],
    [2, 6, 0.5],
    [3, 8, 0.8],
    [5.5, 7, 0.4],
  ],
];
const scale = [-19, -17, -15, -12, -10, -7, -5, -3, 0, 2];

const seconds = chords.length * CHORD;
const length = seconds * RATE;
const left = new Float32Array(length);
const right = new Float32Array(length);

const pitch = (semitones) => 440 * 2 ** (semitones / 12);
const rise = (share) => 0.5 - 0.5 * Math.cos(Math.PI * Math.min(1, Math.max(0, share)));

/** Adds one tone: `partials` are the loudnesses of its harmonics, `shape` its course over time. */
function tone({ at, lasts, frequency, loudness, pan, partials, shape }) {
  const start = Math.round(at * RATE);
  const end = Math.min(length, start + Math.round(lasts * RATE));
  for (let i = start; i < end; i++) {
    const t = (i - start) / RATE;
    let wave = 0;
    for (let n = 0; n < partials.length; n++)
      wave += partials[n] * Math.sin(2 * Math.PI * frequency * (n + 1) * t);
    const value = wave * loudness * shape(t);
    left[i] += value * (1 - pan);
    right[i] += value * pan;
  }
}

chords.forEach(({ bass, notes }, index) => {
  const at = index * CHORD;
  const swell = (t) => rise(t / 3.5) * rise((CHORD + 3.5 - t) / 4.5);
  const long = { at, lasts: CHORD + 3.5, shape: swell };
  tone({ ...long, frequency: pitch(bass), loudness: 0.13, pan: 0.5, partials: [1, 0.3, 0.06] });
  notes.forEach((note, place) => {
    // Two voices a hair apart drift against each other, which is what makes the pad breathe.
    for (const side of [-1, 1]) {
      const frequency = pitch(note) * (1 + side * 0.0009);
      const pan = 0.5 + side * (0.18 + place * 0.06);
      tone({ ...long, frequency, pan, loudness: 0.038, partials: [1, 0.22, 0.1, 0.03] });
    }
  });
  const isLast = index === chords.length - 1;
  for (const [second, step, loudness] of figures[index % 2].slice(0, isLast ? 3 : undefined)) {
    tone({
      at: at + second,
      lasts: 5,
      frequency: pitch(scale[step] + 12),
      loudness: loudness * 0.07,
      pan: 0.3 + (step % 4) * 0.13,
      partials: [1, 0.12, 0.05],
      shape: (t) => Math.min(1, t / 0.012) * Math.exp(-t * 1.5) * rise((5 - t) / 0.5),
    });
  }
});

/** A large soft room: echoes that feed each other and lose their highs on the way. */
function room(input, delays) {
  const output = new Float32Array(input.length);
  // The bass stays outside, or the echoes would swell on the notes that fit their lengths.
  let deep = 0;
  const bright = input.map((value) => {
    deep += (value - deep) * 0.04;
    return value - deep;
  });
  for (const delay of delays) {
    const line = new Float32Array(Math.round(delay * RATE));
    let soft = 0;
    for (let i = 0; i < input.length; i++) {
      const place = i % line.length;
      const echo = line[place];
      soft += (echo - soft) * 0.35;
      line[place] = bright[i] + soft * 0.8;
      output[i] += echo / delays.length;
    }
  }
  for (const delay of [0.0113, 0.0037]) {
    const line = new Float32Array(Math.round(delay * RATE));
    for (let i = 0; i < output.length; i++) {
      const place = i % line.length;
      const echo = line[place];
      const value = output[i] + echo * 0.6;
      line[place] = value;
      output[i] = echo - value * 0.6;
    }
  }
  return output;
}

const channels = [
  [left, room(left, [0.0797, 0.0971, 0.1129, 0.1327])],
  [right, room(right, [0.0829, 0.0937, 0.1163, 0.1291])],
].map(([dry, wet]) => dry.map((value, i) => value * 0.75 + wet[i] * 0.6));

// Players leave a tiny gap between two rounds. It falls where the piece takes a breath.
const breath = (i) => rise(i / RATE / 1.5) * rise((length - 1 - i) / RATE / 4);
const loudest = channels.reduce(
  (most, all) => all.reduce((m, v) => Math.max(m, Math.abs(v)), most),
  0,
);

const wav = Buffer.alloc(44 + length * 4);
wav.write('RIFF', 0);
wav.writeUInt32LE(36 + length * 4, 4);
wav.write('WAVEfmt ', 8);
wav.writeUInt32LE(16, 16);
wav.writeUInt16LE(1, 20);
wav.writeUInt16LE(2, 22);
wav.writeUInt32LE(RATE, 24);
wav.writeUInt32LE(RATE * 4, 28);
wav.writeUInt16LE(4, 32);
wav.writeUInt16LE(16, 34);
wav.write('data', 36);
wav.writeUInt32LE(length * 4, 40);
for (let i = 0; i < length; i++)
  channels.forEach((channel, side) => {
    const value = (channel[i] / loudest) * 0.4 * breath(i);
    wav.writeInt16LE(Math.round(value * 32767), 44 + i * 4 + side * 2);
  });

const source = join(tmpdir(), 'lumi-music.wav');
const target = join(import.meta.dirname, '../src/assets/sounds/bg.mp3');
writeFileSync(source, wav);
execFileSync('lame', ['--quiet', '-m', 'j', '-b', '80', '-q', '0', source, target]);
rmSync(source);
