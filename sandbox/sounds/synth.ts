const RATE = 22_050;

/** A struck note: when it begins in seconds, its semitones from A at 440 Hz, and how hard. */
export type Note = [at: number, pitch: number, loudness?: number];

export interface Piece {
  seconds: number;
  /** How long a note takes to fade to a third, in seconds. */
  ring: number;
  notes: Note[];
}

/** The loudness of a note's harmonics: a soft chime. */
const partials = [1, 0.25, 0.08];

function samplesOf({ seconds, ring, notes }: Piece) {
  const samples = new Float32Array(Math.round(seconds * RATE));
  for (const [at, pitch, loudness = 1] of notes) {
    const start = Math.round(at * RATE);
    const end = Math.min(samples.length, start + ring * 6 * RATE);
    const turns = 2 * Math.PI * 440 * 2 ** (pitch / 12);
    for (let i = start; i < end; i++) {
      const t = (i - start) / RATE;
      const wave = partials.reduce((sum, part, n) => sum + part * Math.sin(turns * (n + 1) * t), 0);
      samples[i]! += wave * loudness * Math.min(1, t / 0.008) * Math.exp(-t / ring);
    }
  }
  return samples;
}

/** The piece as a WAV file of one channel. */
export function synthesise(piece: Piece) {
  const samples = samplesOf(piece);
  const loudest = samples.reduce((most, value) => Math.max(most, Math.abs(value)), 0);
  const file = Buffer.alloc(44 + samples.length * 2);
  file.write('RIFF', 0);
  file.writeUInt32LE(file.length - 8, 4);
  file.write('WAVEfmt ', 8);
  [16, 0x1_0001, RATE, RATE * 2, 0x10_0002].forEach((field, place) => {
    // Length of the format; plain samples in one channel; rates; two bytes and 16 bits a sample.
    file.writeUInt32LE(field, 16 + place * 4);
  });
  file.write('data', 36);
  file.writeUInt32LE(samples.length * 2, 40);
  samples.forEach((value, i) => {
    // A sound that is cut off clicks.
    const fade = Math.min(1, (samples.length - i) / (RATE * 0.05));
    file.writeInt16LE(Math.round((value / loudest) * fade * 0.35 * 32_767), 44 + i * 2);
  });
  return file;
}
