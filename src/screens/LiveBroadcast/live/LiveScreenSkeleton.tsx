/*
 * Draws six placeholder cards that wrap into rows, each with bars and squares where a card has its
 * texts and pictures. It keeps no state; whoever renders it decides when it goes.
 */
import { StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { space } from '#/ui/tokens';
import { BACKGROUND } from '../look';
import { Block, Blocks, SkeletonCard } from '../Skeleton';

/** Lies over the grid until its first page has come. */
export const LiveScreenSkeleton = () => (
  <View role="progressbar" aria-label="加载中" style={styles.grid}>
    {Array.from({ length: 6 }, (_, index) => (
      <SkeletonCard key={index} width={165} height={198} ms={1300}>
        <Block width={48} />
        <Block width={141} />
        <Blocks>
          <Block width={40} />
          <Block width={40} />
          <Block width={40} />
        </Blocks>
        <Block width={40} />
        <Blocks spread>
          <Block width={48} height={48} />
          <Block width={48} height={48} />
        </Blocks>
      </SkeletonCard>
    ))}
  </View>
);

/**
 * Fills its parent with an opaque ground, because the real list is mounted and loading underneath.
 * Cards that do not fit are cut off rather than making the page longer.
 */
const styles = StyleSheet.create({
  grid: {
    position: 'absolute',
    inset: 0,
    paddingTop: size(4),
    paddingHorizontal: space.margin,
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    alignContent: 'flex-start',
    rowGap: size(15),
    overflow: 'hidden',
    backgroundColor: BACKGROUND,
  },
});
