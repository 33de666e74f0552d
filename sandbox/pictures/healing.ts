/*
 * Draws round pictures for the healing conversation as SVG text: a disc with the sign of a stage,
 * that disc in a flower, and a pebble with a face for an emotion. The last part of the address
 * picks the shape and tint, and a name that matches nothing falls back to the first stage or the
 * calm face. `pebble` and `line` are the shared layers, body first and strokes over it.
 */
import { stages } from '#/features/conversation/healing/stages';
import type { Emotion } from '../healing/emotions';
import { topicIcon } from './emblems';
import { svg } from './kit';

const line = (d: string, color: string, width: number, more = '') =>
  `<path d="${d}" fill="none" stroke="${color}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round" ${more}/>`;

/** A pebble of one colour with the light on its upper left, in a box of 96. */
const pebble = (d: string, tint: string) =>
  '<defs><radialGradient id="light" cx=".3" cy=".2" r=".8"><stop stop-color="#FFF" stop-opacity=".55"/><stop offset="1" stop-color="#FFF" stop-opacity="0"/></radialGradient></defs>' +
  `<path d="${d}" fill="${tint}"/><path d="${d}" fill="url(#light)"/>`;

/**
 * Two half circles, because a single arc cannot end where it starts. `disc(36)` runs from x 12 to
 * x 84 and back, around 48 48.
 */
const disc = (r: number) => `M${48 - r} 48a${r} ${r} 0 1 0 ${2 * r} 0a${r} ${r} 0 1 0 ${-2 * r} 0z`;

/**
 * The key may stand anywhere in the name, so a prefix or "_grey" does no harm. Where two keys fit,
 * the earlier stage wins.
 */
const stageIn = (name: string) => stages.find(({ key }) => name.includes(key)) ?? stages[0];

/**
 * Moving the sign by 24 each way centres an outline drawn in a box of 48.
 */
const stageDisc = (sign: string, tint: string) =>
  pebble(disc(36), tint) + line(sign, '#FFF', 2.8, 'transform="translate(24 24)"');

/** "stage_intro_heart", or "stage_intro_heart_grey". */
function stagePicture(name: string) {
  const stage = stageIn(name);
  const tint = name.endsWith('_grey') ? '#C6C5D3' : stage.tint;
  const halo = `<path d="${disc(46)}" fill="${tint}" opacity=".18"/>`;
  return svg(96, 96, halo, stageDisc(stage.sign, tint));
}

/** The stage's sign in a flower. */
function badge(name: string) {
  const { sign, tint } = stageIn(name);
  // Ten petals, 36 degrees apart. Their centres lie 33 from the middle, so with a radius of 14
  // they reach 47 and stay inside the box. Neighbours overlap, which is why the opacity is set on
  // the group and not on each circle.
  const petals = Array.from(
    { length: 10 },
    (_, n) => `<circle cx="48" cy="15" r="14" transform="rotate(${n * 36} 48 48)"/>`,
  );
  return svg(
    96,
    96,
    `<g fill="${tint}" opacity=".24">${petals.join('')}</g>`,
    stageDisc(sign, tint),
  );
}

/**
 * Each value is a complete path that begins with its own M, so a mouth can be appended to it.
 */
const eyes = {
  open: 'M36 49v3M60 49v3',
  smiling: 'M31 52q5-7 10 0M55 52q5-7 10 0',
  shut: 'M31 50q5 5 10 0M55 50q5 5 10 0',
  worried: 'M36 51v2M60 51v2M30 44l9-4M66 44l-9-4',
  cross: 'M36 51v2M60 51v2M31 41l9 4M65 41l-9 4',
  heavy: 'M31 52h10M55 52h10',
};
const tear = '<path d="M65 57q7 9 0 10-7-1 0-10z" fill="#FFF"/>';

const faces: Record<Emotion, [tint: string, features: string, extra?: string]> = {
  焦虑: ['#F5B98A', `${eyes.worried}M39 66q3-4 6 0t6 0 6 0`],
  委屈: ['#E9AED2', `${eyes.worried}M44 66q4-4 8 0`, tear],
  难过: ['#9DBDF2', `${eyes.shut}M42 67q6-6 12 0`, tear],
  生气: ['#F29E9B', `${eyes.cross}M42 66q6-4 12 0`],
  害怕: ['#B7A9EE', `${eyes.worried}M44.5 66a3.5 4 0 1 0 7 0 3.5 4 0 1 0-7 0`],
  孤独: ['#A9B6DE', `${eyes.open}M44 65q4-2 8 0`],
  疲惫: ['#C5B8D8', `${eyes.heavy}M44 65h8`],
  迷茫: ['#9FD2DA', `${eyes.open}M55 41q5-4 10 0M43 66l10-2`],
  平静: ['#9FD9BA', `${eyes.shut}M43 63q5 4 10 0`],
  开心: ['#F8D27E', `${eyes.smiling}M40 61q8 9 16 0`],
};

/** In a box of 96. */
export function face(emotion: string) {
  // The own-key test keeps names such as "constructor" from finding something inherited.
  const [tint, features, extra = ''] =
    faces[Object.hasOwn(faces, emotion) ? (emotion as Emotion) : '平静'];
  return (
    pebble('M48 8c24 0 43 23 43 47 0 22-18 33-43 33S5 77 5 55C5 31 24 8 48 8z', tint) +
    line('M24 61h4M68 61h4', '#F0788A', 7, 'opacity=".3"') +
    line(features, '#4A3F66', 3.2) +
    extra
  );
}

export const healingPictures = {
  'tarot/lumi-h5/m_stage_intro': stagePicture,
  'healing/badge': badge,
  'healing/topic': topicIcon,
  emotion: (name: string) => svg(96, 96, face(name)),
};
