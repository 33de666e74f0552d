import type { FastifyInstance } from 'fastify';
import { VOICE } from '../data/counsellorPages';
import type { Control } from '../server/control';
import { partOf } from '../server/partOf';
import { type Note, type Piece, synthesise } from './synth';

/** These pitches one after the other. */
const run = (step: number, pitches: number[], at = 0) =>
  pitches.map((pitch, place): Note => [at + place * step, pitch]);

/** Slow broken chords over their bass, four seconds each, played twice. */
function lullaby(chords: number[][]): Piece {
  const notes = [...chords, ...chords].flatMap((chord, bar): Note[] => [
    [bar * 4, chord[0]! - 12, 0.9],
    ...[0, 1, 2, 3, 2, 1].map((tone, beat): Note => [bar * 4 + beat * 0.6, chord[tone]!, 0.5]),
  ]);
  return { seconds: chords.length * 8 + 2, ring: 1.1, notes };
}

/** What live rooms play, under the names that the application asks for. */
const pieces: Record<string, Piece> = {
  // Somebody waits for an answer: it rings in a loop.
  '2828463052_w02ecxg0.m4a': {
    seconds: 2.6,
    ring: 0.22,
    notes: [...run(0.16, [7, 10, 15]), ...run(0.16, [7, 10, 15], 0.7)],
  },
  // A seat is taken or left.
  '2751455758_j4ydm0jj.m4a': { seconds: 0.9, ring: 0.16, notes: run(0.13, [3, 10]) },
  // Somebody comes in.
  '2828432095_7w5wbhes.m4a': { seconds: 1.3, ring: 0.24, notes: run(0.26, [7, 3]) },
  // A line in the chat.
  '2828707480_8b0ca3id.m4a': { seconds: 0.35, ring: 0.06, notes: [[0, 14]] },
  'tarot/music/question-reminder.m4a': {
    seconds: 1.5,
    ring: 0.22,
    notes: run(0.12, [3, 7, 10, 15]),
  },
  // Stands for a counsellor's spoken greeting.
  [VOICE.name]: { seconds: VOICE.seconds, ring: 0.5, notes: run(0.5, [0, 4, 7, 9, 7, 4, 2, 4, 0]) },
  // Stand for a played counsellor's voice at the beginning and at the end of a written answer.
  'answers/greeting.wav': {
    seconds: 6,
    ring: 0.5,
    notes: run(0.45, [-5, -2, 2, 0, -2, 2, 5, 7, 5, 2, 0]),
  },
  'answers/farewell.wav': {
    seconds: 8,
    ring: 0.7,
    notes: run(0.6, [7, 5, 2, 5, 0, 2, -2, 0, -5, -2, -5]),
  },
  // For those who wait outside an anonymous link.
  '2751759121_9i3b8caw.mp3': lullaby([
    [-9, -2, 2, 7],
    [-12, -5, 0, 3],
    [-16, -9, -4, 0],
    [-14, -7, -2, 2],
  ]),
  '2751759141_3a07jeut.mp3': lullaby([
    [-7, 0, 5, 9],
    [-10, -3, 2, 5],
    [-14, -7, -3, 2],
    [-12, -5, 0, 4],
  ]),
};

const files = new Map<string, Buffer>();

/** Every sound is a WAV file, whatever its address ends in. */
export function serveSounds(server: FastifyInstance, control: Control) {
  server.get<{ Params: { '*': string } }>('/sounds/*', async (request, reply) => {
    const name = request.params['*'];
    if (!Object.hasOwn(pieces, name)) {
      control.missing(request);
      return reply.code(404).send();
    }
    if (!files.has(name)) files.set(name, synthesise(pieces[name]!));
    const part = partOf(files.get(name)!, request, reply);
    return reply.type('audio/wav').header('cache-control', 'max-age=3600').send(part);
  });
}
