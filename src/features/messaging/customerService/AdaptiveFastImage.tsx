/*
 * Measures a picture first and draws it afterwards, with a spinner of the same height in between
 * so that the layout does not jump vertically.
 */
import { Image, type ImageStyle } from 'expo-image';
import { useState } from 'react';
import { ActivityIndicator, Image as PlainImage, type StyleProp } from 'react-native';
import { windowSize } from '#/platform/windowSize';
import { logger } from '#/shell/logger';
import { useAskingEffect } from '#/ui/hooks/useAskingEffect';
import { day } from '#/ui/tokens';

interface Props {
  imageUrl: string;
  fixedHeight: number;
  style?: StyleProp<ImageStyle>;
}

/** A picture of a given height, as wide as its shape makes it. */
export function AdaptiveFastImage({ imageUrl, fixedHeight: height, style }: Props) {
  // Kept with its address, so the shape of the previous picture is not applied to a new one.
  const [measured, setMeasured] = useState<{ imageUrl: string; shape: number }>();

  useAskingEffect(
    (isCurrent) => {
      // Drops an answer that comes after the address has changed. A failure is kept as shape 0,
      // which ends the spinner with a picture of no width.
      const keep = (shape: number) => isCurrent() && setMeasured({ imageUrl, shape });
      PlainImage.getSize(
        imageUrl,
        (wide, high) => keep(wide / high || 0),
        (error) => {
          logger.error('Failed to get image dimensions: ', error);
          keep(0);
        },
      );
    },
    [imageUrl],
  );

  if (measured?.imageUrl !== imageUrl)
    return <ActivityIndicator size="large" color={day.action} style={{ height }} />;
  // A height of 100 and a shape of 1.5 give a width of 150. Wider pictures stop at the window's
  // width and are cropped by `cover`.
  const width = Math.min(height * measured.shape, windowSize.width);
  return <Image source={imageUrl} contentFit="cover" style={[style, { width, height }]} />;
}
