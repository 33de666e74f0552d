import { Image, type ImageProps } from 'expo-image';
import { settings } from '#/shell/settings';

/** A picture of the numbered catalogue. */
export const imgUrl = (number: number, extension = 'png') =>
  `${settings.PICTURE_HOST}/tarot/img/${number}.${extension}`;

interface Props extends ImageProps {
  /** Both sides, as `size()` gives them. */
  size: number;
  /** Its number in the catalogue; `source` shows another picture. */
  imgIndex?: number;
}

export const ImgSquare = ({ size, imgIndex, source, style, ...rest }: Props) => (
  <Image
    source={source ?? (imgIndex === undefined ? undefined : imgUrl(imgIndex))}
    style={[style, { width: size, height: size }]}
    {...rest}
  />
);
