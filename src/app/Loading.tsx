/*
 * Draws a full-window placeholder that fades in while it slides up. One animated value runs from 0
 * to 1 in half a second after mounting and drives both opacity and offset, so the two cannot drift
 * apart.
 */
import { useEffect, useRef } from 'react';
import { Animated, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { size, windowHeight, windowWidth } from '#/platform/windowSize';
import { StarRing } from '#/ui/StarRing';
import { gradient, nativeDriver } from '#/ui/styling';
import { Text } from '#/ui/Text';

/** Stands for a page whose code is still on its way. It rises slowly: most are there before it shows. */
export function Loading({ style }: { style?: StyleProp<ViewStyle> }) {
  // The ref keeps the same value through later renders; a new one would put the page back to
  // invisible.
  const progress = useRef(new Animated.Value(0)).current;
  useEffect(() => {
    const rising = Animated.timing(progress, {
      toValue: 1,
      duration: 500,
      useNativeDriver: nativeDriver,
    });
    rising.start();
    return () => rising.stop();
  }, []);

  // At progress 0.5 the page is half opaque and still 25 below its place.
  const translateY = progress.interpolate({ inputRange: [0, 1], outputRange: [50, 0] });
  return (
    <Animated.View
      role="progressbar"
      style={[
        styles.page,
        gradient('linear-gradient(180deg, #251944, #F4F0FF)'),
        { opacity: progress, transform: [{ translateY }] },
        style,
      ]}
    >
      <View style={[styles.picture, gradient('radial-gradient(#3B2A76, #1D1A33)')]}>
        <StarRing size={size(132)} turn={12} />
      </View>
      <Text style={styles.text}>努力加载中...</Text>
    </Animated.View>
  );
}

/**
 * The picture's radius is half its side, which makes it a circle. As the column is centred, its
 * negative margin lifts picture and text together by half that amount.
 */
const styles = StyleSheet.create({
  page: {
    width: windowWidth,
    height: windowHeight,
    alignItems: 'center',
    justifyContent: 'center',
  },
  picture: {
    width: size(160),
    height: size(160),
    borderRadius: size(80),
    marginTop: size(-160),
    alignItems: 'center',
    justifyContent: 'center',
  },
  text: { marginTop: size(16), lineHeight: size(22), color: 'rgba(255, 255, 255, 0.55)' },
});
