/*
 * Draws a picture in a scaled square, turned by half a circle where needed.
 */
import { View } from 'react-native';
import { Picture } from '#/platform/picture';
import { size } from '#/platform/windowSize';
import type { Picto } from './looks';

interface Props {
  picture: Picto;
  side?: number;
  /** Upside down. */
  flipped?: boolean;
}

/**
 * The two flags cancel out: a turned picture that is also flipped stands as it was drawn.
 */
export const Icon = ({ picture: { uri, turned = false }, side = 16, flipped = false }: Props) => (
  <View
    style={[
      { width: size(side), height: size(side) },
      turned !== flipped && { transform: [{ rotate: '180deg' }] },
    ]}
  >
    <Picture uri={uri} />
  </View>
);
