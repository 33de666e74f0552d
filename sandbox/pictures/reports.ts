/*
 * Draws the cover and the badge of a report from its short name, and hands them out under string
 * keys beside three pictures passed on unchanged from the samples.
 */
import { colour, starRing, svg, words } from './kit';
import { glowOf, reportContents, reportHead, reportSample } from './reportSamples';

/** The cover of a report, by its short name. */
const cover = (name: string) =>
  svg(
    168,
    168,
    `<defs><radialGradient id="glow" cy=".3" r=".9"><stop stop-color="${glowOf(name)}"/><stop offset="1" stop-color="${colour.night}"/></radialGradient></defs>`,
    '<rect width="168" height="168" fill="url(#glow)"/>',
    starRing({ x: 84, y: 84, radius: 74, opacity: 0.5 }),
    words(name, { x: 84, y: 97, size: 36, fill: colour.cream }),
  );

/**
 * Draws no ground, so the white name shows only on a darker surface.
 */
const badge = (name: string) =>
  svg(56, 24, words(name, { x: 28, y: 19, size: 20, fill: '#FFFFFF' }));

export const reportPictures = {
  report: cover,
  'report-badge': badge,
  'report/head': reportHead,
  'report/contents': reportContents,
  'report/sample': reportSample,
};
