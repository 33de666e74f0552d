/*
 * Shows one picture full screen and lets the user save it through the native side. A long press
 * opens a sheet with its own visibility state, while the caller decides whether the picture itself
 * is shown. Choosing to save closes the sheet and starts the download without waiting for it.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Pictures } from '#/features/viewer/FullScreenImageViewer';
import { size } from '#/platform/windowSize';
import { logger } from '#/shell/logger';
import { nativeMethod } from '#/shell/nativeCalls';
import { showToast } from '#/shell/toast';
import { LuMiModal } from '#/ui/LuMiModal';
import { SheetFrame } from '#/ui/SheetFrame';
import { BottomNavBarPlaceholderCompat } from '#/ui/safeArea';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day, radius } from '#/ui/tokens';

async function downloadImage(imageUrl: string) {
  try {
    // Success is announced only for code 0; an answer with another code, or none, brings up no
    // toast here.
    const answer = await nativeMethod<{ code?: number } | undefined>('saveImg', { imageUrl });
    if (answer?.code === 0) showToast('保存至相册成功');
  } catch (error) {
    // Errors end here, which is why `save` can start the download without awaiting or catching it.
    logger.error('downloadImage', error);
  }
}

interface Props {
  uri: string;
  visible: boolean;
  onClose: () => void;
}

/** The picture of a reading over the whole screen; a long press offers to save it. */
export function PictureViewer({ uri, visible, onClose }: Props) {
  // Kept apart from `visible`, so cancelling or saving closes the sheet and leaves the picture
  // open.
  const [showActionSheet, setShowActionSheet] = useState(false);
  const hideSheet = () => setShowActionSheet(false);
  const save = () => {
    hideSheet();
    void downloadImage(uri);
  };
  return (
    <>
      <LuMiModal
        useProvider
        visible={visible}
        onClose={onClose}
        animationIn="fadeIn"
        animationOut="fadeOut"
        style={styles.black}
      >
        <Pictures images={[uri]} onClose={onClose} onLongPress={() => setShowActionSheet(true)} />
      </LuMiModal>
      <SheetFrame useProvider visible={showActionSheet} onClose={hideSheet} zIndex={101}>
        <View style={styles.sheet}>
          <Touch onPress={save} style={[styles.row, styles.first]}>
            <Text size={16}>保存图片</Text>
          </Touch>
          <Touch onPress={hideSheet} style={styles.row}>
            <Text size={16} tone="second">
              取消
            </Text>
          </Touch>
          <BottomNavBarPlaceholderCompat />
        </View>
      </SheetFrame>
    </>
  );
}

/**
 * React Native counts a border within the height. The first row therefore gets 62, of which 6 are
 * its bottom border, and keeps the same 56 for its label as the other row.
 */
const styles = StyleSheet.create({
  black: { backgroundColor: '#000' },
  sheet: {
    borderTopLeftRadius: radius.sheet,
    borderTopRightRadius: radius.sheet,
    backgroundColor: day.card,
  },
  row: { height: size(56), alignItems: 'center', justifyContent: 'center' },
  first: { borderBottomWidth: size(6), height: size(62), borderColor: day.page },
});
