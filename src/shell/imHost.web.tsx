import { useImperativeHandle, useState } from 'react';
import { View } from 'react-native';
import { recordCall } from './browser/calls';
import type { ImHostProps } from './imViews.types';

let lastTag = 0;

/** The place of a played view. */
export function ImHost({ ref, style, name }: ImHostProps) {
  const [tag] = useState(() => ++lastTag);
  useImperativeHandle(ref, () => ({
    create(...more) {
      recordCall('create', [tag, ...more]);
      return tag;
    },
  }));
  return <View testID={name} style={style} />;
}
