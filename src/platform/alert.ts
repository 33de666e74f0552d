import { Alert, type AlertButton } from 'react-native';

/** The system's own dialog. For everything that has a look, use the application's dialogs. */
export const alert = (title: string, text?: string, buttons: AlertButton[] = [{ text: '确定' }]) =>
  Alert.alert(title, text, buttons);
