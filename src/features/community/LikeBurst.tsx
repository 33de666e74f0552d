/*
 * Draws a like icon and swaps it for a short animation when asked. The hook holds the play count
 * and the icon's opacity, and the component only renders from them, so the owner of the hook
 * decides when a burst starts or stops. A burst ends through the player, the timer or the owner,
 * whichever calls first.
 */
import { useEffect, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { Lottie } from '#/platform/lottie';
import { size } from '#/platform/windowSize';
import { nativeDriver } from '#/ui/styling';
import { day } from '#/ui/tokens';
import { Flow2, Flow3 } from './bursts';
import { LIKE_LINE, likeShapes, TREE_HOLE_PINK } from './likeShapes';

/** The icon comes back after so long even if the player never arrives. */
const AT_MOST = 1200;

interface IconProps {
  isLiked: boolean;
  isTreeHole?: boolean;
}

export function LikeIcon({ isLiked, isTreeHole }: IconProps) {
  const line = { stroke: isLiked ? day.danger : day.second, strokeWidth: LIKE_LINE };
  const inside = isTreeHole ? TREE_HOLE_PINK : day.danger;
  return (
    <Svg width={size(20)} height={size(20)} viewBox="0 0 24 24">
      <Path
        d={isTreeHole ? likeShapes.body : likeShapes.heart}
        fill={isLiked ? inside : 'none'}
        strokeLinejoin="round"
        {...line}
      />
      {isTreeHole && <Path d={likeShapes.features} fill="none" strokeLinecap="round" {...line} />}
    </Svg>
  );
}

/** Steers a `LikeBurst`. `play` during a burst starts it anew. */
export function useLikeBurst() {
  /** 0 while nothing plays. */
  const [plays, setPlays] = useState(0);
  const [iconOpacity] = useState(() => new Animated.Value(1));

  function play() {
    // Hides the icon at once; setting the value also stops a fade still running from an earlier
    // burst.
    iconOpacity.setValue(0);
    // Counting up, not setting a flag, makes a repeated tap visible: going from 1 to 2 changes
    // `restart` and gives the effect below a fresh timer.
    setPlays((count) => count + 1);
  }
  // May be called while nothing plays: the count stays 0 and the opacity runs from 1 to 1.
  function end() {
    setPlays(0);
    Animated.timing(iconOpacity, {
      toValue: 1,
      duration: 200,
      useNativeDriver: nativeDriver,
    }).start();
  }
  // The cleanup drops the timer when the count changes or the component unmounts, so an old burst
  // can't cut a new one short.
  useEffect(() => {
    if (!plays) return;
    const timer = setTimeout(end, AT_MOST);
    return () => clearTimeout(timer);
  }, [plays]);

  return { plays, iconOpacity, play, end };
}

/** The like icon, which makes way for its burst while that plays. */
export function LikeBurst({
  burst,
  ...icon
}: IconProps & { burst: ReturnType<typeof useLikeBurst> }) {
  return (
    <View>
      {burst.plays > 0 && (
        <Lottie
          source={icon.isTreeHole ? Flow3 : Flow2}
          speed={2}
          restart={burst.plays}
          onEnd={burst.end}
          style={styles.burst}
        />
      )}
      <Animated.View style={{ opacity: burst.iconOpacity }}>
        <LikeIcon {...icon} />
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  burst: {
    position: 'absolute',
    left: -size(16),
    top: -size(16),
    width: size(52),
    height: size(52),
  },
});
