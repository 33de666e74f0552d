import type { PictureSize } from '#/lib/pictures';
import { cutPicture } from './cutPicture';
import { isIos } from './device';
import { pickFile } from './filePicker';

/** In pixels. */
export const cropSizes = {
  square: { width: 300, height: 300 },
  wide: { width: 980, height: 570 },
  upright: { width: 570, height: 980 },
};

/**
 * One photo out of the album. `cut` gives it in this size, as an upload takes it, which may take a
 * moment. Rejects also when the person closes the album.
 */
export async function pickPhoto(size: PictureSize) {
  const { width, height } = size;
  // The frame of iOS is always a square; a part of that would be less than the person chose.
  const hasFrame = !isIos || width === height;
  const photo = await pickFile(hasFrame ? [width, height] : undefined);
  if (!photo) throw new Error('No picture was chosen');
  return {
    async cut() {
      const path = await cutPicture(photo.uri, size);
      return { path, filename: `${Date.now()}.jpg`, mime: 'image/jpeg' };
    },
  };
}
