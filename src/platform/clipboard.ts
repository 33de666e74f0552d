import { getStringAsync, setStringAsync } from 'expo-clipboard';

/** Whether it was copied. An empty text leaves the clipboard as it is. */
export async function copyToClipboard(text: string) {
  return text ? setStringAsync(text) : false;
}

export const pasteFromClipboard = (): Promise<string> => getStringAsync();
