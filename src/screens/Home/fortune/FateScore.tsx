/*
 * Draws a score out of 100, its part scores as small bars, and up to two round pictures with a
 * describing text. The whole index may be absent: then a dimmed "--" stands for the score, while
 * the bars, pictures and text stay empty. FateScore hands the part scores on to LuckScore, and
 * both take their colours from useDrawerColors. Of the pictures, the first two entries are taken
 * before empty ones are dropped, so an empty first entry leaves one picture and does not move the
 * third one up.
 */
import { StyleSheet, View } from 'react-native';
import type { FateIndex } from '#/api/luck';
import { Picture } from '#/platform/picture';
import { size } from '#/platform/windowSize';
import { Text } from '#/ui/Text';
import { useDrawerColors } from './colors';

/** The part of the fortune that peeks out above the feed. */
export function FateScore({ index }: { index?: FateIndex }) {
  const colors = useDrawerColors();
  // The loose comparison catches both undefined and null but lets 0 through, so a score of 0 is
  // shown as a number and not as "--".
  const isKnown = index?.score != null;
  return (
    <View style={styles.header}>
      <View>
        <View style={styles.total}>
          <Text
            size={48}
            number
            testID="fortune-score"
            tone={colors.night ? 'gold' : 'text'}
            style={[styles.score, !isKnown && { color: colors.dimmed }]}
          >
            {isKnown ? index.score : '--'}
          </Text>
          <Text number style={{ color: colors.dimmed }}>
            /100
          </Text>
        </View>
        <LuckScore scoreInfos={index?.scoreInfos} />
      </View>
      <View style={styles.signs}>
        <View style={styles.pictures}>
          {index?.signPic
            ?.slice(0, 2)
            .filter(Boolean)
            .map((uri, place) => (
              <View key={place} style={styles.picture}>
                <Picture uri={uri} />
              </View>
            ))}
        </View>
        <Text size={12} center numberOfLines={2} style={{ color: colors.body }}>
          {index?.signDescribe}
        </Text>
      </View>
    </View>
  );
}

/**
 * Each score is used directly as a percentage of the track's width: 75 fills 39 of the 52 units.
 * The titles serve as keys, so they have to differ within one list.
 */
function LuckScore({ scoreInfos }: Pick<FateIndex, 'scoreInfos'>) {
  const colors = useDrawerColors();
  return (
    <View style={styles.parts}>
      {scoreInfos?.map(({ title, score }) => (
        <View key={title}>
          <View style={styles.total}>
            <Text size={12} style={{ color: colors.body }}>
              {title}
            </Text>
            <Text size={15} number>
              {score}
            </Text>
          </View>
          <View style={[styles.bar, { backgroundColor: colors.track }]}>
            <View style={[styles.filled, { width: `${score}%` }]} />
          </View>
        </View>
      ))}
    </View>
  );
}

/**
 * The header has a fixed height, so what lies below it does not move when the score or the
 * pictures arrive.
 */
const styles = StyleSheet.create({
  header: { height: size(96), flexDirection: 'row', justifyContent: 'space-between' },
  total: { flexDirection: 'row', alignItems: 'baseline', gap: size(4) },
  score: { lineHeight: size(54) },
  parts: { flexDirection: 'row', gap: size(16) },
  bar: {
    width: size(52),
    height: size(3),
    marginTop: size(3),
    borderRadius: size(2),
    overflow: 'hidden',
  },
  filled: { height: '100%', borderRadius: size(2), backgroundColor: '#9854FD' },
  signs: { flexShrink: 1, alignItems: 'center', gap: size(6), paddingTop: size(16) },
  pictures: { flexDirection: 'row', gap: size(8) },
  picture: {
    width: size(32),
    height: size(32),
    borderRadius: size(16),
    boxShadow: '0 0 0 1px rgba(118, 66, 235, 0.3), 0 2px 8px rgba(118, 66, 235, 0.2)',
  },
});
