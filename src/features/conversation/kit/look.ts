import type { BlackStyle } from './types';

const black = {
  dark: true,
  page: '#212036',
  /** What the master says, and every card. */
  bubble: 'rgba(255, 255, 255, 0.05)',
  /** Sets a bubble off from a page of nearly its own colour. */
  edge: 'rgba(255, 255, 255, 0.06)',
  userBubble: '#7642eb',
  userText: '#fff',
  text: '#fff',
  second: 'rgba(255, 255, 255, 0.55)',
  third: 'rgba(255, 255, 255, 0.45)',
  line: 'rgba(255, 255, 255, 0.08)',
  /** A box within a bubble. */
  inset: 'rgba(255, 255, 255, 0.06)',
  pill: 'rgba(255, 255, 255, 0.1)',
  field: 'transparent',
  fieldEdge: 'rgba(255, 255, 255, 0.18)',
  action: '#7642eb',
  /** The same where it is read, not filled. */
  accent: '#C9B6FF',
  /** The names of cards, stars and spreads within a reading. */
  named: '#F3D79B',
};

type Look = typeof black;

const white: Look = {
  dark: false,
  page: '#fdfaf6',
  bubble: '#f8f8f6',
  edge: 'rgba(0, 0, 0, 0.05)',
  userBubble: '#7642eb',
  userText: '#fff',
  text: 'rgba(0, 0, 0, 0.9)',
  second: 'rgba(0, 0, 0, 0.6)',
  third: 'rgba(0, 0, 0, 0.4)',
  line: 'rgba(0, 0, 0, 0.06)',
  inset: '#fff',
  pill: 'rgba(0, 0, 0, 0.03)',
  field: '#fff',
  fieldEdge: 'rgba(0, 0, 0, 0.1)',
  action: '#7642eb',
  accent: '#7642eb',
  named: '#7642eb',
};

const yellow: Look = {
  ...white,
  bubble: '#fff',
  edge: 'rgba(176, 122, 58, 0.12)',
  userBubble: '#FAECE1',
  userText: white.text,
  inset: '#FBF6EF',
  action: '#C58E5C',
  accent: '#A9601C',
  named: '#A9601C',
};

/** The colours of a theme. Links bring any text as a theme. */
export const lookOf = (blackStyle?: BlackStyle): Look =>
  blackStyle === 'white' ? white : blackStyle === 'yellow' ? yellow : black;
