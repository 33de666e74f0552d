import { useFocusEffect } from '@react-navigation/native';
import { type ReactNode, useCallback } from 'react';
import { FunctionUtils } from '#/navigation/functionUtils';
import { useSteady } from './hooks/useSteady';

interface Props {
  funcKey: string;
  func: () => unknown;
  children?: ReactNode;
}

/**
 * While this page is the one in front, `func` answers `funcKey` on the command bus. Two pages may
 * use the same key.
 */
export function FunctionWrap({ funcKey, func, children }: Props) {
  const steady = useSteady({ func });
  useFocusEffect(useCallback(() => FunctionUtils.register(funcKey, steady.func), [funcKey]));
  return children;
}
