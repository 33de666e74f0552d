import { getSignTheme } from '#/api/checkIn';
import { setDataSync } from '#/shell/storage';

/** Where the check-in finds the address of the day's animation. */
export const lottieKey = 'MindfulnessCheckInLottie';

/** A theme without an animation counts as none, and the last one stays. */
export async function fetchCheckInTheme() {
  const { content } = await getSignTheme();
  if (!content?.themeUrl) return undefined;
  setDataSync(lottieKey, content.themeUrl);
  return content;
}
