/**
 * Wraps a drawing chosen by name in an svg whose 26 units are shown at 104, four times as large; a
 * name without a drawing gives an empty picture, not an error.
 */
const icons: Record<string, string> = {
  ask: `<path d="M13 2a11 11 0 1 1-5.3 20.6L2.5 24l1.2-5.1A11 11 0 0 1 13 2z" fill="#7642EB"/>
    <path d="M9.6 10.2c0-4.1 6.8-4.1 6.8 0 0 2.5-3.4 2.3-3.4 4.8M13 18.5v.1" fill="none" stroke="#FFFFFF" stroke-width="2" stroke-linecap="round"/>`,
  write: `<rect x="2" y="2" width="22" height="22" rx="7" fill="#ECBE5E"/>
    <path d="m8 18 .8-3.6 6.7-6.7a2 2 0 0 1 2.8 2.8l-6.7 6.7z" fill="#2E2358"/>`,
};

/** On the cards from which a kind of post is chosen. */
export const publishIcon = (name: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="104" height="104" viewBox="0 0 26 26">${icons[name] ?? ''}</svg>`;
