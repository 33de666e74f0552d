/*
 * Passes both questions straight to React Native's `Linking`, adding no checks.
 */
import { Linking } from 'react-native';

export const canOpen = (url: string): Promise<boolean> => Linking.canOpenURL(url);
export const open = (url: string): Promise<unknown> => Linking.openURL(url);
