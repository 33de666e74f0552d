import { useEffect, useRef } from 'react';
import { View } from 'react-native';
import { isAndroid } from '#/platform/device';
import { ImHost } from './imHost';
import type { ImHostHandle, ImViewProps } from './imViews.types';

type Props = ImViewProps & {
  /** Android only: what "create" has built goes, with the page or before the next peer's chat. */
  onDestroy?: (viewId: number) => void;
};

/** One of the message views that the shell draws. On Android lists and chat are empty until created. */
export function ImView({ onDestroy, ...view }: Props) {
  const host = useRef<ImHostHandle>(null);
  const isSearch = view.name.startsWith('Search');
  const peer = view.name === 'InstantP2PMessagingView' ? (view.params.sessionId ?? '') : undefined;

  useEffect(() => {
    if (!isAndroid || isSearch || peer === '') return;
    const tag = peer ? host.current?.create(peer) : host.current?.create();
    if (tag) return () => onDestroy?.(tag);
  }, [view.name, peer]);

  // The shell of iOS has no search.
  return isSearch && !isAndroid ? <View style={view.style} /> : <ImHost {...view} ref={host} />;
}
