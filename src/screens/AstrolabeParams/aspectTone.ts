/** As astrologers feel about an angle: tense, easy, strong, or of less weight. */
export function aspectTone(angle: number) {
  if (angle === 90 || angle === 180) return 'danger';
  if (angle === 60 || angle === 120) return 'good';
  return angle === 0 ? 'gold' : 'second';
}
