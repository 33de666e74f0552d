/*
 * Holds the optional blocks of a card's body: pictures, a vote, who may see the post, and the
 * newest comment. They keep no state and hand taps to the callbacks they are given. `Pictures` and
 * `Vote` cut their lists to `SHOWN` and return null when there is nothing to draw, so the caller
 * may render them without testing the lists first.
 */
import { Image } from 'expo-image';
import ChartBar from 'lucide-react-native/icons/chart-no-axes-column';
import Globe from 'lucide-react-native/icons/globe';
import ImageIcon from 'lucide-react-native/icons/image';
import Lock from 'lucide-react-native/icons/lock';
import Users from 'lucide-react-native/icons/users';
import { StyleSheet, View } from 'react-native';
import { defaultAvatar } from '#/api/constants';
import { VisibilityState } from '#/api/postCodes';
import type { CommentPreview, VotePreview } from '#/api/posts';
import { ossImgSuffix } from '#/lib/pictures';
import { size } from '#/platform/windowSize';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day, fade, night } from '#/ui/tokens';
import { PostPicture } from '../PostPicture';
import { visibilityText } from '../records';

/** Of pictures, and of a vote's options. */
const SHOWN = 3;

interface PicturesProps {
  addresses: string[];
  /**
   * Gets the place in the full `addresses`, not a count of the pictures that are drawn.
   */
  onPress: (place: number) => void;
  /** On the picture that says how many more there are. */
  onMorePress: () => void;
}

export function Pictures({ addresses, onPress, onMorePress }: PicturesProps) {
  const shown = addresses.slice(0, SHOWN);
  // True for an empty list as well as for one whose first three addresses are all empty.
  if (!shown.some(Boolean)) return null;
  // Zero or negative when everything fits. With 5 addresses it is 2: the third picture is drawn
  // and covered with "+2", which does not count that picture itself.
  const more = addresses.length - SHOWN;
  return (
    <View style={styles.pictures}>
      {shown.map((address, place) => {
        // Skipped here rather than filtered out beforehand, so that places stay right: for `['',
        // 'a']` the one picture drawn has place 1, is called 图片2 and opens the viewer at index 1.
        if (!address) return null;
        const isLast = place === SHOWN - 1;
        const tellsMore = isLast && more > 0;
        // The place serves as key because two addresses may be equal. A picture under the "+" mark
        // calls `onMorePress`; the others open at their own place.
        return (
          <PostPicture
            key={place}
            uri={address + ossImgSuffix}
            label={tellsMore ? `还有${more}张图片` : `图片${place + 1}`}
            onPress={tellsMore ? onMorePress : () => onPress(place)}
            style={[styles.picture, !isLast && styles.gap]}
          >
            {tellsMore && (
              <View style={styles.more}>
                <Text size={20} bold tone="onAction">{`+${more}`}</Text>
              </View>
            )}
          </PostPicture>
        );
      })}
    </View>
  );
}

export function Vote({ vote, onPress }: { vote: VotePreview; onPress: () => void }) {
  // A vote without options is not drawn at all, even if it has a title.
  const options = vote.options ?? [];
  if (!options.length) return null;
  // No vote is cast from here: options and the link below them share one `onPress`. The link
  // appears from the fourth option on.
  return (
    <View style={styles.vote}>
      <View style={styles.line}>
        <ChartBar size={size(15)} color={day.action} strokeWidth={2.6} />
        <Text bold style={styles.fill}>
          {vote.title}
        </Text>
      </View>
      {options.slice(0, SHOWN).map(({ optionId, desc }) => (
        <Touch key={optionId} onPress={onPress} style={styles.option}>
          <Text size={13} numberOfLines={1}>
            {desc}
          </Text>
        </Touch>
      ))}
      {options.length > SHOWN && (
        <Touch onPress={onPress} hitSlop={size(10)}>
          <Text size={12} tone="second" center>
            查看全部选项 ›
          </Text>
        </Touch>
      )}
    </View>
  );
}

/**
 * Has just the two cases that differ from the lock. A new visibility needs an entry here, or it
 * will be shown as locked.
 */
const visibilityIcons: Record<number, typeof Lock> = {
  [VisibilityState.PUBLIC]: Globe,
  [VisibilityState.FANS_ONLY]: Users,
};

export function SeeRange({ visibility }: { visibility?: number | null }) {
  // A missing value is looked up as 0, and what the table does not know gets the lock. The text
  // below is made from the raw value instead, by `visibilityText`.
  const Icon = visibilityIcons[visibility ?? 0] ?? Lock;
  return (
    <View style={styles.line}>
      <Icon size={size(13)} color={day.third} />
      <Text size={12} tone="third">
        {visibilityText(visibility)}
      </Text>
    </View>
  );
}

export const NewestComment = ({
  comment,
  onPress,
}: {
  /**
   * `avatar` may be empty, which gives the default picture; without a name just the colon is left
   * before the content. The picture itself is not loaded here, a mark in the text tells of it.
   */
  comment: CommentPreview;
  onPress: () => void;
}) => (
  <Touch onPress={onPress} style={styles.comment}>
    <Image source={comment.avatar || defaultAvatar} cachePolicy="memory-disk" style={styles.face} />
    <Text size={13} numberOfLines={2} style={styles.fill}>
      <Text tone="second">{`${comment.name ?? ''}：`}</Text>
      {comment.content}
      {comment.picture ? (
        <Text tone="action">
          {' '}
          <View style={styles.mark}>
            <ImageIcon size={size(16)} color={day.action} strokeWidth={1.6} />
          </View>
          {' 查看图片'}
        </Text>
      ) : null}
    </Text>
  </Touch>
);

/**
 * Widths in the picture row add up to its full width: 3 × 32% and 2 gaps of 2% are 100%. A change
 * to `SHOWN` needs new percentages here.
 */
const styles = StyleSheet.create({
  fill: { flex: 1 },
  line: { flexDirection: 'row', alignItems: 'center', gap: size(4) },
  pictures: { flexDirection: 'row' },
  picture: { width: '32%', borderRadius: size(8) },
  gap: { marginRight: '2%' },
  more: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: fade(night.page, 0.5),
  },
  vote: { padding: size(12), gap: size(8), borderRadius: size(8), backgroundColor: day.raised },
  option: {
    height: size(36),
    paddingHorizontal: size(12),
    borderRadius: size(8),
    justifyContent: 'center',
    backgroundColor: day.card,
  },
  comment: {
    flexDirection: 'row',
    gap: size(6),
    paddingHorizontal: size(10),
    paddingVertical: size(8),
    borderRadius: size(8),
    backgroundColor: day.raised,
  },
  face: { width: size(16), height: size(16), borderRadius: size(8), marginTop: size(2) },
  mark: { width: size(16), height: size(13) },
});
