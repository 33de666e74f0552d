/*
 * Draws one review: avatar, name and time, a score in five stars, then labels and comment as one
 * running text. Everything comes from the props, and `memo` skips a drawing while they are
 * shallowly equal, so a new `labelList` array draws again even with the same labels. A missing
 * score counts as 0, and a review with neither labels nor comment gets a fixed sentence instead.
 */
import Star from 'lucide-react-native/icons/star';
import StarHalf from 'lucide-react-native/icons/star-half';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { MemberAvatar } from '#/features/room/MemberAvatar';
import { formatDate, type Moment } from '#/lib/dates';
import { size } from '#/platform/windowSize';
import { Text } from '#/ui/Text';
import { day, fade } from '#/ui/tokens';
import { starFill } from './rules';

interface Props {
  avatar?: string | null;
  nickname?: string | null;
  time?: Moment;
  /** 0 to 5, with fractions. */
  star?: number | null;
  labelList?: string[] | null;
  comment?: string | null;
}

/** One review. */
export const TalentComment = memo(({ avatar, nickname, time, star, labelList, comment }: Props) => {
  // ['耐心', '专业'] becomes "#耐心 #专业 ", whose last space parts the labels from the comment. Null or
  // an empty list gives '', which lets the fixed sentence appear when there is no comment either.
  const labels = (labelList ?? []).map((label) => `#${label} `).join('');
  return (
    <View role="article" style={styles.review}>
      <View style={styles.header}>
        <MemberAvatar avatar={avatar} size={40} />
        <View style={styles.who}>
          <Text bold numberOfLines={1} style={styles.name}>
            {nickname}
          </Text>
          <Text size={12} tone="third">
            {formatDate(time, 'yyyy.MM.dd HH:mm')}
          </Text>
        </View>
        <Stars score={star ?? 0} />
      </View>
      {labels || comment ? (
        <Text>
          <Text style={styles.labels}>{labels}</Text>
          {comment}
        </Text>
      ) : (
        <Text tone="third">此用户没有发表评价</Text>
      )}
    </View>
  );
});

const STAR = size(16);
const grey = fade(day.third, 0.3);

/**
 * A half star is a gold half laid over a whole grey one. A score of 3.41 fills the places 1, 1, 1,
 * 0.5, 0, while 3.4 leaves the fourth grey, as a half needs more than 0.4. The label keeps the
 * score unrounded.
 */
const Stars = ({ score }: { score: number }) => (
  <View role="img" aria-label={`${score}星`} style={styles.stars}>
    {[1, 2, 3, 4, 5].map((place) => {
      const fill = starFill(score, place);
      return (
        <View key={place}>
          <Star size={STAR} strokeWidth={0} fill={fill === 1 ? day.gold : grey} />
          {fill === 0.5 && (
            <View style={StyleSheet.absoluteFill}>
              <StarHalf size={STAR} strokeWidth={0} fill={day.gold} />
            </View>
          )}
        </View>
      );
    })}
  </View>
);

const styles = StyleSheet.create({
  review: { marginBottom: size(32), gap: size(8) },
  header: { flexDirection: 'row', alignItems: 'center', gap: size(10) },
  who: { flex: 1 },
  name: { width: size(160) },
  stars: { flexDirection: 'row', gap: 1 },
  labels: { color: '#43318F' },
});
