import { type StyleProp, View, type ViewStyle } from 'react-native';
import { useKeyboardHeight } from '#/ui/hooks/useKeyboardHeight';

interface Props {
  backgroundColor?: string;
  style?: StyleProp<ViewStyle>;
}

/** As tall as the keyboard, so that what stands above shrinks while somebody types. */
export const KeyboardSpacer = ({ backgroundColor = 'transparent', style }: Props) => (
  <View style={[{ height: useKeyboardHeight(), backgroundColor }, style]} />
);
