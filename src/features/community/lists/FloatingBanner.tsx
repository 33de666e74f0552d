import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import { space } from '#/ui/tokens';
import { PostStateBar } from '../PostStateBar';

interface Props {
  /** As `usePostTracking` gives it. */
  banner?: ComponentProps<typeof PostStateBar>;
  top: number;
}

/** Lays the banner of a released post over a list. */
export const FloatingBanner = ({ banner, top }: Props) =>
  banner && (
    <View pointerEvents="box-none" style={[styles.place, { top }]}>
      <PostStateBar {...banner} />
    </View>
  );

const styles = StyleSheet.create({
  place: { position: 'absolute', left: space.margin, right: space.margin },
});
