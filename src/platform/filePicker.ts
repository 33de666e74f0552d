import {
  type ImagePickerAsset,
  launchImageLibraryAsync,
  type MediaType,
  UIImagePickerPreferredAssetRepresentationMode,
} from 'expo-image-picker';
import { isIos } from './device';

/** A file of this device: what an upload takes, and what a picture needs to be shown. */
export interface PickedFile {
  uri: string;
  name: string;
  type: string;
  /** In bytes; 0 when the system doesn't tell. */
  size: number;
  width: number;
  height: number;
}

interface Wish {
  /** How many at most. */
  limit?: number;
  /** Pictures only, unless this says otherwise. */
  kinds?: MediaType[];
  /** Lets the person cut this shape, width to height, out of one picture (phones only). */
  crop?: [number, number];
}

function pickedFile(asset: ImagePickerAsset): PickedFile {
  const { uri, width, height } = asset;
  const type = asset.mimeType ?? (asset.type === 'video' ? 'video/mp4' : 'image/jpeg');
  const ending = type.split('/')[1]?.replace('jpeg', 'jpg').replace('quicktime', 'mov');
  const name = asset.fileName ?? `${Date.now()}.${ending}`;
  return { uri, name, type, size: asset.fileSize ?? 0, width, height };
}

/** Photos or videos out of the album; none when the person closes it. */
export async function pickFiles({ limit = 1, kinds = ['images'], crop }: Wish = {}) {
  const { assets } = await launchImageLibraryAsync({
    mediaTypes: kinds,
    allowsMultipleSelection: limit > 1,
    selectionLimit: limit,
    // An iPhone's own format is for iPhones only.
    preferredAssetRepresentationMode: UIImagePickerPreferredAssetRepresentationMode.Compatible,
    // Written anew, a photo no longer tells where it was taken.
    ...(isIos && { quality: 0.9 }),
    ...(crop && { allowsEditing: true, aspect: crop }),
  });
  // A browser's own dialog knows no limit.
  return (assets ?? []).slice(0, limit).map(pickedFile);
}
