import { Platform } from 'react-native';

/** Ask these, never `Platform.OS`: in a browser that says "web", and the phone played there is one of the two. */
export const isIos = Platform.OS === 'ios';
export const isAndroid = Platform.OS === 'android';
