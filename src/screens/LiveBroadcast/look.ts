/**
 * Holds the ground colour and three strengths of black.
 */
export const BACKGROUND = '#F7F7FF';

export const ink = {
  strong: 'rgba(0, 0, 0, 0.9)',
  quiet: 'rgba(0, 0, 0, 0.4)',
  faint: 'rgba(0, 0, 0, 0.26)',
};
