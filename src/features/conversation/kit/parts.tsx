import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { Picture } from '#/platform/picture';
import { size } from '#/platform/windowSize';
import { settings } from '#/shell/settings';
import { fonts } from '#/ui/styling';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { radius, space, touch } from '#/ui/tokens';
import { lookOf } from './look';
import type { Themed } from './types';

/** Items keep their own distance from the page's edges and from the item before. */
export const itemMargins = { marginHorizontal: space.margin, marginTop: space.gap };

export const bubbleShape = {
  paddingHorizontal: size(15),
  paddingVertical: size(11),
  borderRadius: radius.card,
  borderWidth: 1,
};

export const fieldText: TextStyle = {
  ...fonts.plain,
  // Smaller letters make a phone's browser zoom into the field.
  fontSize: Math.max(16, size(16)),
  textAlignVertical: 'center',
  outlineWidth: 0,
  outlineStyle: 'solid',
};

/** An item's `content` where a text or an address is expected. */
export const textOf = (content: unknown) => String(content ?? '');

/** A fixed picture of the image host. */
export const Icon = ({ path, side, width = side }: IconProps) => (
  <View style={{ width: size(width), height: size(side) }}>
    <Picture uri={`${settings.PICTURE_HOST}/${path}`} />
  </View>
);

interface IconProps {
  path: string;
  side: number;
  width?: number;
}

export const AiMark = () => <Icon path="tarot/birthday/birthAi.png" side={18} />;

interface CardProps extends Themed {
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** A bubble of the master that holds more than a text. */
export function BubbleCard({ blackStyle, style, children }: CardProps) {
  const { bubble, edge } = lookOf(blackStyle);
  return (
    <View style={[styles.card, { backgroundColor: bubble, borderColor: edge }, style]}>
      {children}
    </View>
  );
}

/** What the master says in such a card. */
export const Said = ({ blackStyle, text }: Themed & { text: string }) => (
  <Text size={16} style={{ color: lookOf(blackStyle).text }}>
    {text}
  </Text>
);

export const Divider = ({ blackStyle }: Themed) => (
  <View style={[styles.divider, { backgroundColor: lookOf(blackStyle).line }]} />
);

interface PillProps extends Themed {
  icon: string;
  title: string;
  onPress?(): void;
}

/** Under a bubble: changes what it proposes. */
export function Pill({ blackStyle, icon, title, onPress }: PillProps) {
  const look = lookOf(blackStyle);
  const face = look.dark
    ? { backgroundColor: look.pill, borderColor: 'transparent' }
    : { backgroundColor: look.field, borderColor: look.edge };
  return (
    <Touch onPress={() => onPress?.()} style={styles.target}>
      <View style={[styles.pill, face]}>
        <Icon path={icon} side={16} />
        <Text style={{ color: look.second }}>{title}</Text>
      </View>
    </Touch>
  );
}

const styles = StyleSheet.create({
  card: { ...itemMargins, ...bubbleShape, paddingVertical: size(15), gap: space.gap },
  divider: { height: 1, marginVertical: size(12) },
  target: { minHeight: touch, alignSelf: 'flex-start', justifyContent: 'flex-end' },
  pill: {
    minWidth: size(100),
    height: size(34),
    paddingHorizontal: size(10),
    borderRadius: size(17),
    borderWidth: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: size(4),
  },
});
