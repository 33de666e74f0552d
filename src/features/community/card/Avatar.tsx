/*
 * Draws a round picture and lays the marks over it. The marks are positioned absolutely and reach
 * past the edge, so they do not change the space the picture takes in a row.
 */
import { Image } from 'expo-image';
import { StyleSheet, View } from 'react-native';
import { defaultAvatar } from '#/api/constants';
import { UserType } from '#/api/postCodes';
import { LiveStatus } from '#/features/counsellors/LiveStatus';
import { size } from '#/platform/windowSize';
import { ImgSquare } from '#/ui/ImgSquare';
import { day } from '#/ui/tokens';

interface Props {
  /** Before `size()`. */
  side?: number;
  /**
   * Null, undefined and the empty string all lead to the default picture, since the fallback uses
   * `||`.
   */
  url?: string | null;
  /**
   * Not enough by itself: the ring also needs `userType` to be a consultant.
   */
  isLive?: boolean;
  userType?: number | null;
  /**
   * Used just as a flag here: a string that is not empty shows the badge.
   */
  aiUser?: string | null;
}

const AI_BADGE = 10;

/** An author's picture, with the marks of a live counsellor and of an AI master. */
export function Avatar({ side = 28, url, isLive, userType, aiUser }: Props) {
  const isOnAir = isLive && userType === UserType.CONSULTANT;
  return (
    <View>
      <Image
        source={url || defaultAvatar}
        cachePolicy="memory-disk"
        style={[styles.picture, { width: size(side), height: size(side) }]}
      />
      {isOnAir && (
        <>
          <View style={styles.ring} />
          <View style={styles.live}>
            <LiveStatus small />
          </View>
        </>
      )}
      {aiUser ? (
        <ImgSquare size={size(16)} imgIndex={AI_BADGE} accessibilityLabel="AI" style={styles.ai} />
      ) : null}
    </View>
  );
}

/**
 * The ring lies 2 outside the picture and is 2 wide, so it surrounds the picture without covering
 * it.
 */
const styles = StyleSheet.create({
  picture: { borderRadius: 999, backgroundColor: day.raised },
  ring: {
    position: 'absolute',
    inset: -size(2),
    borderRadius: 999,
    borderWidth: size(2),
    borderColor: day.action,
  },
  live: {
    position: 'absolute',
    right: -size(6),
    bottom: -size(6),
    transform: [{ scale: 14 / 18 }],
  },
  ai: { position: 'absolute', right: -size(5), bottom: -size(4) },
});
