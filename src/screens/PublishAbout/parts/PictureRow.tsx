/*
 * Shows the post's pictures in a sideways strip, each with a button to delete it, followed by a
 * tile that adds one while there is room. Adding goes from the permission check through the picker
 * into the record, and the upload starts at once without being waited for. The record keeps local
 * paths; only for display may a lost file be replaced by its uploaded address. Changes are
 * functions of the current record, because it can move on while the picker is open.
 */
import ImagePlus from 'lucide-react-native/icons/image-plus';
import { useEffect, useRef } from 'react';
import { Keyboard, type ScrollView, StyleSheet, View } from 'react-native';
import { UploadManager } from '#/api/uploadManager';
import { FileBizType } from '#/api/uploads';
import { PostPicture } from '#/features/community/PostPicture';
import { Permission } from '#/features/permissions/permission';
import { ImageUtils } from '#/features/viewer/imageUtils';
import { getMessage } from '#/lib/messages';
import { FUNCTION_KEY_PUBLISH_ABOUT_SCROLL_RESET, FunctionUtils } from '#/navigation/functionUtils';
import { size } from '#/platform/windowSize';
import { Glyph } from '#/ui/Glyph';
import { useDebounced } from '#/ui/hooks/useDebounced';
import { Touch } from '#/ui/Touch';
import { day, fade } from '#/ui/tokens';
import { type EditorProps, limits, withoutPicture } from '../record';
import { Strip } from './controls';

/** The post's pictures, and the tile that adds one. */
export function PictureRow({ state: { listImg = [], lostImg }, updateState }: EditorProps) {
  const row = useRef<ScrollView>(null);
  const scrollReset = useDebounced(() => row.current?.scrollTo({ x: 0, animated: true }), 1000);
  // The delay lets the new tile be rendered first; scrolling at once would stop at the end of the
  // old row.
  const scrollToEnd = useDebounced(() => row.current?.scrollToEnd({ animated: true }), 500);
  // Lets code outside this component send the strip back to its start by key. What `register`
  // returns serves as the cleanup on unmount.
  useEffect(() => FunctionUtils.register(FUNCTION_KEY_PUBLISH_ABOUT_SCROLL_RESET, scrollReset), []);

  async function addPicture() {
    // A truthy answer ends the attempt here, before the picker opens.
    if (await Permission.requestPhotoPermissionStateSync()) return;
    try {
      const path = await ImageUtils.chooseImgFromPick(Keyboard.dismiss);
      // Appends to the list as it is after picking and keeps the first nine, so a tenth picture is
      // dropped and the earlier ones stay in place.
      updateState((now) => ({ listImg: [...(now.listImg ?? []), path].slice(0, limits.pictures) }));
      scrollToEnd();
      // The release finds it uploaded, or tries again.
      UploadManager.upload([path], FileBizType.COMMUNITY).catch(() => {});
    } catch (error) {
      // Failures whose message mentions permission bring up the explanation; others end quietly
      // with the record unchanged.
      if (getMessage(error).includes('permission'))
        Permission.showCustomPermissionAlert('photo', Keyboard.dismiss);
    }
  }

  // Has the same length and order as `listImg`, so one index serves both. A lost path shows its
  // uploaded address if one is cached, otherwise the path itself. Deleting therefore goes by
  // `listImg[place]`: the displayed address might not be in the record.
  const images = listImg.map(
    (path) => (lostImg?.includes(path) && UploadManager.getCachedUrl(path)) || path,
  );
  return (
    <Strip ref={row} style={styles.row}>
      {images.map((uri, place) => (
        <View key={`${place}${uri}`}>
          <PostPicture
            uri={uri}
            label={`图片${place + 1}`}
            onPress={() => ImageUtils.bigImage({ images, initialIndex: place })}
            style={styles.tile}
          />
          <Touch
            label={`删除图片${place + 1}`}
            onPress={() => updateState((now) => withoutPicture(now, listImg[place]))}
            style={styles.corner}
          >
            <View style={styles.cross}>
              <Glyph name="close" size={size(12)} width={2.6} color={day.onAction} />
            </View>
          </Touch>
        </View>
      ))}
      {listImg.length < limits.pictures && (
        <Touch label="添加图片" onPress={addPicture} style={[styles.tile, styles.add]}>
          <ImagePlus size={size(26)} color={day.third} strokeWidth={1.5} />
        </Touch>
      )}
    </Strip>
  );
}

/**
 * The cross measures 12 + 2 * 3 = 18 before scaling, and its radius of 9 makes it a circle. It
 * sits in a corner twice as wide, so the finger has more room than the eye sees.
 */
const styles = StyleSheet.create({
  row: { height: size(88), marginBottom: size(10) },
  tile: { width: size(88), height: size(88), borderRadius: size(8) },
  add: { alignItems: 'center', justifyContent: 'center', backgroundColor: day.raised },
  corner: {
    position: 'absolute',
    top: 0,
    right: 0,
    width: size(36),
    height: size(36),
    padding: size(4),
    alignItems: 'flex-end',
  },
  cross: { padding: size(3), borderRadius: size(9), backgroundColor: fade(day.text, 0.55) },
});
