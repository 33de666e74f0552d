import { getStringAsync, setStringAsync } from 'expo-clipboard';

/** An empty text leaves the clipboard as it is. */
export async function copyToClipboard(text: string) {
  if (text) await setStringAsync(text);
}

export const pasteFromClipboard = (): Promise<string> => getStringAsync();
