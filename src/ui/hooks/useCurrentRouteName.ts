import { useNavigationState } from '@react-navigation/native';

/** The route in front, in the navigator that holds the caller. */
export const useCurrentRouteName = () =>
  useNavigationState((state) => state.routes[state.index]?.name ?? '');
