/*
 * Asks a question with two buttons; only the confirming one runs `onPress`.
 */
import { alert } from '#/platform/alert';

export const confirm = (title: string, question: string, onPress: () => void) =>
  alert(title, question, [
    { text: '取消', style: 'cancel' },
    { text: '确定', onPress },
  ]);
