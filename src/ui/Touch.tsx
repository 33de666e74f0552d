import { Pressable, type PressableProps, type StyleProp, type ViewStyle } from 'react-native';

interface Props extends Omit<PressableProps, 'style'> {
  /** What a screen reader says, where the content doesn't. */
  label?: string;
  style?: StyleProp<ViewStyle>;
}

/** In a browser a press would show only after 50 ms. */
const atOnce = { delayPressIn: 0 } as object;

/** Anything that can be pressed; it dims with the finger. */
export const Touch = ({ label, style, disabled, ...rest }: Props) => (
  <Pressable
    role="button"
    aria-label={label}
    disabled={disabled}
    style={({ pressed }) => [style, pressed && { opacity: 0.65 }]}
    {...atOnce}
    {...rest}
  />
);
