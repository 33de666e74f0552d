import MaskedView from '@react-native-masked-view/masked-view';
import { View } from 'react-native';
import { type FadeMaskProps, fadeGradient } from './fadeMask.types';

/** Its content is invisible at the top edge and grows out of whatever lies behind. */
export const FadeMask = ({ share, style, children }: FadeMaskProps) => (
  <MaskedView
    style={style}
    maskElement={<View style={{ flex: 1, experimental_backgroundImage: fadeGradient(share) }} />}
  >
    {children}
  </MaskedView>
);
