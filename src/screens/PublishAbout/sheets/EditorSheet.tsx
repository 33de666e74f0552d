import { type ReactNode, useEffect, useState } from 'react';
import { Animated, Keyboard, StyleSheet, View, type ViewStyle } from 'react-native';
import { isIos } from '#/platform/device';
import { Header } from '#/ui/Drawer';
import { useInsets } from '#/ui/Screen';
import { SheetFrame } from '#/ui/SheetFrame';
import { nativeDriver } from '#/ui/styling';
import { day, radius } from '#/ui/tokens';

export interface SheetProps {
  visible: boolean;
  /** Closes it. */
  onPress: () => void;
}

interface Props extends SheetProps {
  title: string;
  /** Without the phone's lower edge; as tall as its content when absent. */
  height?: ViewStyle['height'];
  /** So far it slides up, to stand on a keyboard. */
  lift?: number;
  children: ReactNode;
}

/** Only its cross and the back key close it: a tap beside it must not cost what was typed. */
export function EditorSheet({ visible, onPress, title, height, lift = 0, children }: Props) {
  const { bottom } = useInsets();
  const [translateY] = useState(() => new Animated.Value(0));

  useEffect(() => {
    const duration = isIos ? 300 : 100;
    Animated.timing(translateY, {
      toValue: -lift,
      duration,
      useNativeDriver: nativeDriver,
    }).start();
  }, [lift]);

  // The keyboard of the page would cover the sheet, and that of the sheet outlast it.
  useEffect(() => {
    if (!visible) return;
    if (Keyboard.isVisible()) Keyboard.dismiss();
    return () => {
      if (Keyboard.isVisible()) Keyboard.dismiss();
    };
  }, [visible]);

  return (
    <SheetFrame visible={visible} onClose={onPress} ignoresTaps>
      <Animated.View style={[styles.panel, { paddingBottom: bottom, transform: [{ translateY }] }]}>
        <View style={{ height }}>
          <Header title={title} onClose={onPress} />
          {children}
        </View>
      </Animated.View>
    </SheetFrame>
  );
}

const styles = StyleSheet.create({
  panel: {
    borderTopLeftRadius: radius.sheet,
    borderTopRightRadius: radius.sheet,
    backgroundColor: day.card,
  },
});
