import type { GestureResponderEvent, View, ViewProps, ViewStyle } from 'react-native';

/** For a view that is dragged sideways within a list that scrolls up and down. */
export const sideways: ViewStyle = {};

/** For a view that is dragged in every direction. */
export const anyWay: ViewStyle = {};

/** A finger or the mouse lets go of the view or of anything in it, which still gets its press. */
export const onLetGo = (listener: () => void): ViewProps => ({ onTouchEnd: listener });

/**
 * Keeps a press from whatever lies in `view` when `wasDragged` says that it ends a drag. A phone does
 * so by itself.
 */
export const ignoreClicks = (_view: View | null, _wasDragged: () => boolean) => () => {};

/** Whether the finger lies on a list that it scrolls sideways. On a phone such a list takes it by itself. */
export const scrollsSideways = (_event: GestureResponderEvent) => false;

/** For a page that stays laid out beside the one in sight. */
export const outOfSight = (hidden: boolean): ViewProps => ({ 'aria-hidden': hidden });

/** For a view whose content reaches beyond its edge and must stay there. */
export const clipped: ViewStyle = { overflow: 'hidden' };

/** For a view that is lifted by a long press, which a browser would answer with its own menu. */
export const withoutMenu: ViewProps = {};
