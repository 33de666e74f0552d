/*
 * Shows a person's picture, or the first sign of the name on a coloured ground when there is no
 * picture or it failed to load.
 */
import { useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { size as scaled } from '#/platform/windowSize';
import { Text } from './Text';

interface Props {
  uri?: string | null;
  /** Its first sign stands in for a missing picture. */
  name?: string | null;
  size?: number;
  /** A circle, as in lists of messages and comments. */
  round?: boolean;
}

const colors = ['#AFA1E2', '#82BFEA', '#E8A9B4', '#E9BC8B', '#93CFAF'];

export function Avatar({ uri, name, size = 56, round }: Props) {
  // Holds the address that failed, not a flag, so a new `uri` is tried without any reset.
  const [failed, setFailed] = useState<string>();
  const side = scaled(size);
  // Destructuring a string goes by code points, so an emoji outside the basic plane isn't cut in
  // half.
  const [first = ''] = name ?? '';
  const shape = { width: side, height: side, borderRadius: round ? side / 2 : side * 0.32 };

  if (uri && uri !== failed) {
    return (
      <Image
        source={{ uri }}
        alt={name ?? ''}
        accessibilityLabel={name ?? ''}
        onError={() => setFailed(uri)}
        style={shape}
      />
    );
  }
  // The same first sign always gets the same colour: "A" is 65, and 65 % 5 = 0 picks the first. An
  // empty name counts as 0 too.
  const color = colors[(first.codePointAt(0) ?? 0) % colors.length];
  return (
    <View style={[styles.letter, shape, { backgroundColor: color }]} aria-hidden>
      <Text size={size * 0.4} serif tone="onAction">
        {first}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({ letter: { alignItems: 'center', justifyContent: 'center' } });
