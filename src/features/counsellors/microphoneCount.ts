/** How often somebody was on a link of late, short enough for a narrow card. Cut, never rounded up. */
export function formatMicrophoneCount(count: number) {
  if (count <= 999) return String(count);
  if (count <= 9_999) return `${Math.floor(count / 1_000)}k`;
  if (count <= 99_999) return `${Math.floor(count / 1_000) / 10}w`;
  return '9.9w';
}
