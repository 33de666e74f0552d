/*
 * Holds two states, the request that opens the viewer and the address of a picture to save, and
 * draws the modal and the save sheet from them. Requests arrive through `FunctionUtils`;
 * `Pictures` then loads the pager, shows a spinner until it is there, and lays the close button
 * and the foot over it. The pager reports its page straight to the foot by `FUNCTION_KEY_IV_FOOT`,
 * past the state up here. A long press sets the address that `save` hands to `downloadImage`.
 */
import { Image } from 'expo-image';
import { type ComponentProps, type ComponentType, useEffect, useState } from 'react';
import { ActivityIndicator, StatusBar, StyleSheet, View } from 'react-native';
import { FUNCTION_KEY_IV, FUNCTION_KEY_IV_FOOT, FunctionUtils } from '#/navigation/functionUtils';
import { size } from '#/platform/windowSize';
import { voiceRoomLog } from '#/shell/logUtils';
import { showToast } from '#/shell/toast';
import { Glyph } from '#/ui/Glyph';
import { useOneAtATime } from '#/ui/hooks/useOneAtATime';
import { LuMiModal } from '#/ui/LuMiModal';
import { useInsets } from '#/ui/Screen';
import { gradient } from '#/ui/styling';
import { Touch } from '#/ui/Touch';
import { day, touch } from '#/ui/tokens';
import { downloadImage } from './downloadImage';
import { FootImageViewer } from './FootImageViewer';
import type { ImageActionsProps } from './ImageActions';
import type { ImagePager } from './ImagePager';
import { SaveSheet } from './SaveSheet';

export interface ImageViewerRequest {
  images: string[];
  /** The page shown first, from 0. */
  initialIndex?: number;
  /** A long press offers to save the picture. */
  enableLongPress?: boolean;
  /** The bar with the actions of a post. */
  showFooter?: boolean;
  footerProps?: ImageActionsProps;
  /** New counts for these very `images`; without effect once they are closed. */
  isUpdate?: boolean;
}

/**
 * Built from a type import, which is erased; a plain import would load the module together with
 * this one instead of in `Pictures`.
 */
type Pager = ComponentType<ComponentProps<typeof ImagePager>>;

/**
 * Pictures on black over every page. `FUNCTION_KEY_IV` with a request opens it, or updates it while
 * it is open; without one it closes.
 */
export function FullScreenImageViewer() {
  const [request, setRequest] = useState<ImageViewerRequest>();
  // The sheet shows as long as this holds an address, so opening it and choosing what to save are
  // one step.
  const [saveTarget, setSaveTarget] = useState<string>();
  const oneAtATime = useOneAtATime();
  const close = () => setRequest(undefined);
  const closeSheet = () => setSaveTarget(undefined);

  useEffect(
    () =>
      FunctionUtils.register(FUNCTION_KEY_IV, (next?: ImageViewerRequest) => {
        // The handler is registered once and would see only the first render's `request`; the
        // updater gets the current one.
        setRequest((shown) => {
          // Compared by reference: an update with an equal copy of the list is dropped, and so is
          // one that comes after closing, when `shown` is undefined.
          if (next?.isUpdate && next.images !== shown?.images) return shown;
          return next?.images.length ? next : undefined;
        });
        if (!next) closeSheet();
      }),
    [],
  );

  // One string compares by content, so a new array with the same addresses neither prefetches
  // again nor mounts the pages anew.
  const pictures = request?.images.join('\n');
  useEffect(() => {
    // A picture that fails here is asked for again by its page.
    if (request) Image.prefetch(request.images, 'memory-disk').catch(() => {});
  }, [pictures]);

  const offerSaving = (uri: string) => {
    voiceRoomLog('FullScreenImageViewer', 'handleLongPress');
    setSaveTarget(uri);
  };

  // The sheet closes after a failure too, so another try begins with another long press.
  async function save() {
    if (!saveTarget) return;
    voiceRoomLog('FullScreenImageViewer', 'handleSave');
    try {
      await downloadImage(saveTarget);
    } catch {
      showToast('保存失败，请重试');
    } finally {
      closeSheet();
    }
  }

  return (
    <>
      <LuMiModal
        visible={Boolean(request)}
        onClose={close}
        animationIn="fadeIn"
        animationOut="fadeOut"
        style={styles.black}
      >
        {request && (
          <Pictures
            // Another list is another visit; the same one with new counts keeps its page.
            key={pictures}
            {...request}
            onClose={close}
            onLongPress={request.enableLongPress ? offerSaving : undefined}
          />
        )}
      </LuMiModal>
      <SaveSheet
        visible={Boolean(saveTarget)}
        onClose={closeSheet}
        onSave={() => oneAtATime(save)}
      />
    </>
  );
}

interface PicturesProps extends ImageViewerRequest {
  onClose: () => void;
  onLongPress?: (uri: string) => void;
}

export function Pictures({
  images,
  initialIndex = 0,
  showFooter,
  footerProps,
  onClose,
  onLongPress,
}: PicturesProps) {
  const [Pager, setPager] = useState<Pager>();
  const insets = useInsets();
  const max = images.length;
  // Of 3 pictures, 7 becomes 2 and -1 becomes 0. An empty list would give -1, but the handler
  // above closes the viewer for it.
  const start = Math.min(Math.max(initialIndex, 0), max - 1);

  // The gestures bring a library of their own, which the first picture waits for.
  useEffect(() => {
    // A component is a function, and a setter would call it as an updater; hence the arrow that
    // returns it. If loading fails there is nothing to show, so the viewer closes.
    import('./ImagePager').then(
      ({ ImagePager }) => setPager(() => ImagePager),
      () => {
        showToast('网络请求失败，请稍后再试。');
        onClose();
      },
    );
  }, []);

  const actions = showFooter &&
    footerProps && {
      ...footerProps,
      // Closes first, because the viewer lies over every page and would cover whatever the action
      // shows.
      onCommentPress() {
        onClose();
        footerProps.onCommentPress();
      },
    };

  return (
    <View style={StyleSheet.absoluteFill}>
      <StatusBar barStyle="light-content" />
      {Pager ? (
        <Pager
          images={images}
          initialIndex={start}
          onSelect={(index) => FunctionUtils.invoke(FUNCTION_KEY_IV_FOOT, { max, index })}
          onPress={onClose}
          onLongPress={onLongPress}
        />
      ) : (
        <ActivityIndicator size="large" color={day.onAction} style={StyleSheet.absoluteFill} />
      )}
      <View style={[styles.band, styles.top]} pointerEvents="none" />
      <View style={[styles.band, styles.bottom]} pointerEvents="none" />
      <Touch label="关闭" onPress={onClose} style={[styles.close, { top: insets.top + size(4) }]}>
        <Glyph name="close" color={day.onAction} />
      </Touch>
      <FootImageViewer start={{ max, index: start }} actions={actions || undefined} />
    </View>
  );
}

const styles = StyleSheet.create({
  black: { backgroundColor: '#000' },
  band: { position: 'absolute', left: 0, right: 0, height: size(88) },
  top: { top: 0, ...gradient('linear-gradient(rgba(0, 0, 0, 0.1), rgba(0, 0, 0, 0))') },
  bottom: { bottom: 0, ...gradient('linear-gradient(rgba(0, 0, 0, 0), rgba(0, 0, 0, 0.1))') },
  close: {
    position: 'absolute',
    left: size(8),
    width: touch,
    height: touch,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
