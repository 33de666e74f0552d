/*
 * Draws the partner's picture in the state that type names, always in a square of the same size.
 * The locked state returns early with a picture of its own; the others share a frame and put an
 * error, a spinner or the finished image with its tags inside it. It asks for nothing itself: the
 * parent moves type on, and gives onRetry when the user has to act.
 */
import { ActivityIndicator, Image, StyleSheet, View } from 'react-native';
import { Picture } from '#/platform/picture';
import { size } from '#/platform/windowSize';
import { ErrorState } from '#/ui/states';
import { Text } from '#/ui/Text';
import { day, night } from '#/ui/tokens';
import { GenderEnum, Portrait_Type, type PortraitTag, portraitPicture } from './codes';

interface Props {
  type?: Portrait_Type;
  userImage?: string;
  tags?: PortraitTag[];
  /** Of the customer's profile: chooses the locked picture. */
  gender?: number | null;
  /**
   * Comes from the image itself, so it is called only for a finished portrait that has a
   * userImage.
   */
  onLoad?: () => void;
  /** Nobody asks any more whether it is finished, until the customer does. */
  onRetry?: () => void;
}

/** The partner's picture: locked, being made, or finished with its tags. */
export function Portrait({ type, userImage, tags = [], gender, onLoad, onRetry }: Props) {
  // A missing type counts as locked, so a page can draw this before it knows of a report.
  if (!type || type === Portrait_Type.Lock) {
    // Only Male selects locked-for-him. Female, null and an unknown gender all get the other
    // picture.
    const locked = gender === GenderEnum.Male ? 'locked-for-him' : 'locked-for-her';
    return (
      <View style={styles.block}>
        <Picture uri={portraitPicture(locked)} />
      </View>
    );
  }
  // The order of the cases matters. Failed comes first and explains itself, with or without
  // onRetry. Load with onRetry means that the asking has stopped, so it offers a retry; without it
  // the spinner turns. Whatever is left counts as finished, and if userImage is empty the badge
  // and the tags are drawn without a picture.
  return (
    <View style={styles.block}>
      <Picture uri={portraitPicture('frame')} />
      {type === Portrait_Type.Failed ? (
        <ErrorState text="画像没有画成，请重试，或联系客服处理" onRetry={onRetry} isLow />
      ) : type === Portrait_Type.Load && onRetry ? (
        <ErrorState onRetry={onRetry} isLow />
      ) : type === Portrait_Type.Load ? (
        <>
          <ActivityIndicator size="large" color={night.gold} />
          <Text tone="gold">专属真爱画像即将呈现...</Text>
        </>
      ) : (
        <>
          <View style={styles.picture}>
            {userImage ? (
              <Image
                source={{ uri: userImage }}
                accessibilityLabel="TA的画像"
                onLoad={onLoad}
                style={StyleSheet.absoluteFill}
              />
            ) : null}
            <View style={styles.badge}>
              <Picture uri={portraitPicture('ai')} />
            </View>
          </View>
          {tags.map(({ text, uri, style }, slot) => (
            <View key={slot} testID="portrait-tag" style={[styles.tag, style]}>
              <Picture uri={uri} fit="fill" />
              <Text bold center allowFontScaling={false} style={styles.word}>
                {text}
              </Text>
            </View>
          ))}
        </>
      )}
    </View>
  );
}

/**
 * The block keeps its size in every state, so the page does not jump when the portrait is ready.
 * At 263 in 343 the picture leaves 40 on either side. A tag gets only its centring here, and its
 * place comes from the style saved with it.
 */
const styles = StyleSheet.create({
  block: {
    width: size(343),
    height: size(343),
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
    gap: size(16),
  },
  picture: { width: size(263), height: size(263), borderRadius: size(24), overflow: 'hidden' },
  badge: {
    position: 'absolute',
    right: size(10),
    bottom: size(8),
    width: size(26),
    height: size(16),
  },
  tag: { position: 'absolute', alignItems: 'center', justifyContent: 'center' },
  // The frames are the same size on every phone, so their words are too.
  word: { fontSize: 15, lineHeight: 20, color: day.text },
});
