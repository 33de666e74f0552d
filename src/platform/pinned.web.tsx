/*
 * Keeps a bar in view by CSS sticky positioning, so `usePinning` hands the listener back as it is
 * and `offset` stays undefined.
 */
import { ScrollView, StyleSheet, View, type ViewStyle } from 'react-native';
import type { PinnedProps, ScrollListener } from './pinned.types';

export const PinningScrollView = ScrollView;

export const usePinning = (onScroll: ScrollListener) => ({ offset: undefined, onScroll });

/**
 * The cast is needed because `ViewStyle` has no 'sticky'.
 */
const sticky = { position: 'sticky' } as unknown as ViewStyle;

/** The browser holds it: moved from scroll events it would tremble. */
export const Pinned = ({ top, stop, children }: PinnedProps<undefined>) => (
  <View pointerEvents="box-none" style={[StyleSheet.absoluteFill, { top }]}>
    <View style={[sticky, { top: stop }]}>{children}</View>
  </View>
);
