import { Linking } from 'react-native';

/** Opens the application's page in the system settings, where a refused permission can be given. */
export const openSettings = (): Promise<void> => Linking.openSettings();
