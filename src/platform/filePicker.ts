import {
  launchImageLibraryAsync,
  UIImagePickerPreferredAssetRepresentationMode,
} from 'expo-image-picker';
import { isIos } from './device';

/** A picture of this device: what an upload takes, and what is needed to show it. */
export interface PickedFile {
  uri: string;
  name: string;
  type: string;
  width: number;
  height: number;
}

/**
 * A photo out of the album; none when the person closes it. With `crop` they may cut this shape,
 * width to height, out of it (phones only).
 */
export async function pickFile(crop?: [number, number]): Promise<PickedFile | undefined> {
  const { assets } = await launchImageLibraryAsync({
    // An iPhone's own format is for iPhones only.
    preferredAssetRepresentationMode: UIImagePickerPreferredAssetRepresentationMode.Compatible,
    // Written anew, a photo no longer tells where it was taken.
    ...(isIos && { quality: 0.9 }),
    ...(crop && { allowsEditing: true, aspect: crop }),
  });
  const photo = assets?.[0];
  if (!photo) return undefined;
  const { uri, width, height } = photo;
  const type = photo.mimeType ?? 'image/jpeg';
  const ending = type.split('/')[1]?.replace('jpeg', 'jpg');
  return { uri, name: photo.fileName ?? `${Date.now()}.${ending}`, type, width, height };
}
