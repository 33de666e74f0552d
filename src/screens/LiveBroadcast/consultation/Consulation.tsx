/*
 * Draws three placeholder cards from the shared skeleton pieces. Those scale their own widths and
 * heights, so plain design lengths are passed to them.
 */
import { StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { space } from '#/ui/tokens';
import { Block, Blocks, SkeletonCard } from '../Skeleton';

/** Stands in for the counsellors' cards until the first query has ended. */
export const Consulation = () => (
  <View role="progressbar" aria-label="加载中" style={styles.column}>
    {Array.from({ length: 3 }, (_, index) => (
      <SkeletonCard key={index} width={343} height={176} ms={2300}>
        <Blocks>
          <Block width={96} height={96} radius={28} />
          <View style={styles.about}>
            <Block width={96} height={20} />
            <Blocks>
              <Block width={40} />
              <Block width={40} />
              <Block width={40} />
            </Blocks>
            <Block width={160} height={12} />
            <Block width={200} height={12} />
          </View>
        </Blocks>
        <Blocks spread>
          <Block width={80} />
          <Blocks>
            <Block width={56} height={32} />
            <Block width={84} height={32} />
          </Blocks>
        </Blocks>
      </SkeletonCard>
    ))}
  </View>
);

/**
 * Styles are not scaled by the pieces, hence size here. Inside a card there are 343 - 2 × 12 = 319
 * design units of width, and the first row needs 96 + 10 + 200 = 306, so a wider line of text
 * would soon be cut off.
 */
const styles = StyleSheet.create({
  column: { paddingTop: size(4), paddingHorizontal: space.margin, gap: space.gap },
  about: { gap: size(10) },
});
