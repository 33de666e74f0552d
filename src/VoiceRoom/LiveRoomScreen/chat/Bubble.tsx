import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { gradient } from '#/ui/styling';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';

interface Props {
  /** Lies over the start of the first line, which leaves `badgeWidth` design lengths free for it. */
  badge?: ReactNode;
  badgeWidth?: number;
  onPress?: () => void;
  children: ReactNode;
}

/** One dark line of the room's chat, as wide as its words. */
export function Bubble({ badge, badgeWidth = 0, onPress, children }: Props) {
  const content = (
    <>
      <Text tone="onAction" style={styles.words}>
        {badge ? <View style={{ width: size(badgeWidth + 5), height: 1 }} /> : null}
        {children}
      </Text>
      {badge ? <View style={[styles.badge, { width: size(badgeWidth) }]}>{badge}</View> : null}
    </>
  );
  return onPress ? (
    <Touch onPress={onPress} style={[styles.line, styles.dark]}>
      {content}
    </Touch>
  ) : (
    <View style={[styles.line, styles.dark]}>{content}</View>
  );
}

interface NameProps {
  text: string;
  plain?: boolean;
  onPress?: () => void;
}

/** Names and links within a bubble. */
export const Name = ({ text, plain, onPress }: NameProps) => (
  <Text bold={!plain} role={onPress && 'link'} onPress={onPress} style={styles.name}>
    {text}
  </Text>
);

/** Tells that somebody has taken the seat. */
export const Pill = ({ text }: { text: string }) => (
  <View style={[styles.line, styles.pill]}>
    <Text bold tone="onAction" style={styles.words}>
      {text}
    </Text>
  </View>
);

const inset = { x: size(8), y: size(4) };

const styles = StyleSheet.create({
  line: { alignSelf: 'flex-start', maxWidth: '100%', marginTop: size(6), paddingVertical: inset.y },
  dark: { paddingHorizontal: inset.x, borderRadius: size(8), backgroundColor: '#00000080' },
  pill: {
    paddingHorizontal: size(12),
    borderRadius: size(15),
    ...gradient('linear-gradient(90deg, #F971AF, #944BFA)'),
  },
  words: { lineHeight: size(22) },
  name: { color: '#7E68EB' },
  badge: { position: 'absolute', top: inset.y + size(2), left: inset.x, height: size(18) },
});
