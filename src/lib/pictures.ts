/** Behind the address of a stored picture: a copy of at most 300 by 300 pixels, in its own proportions. */
export const ossImgSuffix = '?x-oss-process=image/resize,m_lfit,h_300,w_300';

export interface PictureSize {
  width: number;
  height: number;
}

/** The largest part of a picture that has the proportions of `shape`, from its middle, in whole pixels. */
export function middleOf(picture: PictureSize, shape: PictureSize) {
  const scale = Math.min(picture.width / shape.width, picture.height / shape.height);
  const width = Math.max(1, Math.round(shape.width * scale));
  const height = Math.max(1, Math.round(shape.height * scale));
  return {
    originX: Math.floor((picture.width - width) / 2),
    originY: Math.floor((picture.height - height) / 2),
    width,
    height,
  };
}
