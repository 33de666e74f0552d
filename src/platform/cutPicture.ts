import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';
import { middleOf, type PictureSize } from '#/lib/pictures';

/** The address of a JPEG of exactly this size, cut out of the middle of a local picture. */
export async function cutPicture(uri: string, size: PictureSize): Promise<string> {
  // Measured as it is drawn: a camera may have stored it on its side.
  const whole = await ImageManipulator.manipulate(uri).renderAsync();
  const cut = await ImageManipulator.manipulate(whole)
    .crop(middleOf(whole, size))
    .resize(size)
    .renderAsync();
  return (await cut.saveAsync({ format: SaveFormat.JPEG, compress: 0.9 })).uri;
}
