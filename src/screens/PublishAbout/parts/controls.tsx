/*
 * Holds the small building blocks that the editor's parts share: the action button, the pill and
 * the sideways strip. `Pill` wraps `PillFace` in a touch area, and the face can be used alone
 * where the pill must not react as a whole. `Strip` spreads the caller's props last, so they
 * override its defaults.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { DragScrollView } from '#/platform/dragScroll';
import { size } from '#/platform/windowSize';
import { Button } from '#/ui/Button';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day, touch } from '#/ui/tokens';

interface ActionProps {
  title: string;
  /**
   * Decides both colour and behaviour: when false the button is disabled as well as pale.
   */
  active: boolean;
  small?: boolean;
  onPress: () => unknown;
}

/** Pale until there is something to hand in. */
export const ActionButton = ({ active, ...button }: ActionProps) => (
  <Button {...button} disabled={!active} color={active ? undefined : '#E4D9FB'} style={own.solid} />
);

interface PillProps {
  title: string;
  /** What a screen reader says in its place. */
  label?: string;
  selected?: boolean;
  before?: ReactNode;
  after?: ReactNode;
  onPress: () => void;
}

/** A topic, a tool or a question to choose. */
export const Pill = ({ title, label, selected, before, after, onPress }: PillProps) => (
  <Touch label={label} aria-selected={selected} onPress={onPress} style={own.target}>
    <PillFace {...{ title, selected, before, after }} />
  </Touch>
);

/**
 * The title may shrink and is cut to one line, so a long one gives way before the marks on either
 * side do.
 */
export const PillFace = ({ title, selected, before, after }: Omit<PillProps, 'onPress'>) => (
  <View style={[own.pill, selected && own.selected]}>
    {before}
    <Text size={13} tone={selected ? 'action' : 'text'} numberOfLines={1} style={own.title}>
      {title}
    </Text>
    {after}
  </View>
);

/** Scrolls sideways, and takes taps while the keyboard is up. */
export const Strip = (props: Parameters<typeof DragScrollView>[0]) => (
  <DragScrollView
    horizontal
    showsHorizontalScrollIndicator={false}
    keyboardShouldPersistTaps="always"
    contentContainerStyle={own.strip}
    {...props}
  />
);

/**
 * An unselected pill already carries a transparent border, so selecting it changes colours without
 * shifting its neighbours. The radius of 16 is half the height of 32, which makes the ends round.
 * `target` gives the touch area its own minimum height, apart from the visible pill.
 */
const own = StyleSheet.create({
  solid: { opacity: 1 },
  target: { minHeight: touch, justifyContent: 'center' },
  pill: {
    height: size(32),
    minWidth: size(68),
    flexShrink: 1,
    paddingHorizontal: size(11),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: size(3),
    borderRadius: size(16),
    borderWidth: 1,
    borderColor: 'transparent',
    backgroundColor: day.raised,
  },
  selected: { borderColor: day.action, backgroundColor: day.chosen },
  title: { flexShrink: 1 },
  strip: { alignItems: 'center', gap: size(8) },
});
