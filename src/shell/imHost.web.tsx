import { type ComponentType, useEffect, useImperativeHandle, useState } from 'react';
import { View } from 'react-native';
import { isAndroid } from '#/platform/device';
import { recordCall } from './browser/calls';
import type { ImHostProps, NamedImView } from './imViews.types';

let lastTag = 0;
let loaded: ComponentType<NamedImView> | undefined;

/** The code of the played views comes with the first of them. */
function usePlayedView() {
  const [PlayedView, setPlayedView] = useState(() => loaded);
  const [failure, setFailure] = useState<unknown>();
  useEffect(() => {
    import('./browser/im/views').then((code) => {
      loaded = code.PlayedView;
      setPlayedView(() => loaded);
    }, setFailure);
  }, []);
  // As with a page whose code does not come.
  if (failure) throw failure;
  return PlayedView;
}

/** The place of a played view. As on Android, a list or a chat stays empty until it is created. */
export function ImHost({ ref, style, ...view }: ImHostProps) {
  const PlayedView = usePlayedView();
  const [tag] = useState(() => ++lastTag);
  const [createdFor, setCreatedFor] = useState<string>();

  useImperativeHandle(ref, () => ({
    create(...more) {
      recordCall('create', [tag, ...more]);
      setCreatedFor(more[0] ?? '');
      return tag;
    },
  }));

  const peer = view.name === 'InstantP2PMessagingView' ? view.params.sessionId : '';
  const isBuilt = !isAndroid || view.name.startsWith('Search') || createdFor === peer;
  return (
    <View testID={view.name} style={style}>
      {isBuilt && PlayedView && <PlayedView {...view} />}
    </View>
  );
}
