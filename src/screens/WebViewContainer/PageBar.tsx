/*
 * Draws the bar above a web page: a way back, a centred title and at most one button on the right.
 * The type in right decides whether that is a text button, whose tap is passed to the parent, or a
 * share button, whose tap is handled here. Both go through tapRight and share its guard against
 * repeated taps.
 */
import Share from 'lucide-react-native/icons/share-2';
import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { onSharePlane } from '#/features/sharing/Share';
import { type RightData, readShareOptions } from '#/features/webPages/bridgeMessages';
import { size } from '#/platform/windowSize';
import { leaveOnce } from '#/ui/BackButton';
import { Glyph } from '#/ui/Glyph';
import { IconButton } from '#/ui/IconButton';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { touch } from '#/ui/tokens';

interface Props {
  title: string;
  onBack: () => void;
  right: RightData;
  /** The page's own text button was tapped. */
  onTextButton: () => void;
}

/** Of a burst of taps the first one acts. */
const BURST = 300;

/**
 * A type other than textButton, link or image leaves the right side empty.
 */
export function PageBar({ title, onBack, right, onTextButton }: Props) {
  // Starts at minus infinity, so that the first tap passes however early it comes.
  const lastTap = useRef(Number.NEGATIVE_INFINITY);

  // An ignored tap doesn't extend the pause. After a tap at 1000, one at 1200 is dropped and one
  // at 1310 acts. performance.now never runs backwards, so setting the clock has no effect.
  const tapRight = () => {
    const now = performance.now();
    if (now - lastTap.current < BURST) return;
    lastTap.current = now;
    if (right.type === 'textButton') onTextButton();
    else onSharePlane(readShareOptions(right.params));
  };
  // The title comes first and is positioned absolutely, so the buttons lie above it and stay
  // tappable where they overlap. Missing params give an empty label.
  return (
    <View style={styles.bar}>
      <Text size={17} bold center numberOfLines={1} role="heading" style={styles.title}>
        {title}
      </Text>
      <Touch label="返回" onPress={() => leaveOnce(onBack)} style={styles.back}>
        <Glyph name="back" />
      </Touch>
      {right.type === 'textButton' && (
        <Touch onPress={tapRight} style={styles.textButton}>
          <Text size={14} bold tone="action" numberOfLines={1}>
            {String(right.params ?? '')}
          </Text>
        </Touch>
      )}
      {(right.type === 'link' || right.type === 'image') && (
        <IconButton icon={Share} label="分享" onPress={tapRight} />
      )}
    </View>
  );
}

/**
 * Spanning the whole bar with automatic margins keeps the title in the middle, whatever the
 * buttons' widths.
 */
const styles = StyleSheet.create({
  bar: {
    height: touch,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: size(4),
  },
  title: { position: 'absolute', left: 0, right: 0, marginHorizontal: 'auto', maxWidth: size(200) },
  back: { width: touch, height: touch, alignItems: 'center', justifyContent: 'center' },
  textButton: {
    minWidth: touch,
    maxWidth: size(84),
    height: touch,
    justifyContent: 'center',
    paddingHorizontal: size(12),
  },
});
