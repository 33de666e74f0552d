import { Image } from 'expo-image';
import { StyleSheet } from 'react-native';

export interface PictureProps {
  uri?: string;
  fit?: 'contain' | 'cover' | 'fill';
  onError?: () => void;
}

/** Fills its parent, without a fade or a placeholder: for pictures that come in dozens and move. */
export const Picture = ({ uri, fit = 'contain', onError }: PictureProps) => (
  <Image
    source={uri}
    contentFit={fit}
    cachePolicy="memory-disk"
    priority="high"
    onError={onError}
    style={StyleSheet.absoluteFill}
  />
);
