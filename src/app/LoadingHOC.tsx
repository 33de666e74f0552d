/*
 * Keeps the overlay's state beside the wrapped screen and hands two setters to LoadingService,
 * through which code outside the tree can switch it.
 */
import { type ComponentType, type ReactNode, useLayoutEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { LoadingService } from '#/shell/loading';
import { LoadingView } from '#/ui/LoadingView';

/** The one loading overlay: `showLoading` and `hideLoading` reach it. */
function LoadingHost({ children }: { children: ReactNode }) {
  // Undefined means hidden; an empty string still shows the overlay, only without words.
  const [text, setText] = useState<string>();

  // A layout effect, so the setters are in place before the screen's plain effects first run.
  useLayoutEffect(() => {
    LoadingService.setLoadingRef({
      showLoading: (next = '') => setText(next),
      hideLoading: () => setText(undefined),
    });
    return () => LoadingService.setLoadingRef(null);
  }, []);

  return (
    <View style={styles.fill}>
      {children}
      <LoadingView loading={text !== undefined} loadingText={text} />
    </View>
  );
}

/** Puts the loading overlay above a screen. */
export const LoadingHOC =
  <Props extends object>(Screen: ComponentType<Props>) =>
  (props: Props) => (
    <LoadingHost>
      <Screen {...props} />
    </LoadingHost>
  );

const styles = StyleSheet.create({ fill: { flex: 1 } });
