import { View } from 'react-native';
import { isIos } from '#/platform/device';
import { useInsets } from './Screen';

interface Props {
  backgroundColor?: string;
}

/** As tall as what the phone keeps for itself at the top. */
export const TopStatusBarPlaceholderCompat = ({ backgroundColor }: Props) => (
  <View style={{ width: '100%', height: useInsets().top, backgroundColor }} />
);

export const BottomNavBarPlaceholderCompat = ({ backgroundColor }: Props) => (
  <View style={{ width: '100%', height: useInsets().bottom, backgroundColor }} />
);

/** These two take no room on iOS, where most pages keep clear by themselves. */
export const TopStatusBarPlaceholder = ({ useIos, ...rest }: Props & { useIos?: boolean }) =>
  isIos && !useIos ? <View /> : <TopStatusBarPlaceholderCompat {...rest} />;

export const BottomNavBarPlaceholder = ({ useIos, ...rest }: Props & { useIos?: boolean }) =>
  isIos && !useIos ? <View /> : <BottomNavBarPlaceholderCompat {...rest} />;
