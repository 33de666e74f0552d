import { Linking } from 'react-native';

/** A browser says yes to every address, so what it really opens is listed; no script addresses. */
export const canOpen = async (url: string) => /^(https?|mailto|tel|sms):/i.test(url);
export const open = (url: string): Promise<unknown> => Linking.openURL(url);
