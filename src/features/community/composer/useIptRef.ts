import { useEffect, useRef } from 'react';
import type { TextInput } from 'react-native';

export function useIptRef() {
  const textInputRef = useRef<TextInput>(null);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);

  /** Waits a turn: a layer that is just opening or closing moves the focus too. */
  function iptFocus() {
    clearTimeout(timer.current);
    timer.current = setTimeout(() => textInputRef.current?.focus(), 0);
  }
  const iptBlur = () => textInputRef.current?.blur();

  return { textInputRef, iptFocus, iptBlur };
}
