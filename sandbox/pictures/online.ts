import { svg } from './kit';

/** A microphone at rest, for a list without rooms. */
export const noLive = () =>
  svg(
    32,
    32,
    '<rect x="11" y="2.5" width="10" height="17" rx="5" fill="#E4DAFB"/>',
    '<g fill="none" stroke="#A98BF0" stroke-width="1.6" stroke-linecap="round">',
    '<rect x="11" y="2.5" width="10" height="17" rx="5"/>',
    '<path d="M6.5 14.5a9.5 9.5 0 0 0 19 0M16 24v5M11.5 29h9"/></g>',
    '<path d="M27 2q0 3.5 3.5 3.5Q27 5.5 27 9q0-3.5-3.5-3.5Q27 5.5 27 2z" fill="#ECBE5E"/>',
  );
