/*
 * Draws a rating as a row of half-star touch targets and keeps the chosen value in its own state.
 * A press stores the value first and then hands it to the parent, which never passes a rating back
 * in.
 */
import Star from 'lucide-react-native/icons/star';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { Touch } from '#/ui/Touch';
import { useTheme } from '#/ui/theme';
import { fade, touch } from '#/ui/tokens';

interface Props {
  maxStars?: number;
  /** With 1 the rating begins at five stars, otherwise at none. */
  evaluateType?: number;
  onRatingChange?: (rating: number) => void;
}

const STAR = size(28);

/** Stars to rate with, in halves. */
export function StarRating({ maxStars = 5, evaluateType, onRatingChange }: Props) {
  const theme = useTheme();
  const [rating, setRating] = useState(evaluateType === 1 ? 5 : 0);
  useEffect(() => {
    // `useState` reads its argument on the first render alone, so a type that turns to 1 later is
    // applied here. `onRatingChange` is not called for it.
    if (evaluateType === 1) setRating(5);
  }, [evaluateType]);

  function rate(value: number) {
    setRating(value);
    onRatingChange?.(value);
  }

  // For five stars these are ten values, 0.5 to 5: index 0 gives 0.5, index 9 gives 5.
  const halves = Array.from({ length: maxStars * 2 }, (_, index) => (index + 1) / 2);
  return (
    <View role="radiogroup" aria-label="评分" style={styles.row}>
      {halves.map((value) => {
        // A whole value is the right half of its star, so its icon moves left by half a width
        // behind the clipping window. At a rating of 3.5 the fourth star is gold on its left
        // alone.
        const isRight = Number.isInteger(value);
        return (
          <Touch
            key={value}
            role="radio"
            label={`${value}星`}
            aria-checked={value === rating}
            onPress={() => rate(value)}
            style={[styles.half, !isRight && styles.left]}
          >
            <View style={styles.window}>
              <View style={[styles.star, isRight && { left: -STAR / 2 }]}>
                <Star
                  size={STAR}
                  strokeWidth={0}
                  fill={value <= rating ? theme.gold : fade(theme.third, 0.3)}
                />
              </View>
            </View>
          </Touch>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'center' },
  // The gap between two stars belongs to the halves beside it: a finger needs more than it sees.
  half: { width: touch / 2, height: touch, justifyContent: 'center' },
  left: { alignItems: 'flex-end' },
  window: { width: STAR / 2, height: STAR, overflow: 'hidden' },
  star: { position: 'absolute', left: 0, width: STAR },
});
