import {
  type NavigationAction,
  type NavigationState,
  StackActions,
  useNavigation,
  useRoute,
} from '@react-navigation/native';

/** Aims an action of the stack at this very page, whatever lies on top of it by now. */
function useOwnDispatch() {
  const navigation = useNavigation();
  const { key } = useRoute();
  return (action: NavigationAction) =>
    navigation.dispatch((state: NavigationState) => ({
      ...action,
      source: key,
      target: state.key,
    }));
}

/** Takes this very page off the stack, also from below another one. */
export function useClosePage() {
  const dispatch = useOwnDispatch();
  return () => dispatch(StackActions.pop());
}

/** Puts another page in the place of this very one. */
export function useReplacePage() {
  const dispatch = useOwnDispatch();
  return (name: string, params?: object) => dispatch(StackActions.replace(name, params));
}
