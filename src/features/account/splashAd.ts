import { getSplashScreenAdApi } from '#/api/home';
import { removeDataSync, setDataSync } from '#/shell/storage';

export type { SplashAdInfo } from '#/api/home';

/** Holds the JSON text of a `SplashAdInfo`. Empty: there is none. */
export const SPLASH_AD_KEY = 'splashAd';

/**
 * Fetches the advertisement for the next start, picture included, so that it shows there without
 * a network. Rejects when the server cannot be asked, and the stored one stays.
 */
export async function checkForAdContent() {
  const { success, content } = await getSplashScreenAdApi();
  if (!success || !content) {
    removeDataSync(SPLASH_AD_KEY);
    return;
  }
  try {
    const cachedImage = await downloadAsDataAddress(content.pic);
    setDataSync(SPLASH_AD_KEY, JSON.stringify({ ...content, cachedImage }));
  } catch {
    removeDataSync(SPLASH_AD_KEY);
  }
}

async function downloadAsDataAddress(url: string) {
  const reply = await fetch(url);
  if (!reply.ok) throw new Error(`Error status ${reply.status}`);
  const picture = await reply.blob();
  return new Promise<string>((resolve, reject) => {
    const reader = new FileReader();
    reader.onload = () => resolve(reader.result as string);
    reader.onerror = () => reject(reader.error);
    reader.readAsDataURL(picture);
  });
}
