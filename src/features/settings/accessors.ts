/** What screens everywhere ask for, from one place. */
export { useAppInBackground } from '#/ui/hooks/useAppInBackground';
export { useCurrentRouteName } from '#/ui/hooks/useCurrentRouteName';
export { useKeyboardHeight } from '#/ui/hooks/useKeyboardHeight';
export { useConfigSettings } from './configSettings';
export { useMusicPlayer } from './music';
export { useHttp } from './useHttp';
