/*
 * Shows a remote picture at a given width, with the height that keeps its proportions. The size is
 * asked for first; until it is known a spinner holds the place, and a failure puts a line of text
 * there instead.
 */
import { Image } from 'expo-image';
import { useEffect, useState } from 'react';
import { ActivityIndicator, Image as PlainImage, StyleSheet, View } from 'react-native';
import { windowSize } from '#/platform/windowSize';
import { logger } from '#/shell/logger';
import { Text } from './Text';
import { Touch } from './Touch';

interface Props {
  imageUrl: string;
  /** The window's when absent. The height follows from the picture. */
  width?: number;
  /** Of the spinner. */
  color?: string;
  handleImagePress?: () => void;
  /** What a tap does, for those who can't see the picture. */
  label?: string;
  onError?: () => void;
}

export function AutoSizedImage({
  imageUrl,
  width = windowSize.width,
  color = '#0000ff',
  handleImagePress,
  label,
  onError,
}: Props) {
  const [height, setHeight] = useState<number>();
  const [failed, setFailed] = useState(false);

  // Runs again for a new address or width, as the height depends on both. An 800 by 600 picture at
  // width 400 gets 600 / 800 × 400 = 300.
  useEffect(() => {
    // Cleanup clears this, so a late answer for an earlier address can't set the height or report
    // a failure for the present one.
    let current = true;
    setHeight(undefined);
    setFailed(false);
    // A browser takes the callbacks only.
    PlainImage.getSize(
      imageUrl,
      (pictureWidth, pictureHeight) => current && setHeight((pictureHeight / pictureWidth) * width),
      (error) => {
        // Logged even when the answer comes too late to matter to the component.
        logger.error('Error getting image size:', error);
        if (!current) return;
        setFailed(true);
        onError?.();
      },
    );
    return () => {
      current = false;
    };
  }, [imageUrl, width]);

  if (failed) return <Text tone="danger">Failed to load image</Text>;
  if (!height) {
    return (
      <View style={[styles.waiting, { width }]}>
        <ActivityIndicator size="large" color={color} />
      </View>
    );
  }
  return (
    <Touch label={label} onPress={handleImagePress} disabled={!handleImagePress}>
      <Image
        source={imageUrl}
        contentFit="contain"
        priority="high"
        cachePolicy="disk"
        style={{ width, height }}
      />
    </Touch>
  );
}

const styles = StyleSheet.create({ waiting: { paddingTop: '40%', minHeight: 200 } });
