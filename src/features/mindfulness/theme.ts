import { get } from '#/api/calls';
import { setDataSync } from '#/shell/storage';

/** Where the check-in finds the address of the day's animation. */
export const lottieKey = 'MindfulnessCheckInLottie';

/** Without an answer the last theme stays. */
export async function fetchCheckInTheme() {
  const { content } = await get<{ themeUrl?: string } | null>('/daily/sign/theme');
  if (content?.themeUrl) setDataSync(lottieKey, content.themeUrl);
}
