import { type ComponentRef, useImperativeHandle, useRef } from 'react';
import {
  findNodeHandle,
  type HostComponent,
  requireNativeComponent,
  UIManager,
  type ViewProps,
} from 'react-native';
import type { ImHostProps } from './imViews.types';
import { logger } from './logger';

type Name = ImHostProps['name'];
type NativeView = HostComponent<ViewProps>;

/** A name can be required only once. */
const views: Partial<Record<Name, NativeView>> = {};

/** Both lists go by the number that the customer's has for the command. */
function createCommand(name: Name) {
  const manager = UIManager.getViewManagerConfig(name.replace('_teacher', ''));
  const command = (manager as { Commands?: { create?: number } } | null)?.Commands?.create;
  return String(command ?? 'create');
}

/** A native view of the shell. A browser has `imHost.web.tsx` in its place. */
export function ImHost({ name, ref, ...props }: ImHostProps) {
  views[name] ??= requireNativeComponent<ViewProps>(name);
  const Native = views[name];
  const view = useRef<ComponentRef<NativeView>>(null);

  useImperativeHandle(ref, () => ({
    create(...more) {
      const tag = findNodeHandle(view.current) ?? null;
      try {
        if (tag) UIManager.dispatchViewManagerCommand(tag, createCommand(name), [tag, ...more]);
      } catch (error) {
        // The view stays empty, and the page around it works on.
        logger.debug('[im]create failed:', error);
      }
      return tag;
    },
  }));

  return <Native {...props} ref={view} />;
}
