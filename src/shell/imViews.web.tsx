import { View } from 'react-native';
import type { ImViewProps } from './imViews.types';

/** The played shell has no message views: their place stays empty. */
export const ImView = ({ name, style }: ImViewProps) => <View testID={name} style={style} />;
