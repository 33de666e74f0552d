import { type ComponentRef, useEffect, useRef } from 'react';
import {
  findNodeHandle,
  type HostComponent,
  requireNativeComponent,
  UIManager,
  type ViewProps,
} from 'react-native';
import { isAndroid } from '#/platform/device';
import type { ImViewProps } from './imViews.types';

type NativeView = HostComponent<ViewProps>;

/** A name can be required only once. */
const views: Partial<Record<ImViewProps['name'], NativeView>> = {};

/** Both lists go by the number that the customer's has for the command. */
function create(tag: number) {
  const manager = UIManager.getViewManagerConfig('InstantMessagingView');
  const command = (manager as { Commands?: { create?: number } } | null)?.Commands?.create;
  UIManager.dispatchViewManagerCommand(tag, String(command ?? 'create'), [tag]);
}

/** One of the message views that the shell draws. On Android it is empty until told to fill itself. */
export function ImView({ name, style }: ImViewProps) {
  views[name] ??= requireNativeComponent<ViewProps>(name);
  const Native = views[name];
  const view = useRef<ComponentRef<NativeView>>(null);

  useEffect(() => {
    const tag = isAndroid ? findNodeHandle(view.current) : null;
    if (tag) create(tag);
  }, [name]);

  return <Native ref={view} style={style} />;
}
