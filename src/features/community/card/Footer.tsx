/*
 * Draws the three controls for favourites, comments and likes, each an icon with its count. State
 * comes in through props and taps go out through the callbacks; the one thing started here is the
 * like animation. `Control` gives the three their common layout, label and pressed state.
 */
import MessageCircle from 'lucide-react-native/icons/message-circle';
import Star from 'lucide-react-native/icons/star';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { CommunityPost } from '#/api/posts';
import { formatNumber } from '#/lib/numbers';
import { size } from '#/platform/windowSize';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day, touch } from '#/ui/tokens';
import { LikeBurst, useLikeBurst } from '../LikeBurst';
import { LIKE_LINE } from '../likeShapes';

interface Props {
  /**
   * Counts may be absent, and `Control` then shows them as 0.
   */
  post: Partial<Pick<CommunityPost, 'favorites' | 'comments' | 'likes'>>;
  isFavorite: boolean;
  isLiked: boolean;
  isTreeHole?: boolean;
  /**
   * This and the next two callbacks are gathered into `on` by the rest pattern, so a further prop
   * that is not named there would end up in it too.
   */
  onFavoritePress: () => void;
  onCommentPress: () => void;
  onLikePress: () => void;
}

/** The last row of a card. It shows what it is given: the card changes that with the tap. */
export function Footer({ post, isFavorite, isLiked, isTreeHole, ...on }: Props) {
  const burst = useLikeBurst();

  function like() {
    // `isLiked` is still the state before the tap, so the burst plays when a like is given and not
    // when it is taken back. It starts at once, without waiting for the outcome of the request.
    if (!isLiked) burst.play();
    on.onLikePress();
  }

  return (
    <View style={styles.row}>
      <Control name="收藏" count={post.favorites} isOn={isFavorite} onPress={on.onFavoritePress}>
        <Star
          size={size(20)}
          strokeWidth={LIKE_LINE}
          color={isFavorite ? day.gold : day.second}
          fill={isFavorite ? day.gold : 'none'}
        />
      </Control>
      <Control name="评论" count={post.comments} onPress={on.onCommentPress}>
        <MessageCircle size={size(20)} strokeWidth={LIKE_LINE} color={day.second} />
      </Control>
      <Control name="点赞" count={post.likes} isOn={isLiked} onPress={like}>
        <LikeBurst burst={burst} isLiked={isLiked} isTreeHole={isTreeHole} />
      </Control>
    </View>
  );
}

interface ControlProps {
  name: string;
  count?: number | null;
  /**
   * Left out for comments, which are no toggle: `aria-pressed` is then undefined and no pressed
   * state is announced.
   */
  isOn?: boolean;
  onPress: () => void;
  children: ReactNode;
}

function Control({ name, count, isOn, onPress, children }: ControlProps) {
  // One text for the eye and for the label, so a screen reader hears the count as it is shown.
  const text = formatNumber(count ?? 0);
  return (
    <Touch label={`${name} ${text}`} aria-pressed={isOn} onPress={onPress} style={styles.control}>
      {children}
      <Text size={13} tone={isOn ? 'text' : 'second'}>
        {text}
      </Text>
    </Touch>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'space-between', marginTop: size(2) },
  /** Of one width, so that the icons of all cards stand in line whatever their counts. */
  control: {
    minWidth: size(64),
    height: touch,
    flexDirection: 'row',
    alignItems: 'center',
    gap: size(5),
  },
});
