import type { AlertButton } from 'react-native';

const looks = { cancel: 'quiet', destructive: 'danger', default: 'strong' } as const;

/** Like the phone's, it gives no promise: whoever pressed would be shown a wheel under the dialog. */
export function alert(title: string, text?: string, buttons: AlertButton[] = [{ text: '确定' }]) {
  const choices = buttons.map((button) => ({
    text: button.text ?? '确定',
    value: button,
    look: looks[button.style ?? 'default'],
  }));
  void import('./panels')
    .then(({ ask }) => ask({ title, text, choices }))
    .then((pressed) => pressed.onPress?.());
}
