import {
  type NavigationState,
  StackActions,
  useNavigation,
  useRoute,
} from '@react-navigation/native';

/** Takes this very page off the stack, also from below another one. */
export function useClosePage() {
  const navigation = useNavigation();
  const { key } = useRoute();
  return () =>
    navigation.dispatch((state: NavigationState) => ({
      ...StackActions.pop(),
      source: key,
      target: state.key,
    }));
}
