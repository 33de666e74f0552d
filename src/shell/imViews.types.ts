import type { StyleProp, ViewStyle } from 'react-native';

export interface ImViewProps {
  /** As the shell has registered the view. */
  name: 'InstantMessagingView' | 'InstantMessagingView_teacher';
  style?: StyleProp<ViewStyle>;
}
