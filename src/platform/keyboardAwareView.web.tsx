import { type NativeSyntheticEvent, View, type ViewProps } from 'react-native';

export interface KeyboardAwareViewProps extends ViewProps {
  onChange?: (event: NativeSyntheticEvent<{ height: number }>) => void;
}

/** A browser has no view that knows the keyboard: a plain space, which never reports a height. */
export const KeyboardAwareView = ({ onChange: _, ...view }: KeyboardAwareViewProps) => (
  <View {...view} />
);
