import type { AlertButton } from 'react-native';

const looks = { cancel: 'quiet', destructive: 'danger', default: 'strong' } as const;

export async function alert(
  title: string,
  text?: string,
  buttons: AlertButton[] = [{ text: '确定' }],
) {
  const { ask } = await import('./panels');
  const pressed = await ask({
    title,
    text,
    choices: buttons.map((button) => ({
      text: button.text ?? '确定',
      value: button,
      look: looks[button.style ?? 'default'],
    })),
  });
  pressed.onPress?.();
}
