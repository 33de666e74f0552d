/*
 * Draws one of two signs, each with its own colour and a label for screen readers. The given size
 * is scaled to the window before it reaches the icon.
 */
import Mars from 'lucide-react-native/icons/mars';
import Venus from 'lucide-react-native/icons/venus';
import { View } from 'react-native';
import { size as scaled } from '#/platform/windowSize';
import { day } from './tokens';

const MALE = 1;

/** 1 is male, 2 female. */
export function GenderSign({ gender, size = 12 }: { gender?: number | null; size?: number }) {
  // Only 1 is compared, so 2 gives the Venus sign, and null or undefined does too. Icon, label and
  // colour are chosen together and cannot get mixed up.
  const [Sign, label, color] =
    gender === MALE ? ([Mars, '男', day.cool] as const) : ([Venus, '女', '#E8709A'] as const);
  return (
    <View role="img" aria-label={label}>
      <Sign size={scaled(size)} color={color} strokeWidth={2.2} />
    </View>
  );
}
