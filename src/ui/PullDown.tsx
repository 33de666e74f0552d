import { RefreshControl, type RefreshControlProps } from 'react-native';
import { useTheme } from './theme';

/** Pulling a list down refreshes it: the `refreshControl` of a scroll view or list. */
export function PullDown(props: RefreshControlProps) {
  const theme = useTheme();
  return <RefreshControl tintColor={theme.actionText} colors={[theme.action]} {...props} />;
}
