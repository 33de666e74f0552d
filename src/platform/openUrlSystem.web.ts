import { Linking } from 'react-native';

/** The markets of the phone that is played here. */
const isMarket = (url: string) => /^(\w*market|itms-apps):/i.test(url);

/** A browser says yes to every address, so what it really opens is listed; no script addresses. */
export const canOpen = async (url: string) =>
  isMarket(url) || /^(https?|mailto|tel|sms):/i.test(url);

export async function open(url: string): Promise<unknown> {
  if (!isMarket(url)) return Linking.openURL(url);
  const { ask } = await import('./panels');
  return ask({
    title: '应用商店',
    text: '澄观璐米',
    details: [['地址', url]],
    choices: [{ text: '返回应用', value: true }],
    back: { value: true },
  });
}
