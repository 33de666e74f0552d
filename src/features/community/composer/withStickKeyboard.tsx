import { type ComponentType, useEffect, useState } from 'react';
import { Animated, Easing, StyleSheet } from 'react-native';
import { isAndroid } from '#/platform/device';
import { onKeyboardHeight } from '#/platform/keyboard';
import { useInsets } from '#/ui/Screen';
import { SheetFrame } from '#/ui/SheetFrame';
import { Theme } from '#/ui/theme';
import { day } from '#/ui/tokens';

interface LayerProps {
  visible?: boolean;
  /** Asked to close by a tap on the veil and by the back key. */
  visibleChange: (visible: boolean) => void;
}

const RISE = 400;

function useKeyboardSpace(visible: boolean) {
  const [space] = useState(() => new Animated.Value(0));
  const { bottom } = useInsets();
  useEffect(
    () =>
      onKeyboardHeight((height, duration = 0) =>
        Animated.timing(space, {
          // Android leaves its own bar out of the keyboard's height.
          toValue: height && height + (isAndroid ? bottom : 0),
          duration: height ? RISE : duration,
          easing: Easing.out(Easing.ease),
          useNativeDriver: false,
        }).start(),
      ),
    [bottom],
  );
  useEffect(() => {
    if (!visible) space.setValue(0);
  }, [visible]);
  return space;
}

/** Puts a sheet on the keyboard, over a veil. Closed, the sheet is gone with all that it held. */
export function withStickKeyboard<Props extends object>(Sheet: ComponentType<Props>, dim = 0.6) {
  return function StickKeyboard(props: Props & LayerProps) {
    const { visible = false, visibleChange } = props;
    const height = useKeyboardSpace(visible);
    const close = () => visibleChange(false);
    return (
      <SheetFrame visible={visible} onClose={close} noAnimation backdropOpacity={dim}>
        <Theme mode="day">
          <Sheet {...props} />
        </Theme>
        <Animated.View style={[styles.space, { height }]} />
      </SheetFrame>
    );
  };
}

const styles = StyleSheet.create({
  space: { backgroundColor: day.card },
});
