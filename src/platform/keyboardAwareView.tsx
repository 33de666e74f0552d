import { useEffect, useRef } from 'react';
import {
  findNodeHandle,
  type HostComponent,
  type NativeSyntheticEvent,
  requireNativeComponent,
  UIManager,
  type View,
  type ViewProps,
} from 'react-native';

interface KeyboardAwareViewProps extends ViewProps {
  onChange?: (event: NativeSyntheticEvent<{ height: number }>) => void;
}

/** Only the Android shell has it, so it is looked up when first drawn. */
let ShellView: HostComponent<KeyboardAwareViewProps> | undefined;

/** The shell's view that knows how high the keyboard is. */
export function KeyboardAwareView(props: KeyboardAwareViewProps) {
  ShellView ??= requireNativeComponent<KeyboardAwareViewProps>('LuMiKeyboardAwareView');
  const view = useRef<View>(null);
  useEffect(() => {
    UIManager.dispatchViewManagerCommand(findNodeHandle(view.current), 'onChange', []);
  }, []);
  return <ShellView ref={view} {...props} />;
}
