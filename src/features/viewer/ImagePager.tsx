/*
 * Lays the pictures in one row and shifts it by the shared `position`, which the gestures of the
 * pictures move. The row follows in an animated style without a render. Only when the nearest
 * whole page changes does `selected` change, which reports the page and decides which pictures are
 * mounted.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, {
  useAnimatedReaction,
  useAnimatedStyle,
  useSharedValue,
} from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { windowSize } from '#/platform/windowSize';
import { clamp, resisted } from './movement';
import { ZoomableImage } from './ZoomableImage';

interface Props {
  images: string[];
  initialIndex: number;
  onSelect: (index: number) => void;
  onPress: () => void;
  onLongPress?: (uri: string) => void;
}

/** Black between two pictures. */
const GAP = 16;

/** The pictures side by side, one page each. */
export function ImagePager({ images, initialIndex, onSelect, onPress, onLongPress }: Props) {
  // The window's size serves for the first frame, until `onLayout` brings the real area.
  const [{ width, height }, setArea] = useState({ ...windowSize });
  const [selected, setSelected] = useState(initialIndex);
  const position = useSharedValue(initialIndex);
  // At a width of 390 it is 406, so page 2 begins at 812.
  const step = width + GAP;
  const last = images.length - 1;

  useAnimatedReaction(
    () => clamp(Math.round(position.value), 0, last),
    (middle, before) => {
      // On the first run `before` is null and `selected` already has the page. The reaction runs
      // on the UI thread, from where state can't be set directly.
      if (before !== null && middle !== before) scheduleOnRN(setSelected, middle);
    },
  );
  // Runs on mount too, so the first page is reported like the later ones.
  useEffect(() => onSelect(selected), [selected]);

  const row = useAnimatedStyle(() => ({
    transform: [{ translateX: -resisted(position.value, last) * step }],
  }));

  return (
    <View
      style={styles.area}
      onLayout={({ nativeEvent: { layout } }) =>
        setArea({ width: layout.width, height: layout.height })
      }
    >
      <Animated.View style={[styles.row, row]}>
        {images.map(
          (uri, index) =>
            // More than its neighbours never shows, and large pictures need much memory.
            Math.abs(index - selected) <= 1 && (
              <View key={index} style={{ position: 'absolute', left: index * step }}>
                <ZoomableImage
                  uri={uri}
                  index={index}
                  last={last}
                  position={position}
                  width={width}
                  height={height}
                  step={step}
                  onPress={onPress}
                  onLongPress={onLongPress && (() => onLongPress(uri))}
                />
              </View>
            ),
        )}
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  area: { ...StyleSheet.absoluteFill, overflow: 'hidden' },
  row: StyleSheet.absoluteFill,
});
