import { type ReactNode, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { Picture } from '#/platform/picture';
import { clipped, sideways } from '#/platform/swipes';
import { size } from '#/platform/windowSize';
import { useSidewaysDrag } from '#/ui/hooks/useSidewaysDrag';
import { nativeDriver } from '#/ui/styling';
import { Text } from '#/ui/Text';

interface Props {
  /** Addresses of pictures; one that is drawn by code is given as it is. */
  carouselImage?: (string | ReactNode)[] | null;
  /** In design units. */
  height?: number;
  /** How much of the lower edge lies under what follows; the counter keeps above it. */
  covered?: number;
}

const width = size(375);
/** Beyond the first and the last picture the finger meets resistance. */
const BOUNCE = 0.3;

/** The pictures at the head of a person's page. They neither wrap round nor move by themselves. */
export function HeaderSwiper({ carouselImage, height = 210, covered = 0 }: Props) {
  const pictures = carouselImage ?? [];
  const [index, setIndex] = useState(0);
  const [offset] = useState(() => new Animated.Value(0));
  /** The picture that a drag over this way leads to, where there is one. */
  const towards = (way: number) => {
    const place = index - Math.sign(way);
    return place >= 0 && place < pictures.length ? place : index;
  };

  const drag = useSidewaysDrag({
    begin: () => offset.stopAnimation(),
    follow: (way) => offset.setValue(-index * width + way * (towards(way) === index ? BOUNCE : 1)),
    letGo(way) {
      const target = Math.abs(way) > width / 8 ? towards(way) : index;
      setIndex(target);
      Animated.timing(offset, {
        toValue: -target * width,
        duration: 240,
        useNativeDriver: nativeDriver,
      }).start();
    },
  });

  return (
    <View
      testID="header-pictures"
      style={[styles.box, clipped, sideways, { height: size(height) }]}
      {...drag}
    >
      <Animated.View style={[styles.row, { transform: [{ translateX: offset }] }]}>
        {pictures.map((picture, place) => (
          <View key={place} style={styles.page}>
            {typeof picture === 'string' ? <Picture uri={picture} fit="cover" /> : picture}
          </View>
        ))}
      </Animated.View>
      <Text number size={16} style={[styles.counter, { bottom: size(8 + covered) }]}>
        {index + 1}
        <Text size={12} style={styles.count}>{`/${pictures.length}`}</Text>
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  box: { width, backgroundColor: '#f7f7ff' },
  row: { flex: 1, flexDirection: 'row' },
  page: { width },
  counter: {
    position: 'absolute',
    right: size(16),
    color: '#FFFFFF',
    textShadowColor: '#00000059',
    textShadowRadius: 3,
  },
  count: { color: '#FFFFFFA6' },
});
