/*
 * Draws a share panel that starts on the link view or the poster view, while `useSharing` does the
 * sharing. A press goes from the view to `sharing`, which can call `onPoster` back to turn to the
 * poster. The panel can be placed in a page or opened as an overlay with the same options.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { goBack, openOverlay } from '#/navigation/overlay';
import { LoadingView } from '#/ui/LoadingView';
import { TapOutside } from '#/ui/TapOutside';
import { PopupType, type ShareOptions, ShareType } from './options';
import { LinkView, PosterView } from './ShareViews';
import { useSharing } from './useSharing';

export { PopupType, ShareType };

/** The share panel at the bottom of the page or modal around it. It stays open after a share. */
export function Share({
  type,
  posterUrl,
  shareContent,
  targetPage = {},
  hideTypes,
  scene,
  onShare,
  handleCloseModel: close = goBack,
}: ShareOptions) {
  // `type` counts at the first drawing only: 'image' starts on the poster, any other value or none
  // on the link view. Nothing here leads from the poster back to the link view.
  const [isPoster, setPoster] = useState(type === PopupType.IMAGE);
  const sharing = useSharing(
    { posterUrl, shareContent, targetPage, onShare },
    { onPoster: () => setPoster(true) },
  );

  return (
    <View style={styles.page}>
      <TapOutside onPress={close} />
      {isPoster ? (
        <PosterView
          posterUrl={posterUrl}
          hideTypes={hideTypes}
          onPress={sharing.sharePoster}
          onClose={close}
        />
      ) : (
        <LinkView
          hideTypes={hideTypes}
          isLive={scene === 'live'}
          onPress={sharing.shareLink}
          onClose={close}
        />
      )}
      <LoadingView loading={Boolean(sharing.loadingText)} loadingText={sharing.loadingText} />
    </View>
  );
}

/** Opens the share panel over the current page. */
export function onSharePlane(options: ShareOptions = {}) {
  // Unless the options bring `handleCloseModel`, the panel closes by `goBack`.
  openOverlay({ children: <Share {...options} />, name: 'Share' });
}

/**
 * `flex-end` puts the panel at the bottom and leaves the space above it to `TapOutside`.
 */
const styles = StyleSheet.create({
  page: { flex: 1, alignSelf: 'stretch', justifyContent: 'flex-end' },
});
