import { type ReactNode, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { Animated, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { inert } from '#/platform/inert';
import { windowSize } from '#/platform/windowSize';
import { holdFocus } from './holdFocus';
import { PageLayer } from './PageLayer';
import { drawnApart, nativeDriver } from './styling';

type ModalAnimation =
  | 'slideInUp'
  | 'slideOutDown'
  | 'slideInDown'
  | 'slideOutUp'
  | 'fadeIn'
  | 'fadeOut'
  | 'zoomIn'
  | 'zoomOut';

export interface ModalProps {
  /** Shown when either is true. */
  visible?: boolean;
  isVisible?: boolean;
  animationIn?: ModalAnimation;
  /** Empty: it disappears at once. */
  animationOut?: ModalAnimation | '';
  children?: ReactNode;
  /** The back key asks for this; without it the key does nothing while the modal is shown. */
  onClose?: () => void;
  /** On its page only: the back key acts on what lies beneath, as if the modal were not there. */
  passesBackKey?: boolean;
  zIndex?: number;
  /** Of the content area, which fills the window and centres what is in it. */
  style?: StyleProp<ViewStyle>;
  noAnimation?: boolean;
  /** Never called: content that closes on a tap beside it brings a `TapOutside`. */
  onBackdropPress?: () => void;
  backdropOpacity?: number;
  /** For a slow way out: the page below takes taps again as soon as it begins. */
  passesTapsOnExit?: boolean;
  /** Milliseconds. */
  duration?: { in?: number; out?: number };
}

/** What `progress`, from 0 (away) to 1 (in place), does to the content. */
function movement(name: ModalAnimation, progress: Animated.Value) {
  const between = (from: number, to: number) =>
    progress.interpolate({ inputRange: [0, 1], outputRange: [from, to] });
  switch (name) {
    case 'slideInUp':
    case 'slideOutDown':
      return { transform: [{ translateY: between(windowSize.height, 0) }] };
    case 'slideInDown':
    case 'slideOutUp':
      return { transform: [{ translateY: between(-windowSize.height, 0) }] };
    case 'zoomIn':
    case 'zoomOut':
      return { opacity: progress, transform: [{ scale: between(0.3, 1) }] };
    default:
      return { opacity: progress };
  }
}

/** One modal as it is drawn: a backdrop over everything around, and the content that moves in and out. */
export function ModalLayer({
  visible: shown = false,
  isVisible = false,
  animationIn = 'slideInUp',
  animationOut = 'slideOutDown',
  children,
  zIndex = 100,
  style,
  noAnimation = false,
  backdropOpacity = 0.5,
  passesTapsOnExit = false,
  duration,
  isOverPages,
}: ModalProps & { isOverPages?: boolean }) {
  const visible = shown || isVisible;
  const exit = noAnimation ? undefined : (animationOut.trim() as ModalAnimation) || undefined;
  const [drawn, setDrawn] = useState(visible);
  const progress = useRef(new Animated.Value(0)).current;
  const layer = useRef<View>(null);
  // Callers often drop what they showed in the moment they close; it stays in sight on its way out.
  const content = useRef(children);
  if (visible) content.current = children;
  if (visible && !drawn) setDrawn(true);

  useLayoutEffect(() => {
    if (visible && noAnimation) return progress.setValue(1);
    if (!visible && !drawn) return;
    if (!visible && !exit) {
      progress.setValue(0);
      return setDrawn(false);
    }
    const animation = Animated.timing(progress, {
      toValue: visible ? 1 : 0,
      duration: (visible ? duration?.in : duration?.out) || 300,
      useNativeDriver: nativeDriver,
    });
    animation.start(({ finished }) => {
      if (finished && !visible) setDrawn(false);
    });
    return () => animation.stop();
  }, [visible]);

  useEffect(() => {
    if (visible) return holdFocus(layer.current);
  }, [visible]);

  if (!drawn || (!visible && !exit)) return null;
  return (
    <View
      ref={layer}
      role="dialog"
      aria-modal
      // In a browser, `pointerEvents` alone would leave what is in a disabled button in the way.
      {...inert(!visible && passesTapsOnExit)}
      style={[StyleSheet.absoluteFill, { zIndex }]}
    >
      <Animated.View
        style={[
          StyleSheet.absoluteFill,
          styles.backdrop,
          { opacity: dimmed(progress, backdropOpacity) },
        ]}
      />
      <PageLayer isOverPages={isOverPages}>
        <Animated.View
          // On its way out it still keeps a second tap from what lies below, but does nothing more.
          pointerEvents={visible ? 'auto' : 'none'}
          style={[
            StyleSheet.absoluteFill,
            styles.content,
            style,
            movement(visible ? animationIn : (exit ?? 'fadeOut'), progress),
          ]}
        >
          {content.current}
        </Animated.View>
      </PageLayer>
    </View>
  );
}

const dimmed = (progress: Animated.Value, opacity: number) =>
  progress.interpolate({ inputRange: [0, 1], outputRange: [0, opacity] });

const styles = StyleSheet.create({
  backdrop: { backgroundColor: '#000', ...drawnApart },
  content: { alignItems: 'center', justifyContent: 'center' },
});
