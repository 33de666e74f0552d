/*
 * Draws the bar under a post: a strip that invites a comment, then like, save and comment buttons
 * with their counts. The state and the toggles come in through the props as PostMarks, so the bar
 * keeps none of its own. The strip and the comment button both call showCommonIpt, while the two
 * toggles go through quietly, which swallows their rejections.
 */
import MessageCircle from 'lucide-react-native/icons/message-circle';
import Star from 'lucide-react-native/icons/star';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { PostType } from '#/api/postCodes';
import { LikeIcon } from '#/features/community/LikeBurst';
import { LIKE_LINE } from '#/features/community/likeShapes';
import { size } from '#/platform/windowSize';
import { useInsets } from '#/ui/Screen';
import { SlowTouch } from '#/ui/SlowTouch';
import { Text } from '#/ui/Text';
import { day, space, touch } from '#/ui/tokens';
import { countFormat } from './counts';
import { Prompt } from './Prompt';
import type { PostMarks } from './useLikeAndFavorite';

/**
 * Everything from PostMarks is gathered into marks by the rest parameter of ActionBar.
 */
interface Props extends PostMarks {
  postType: number;
  commentCount?: number;
  showCommonIpt: () => Promise<void>;
}

/** A toggle that fails has told the user. */
const quietly = (toggle: () => Promise<void>) => () => void toggle().catch(() => {});

/** At the foot of the page: write, like, save. */
export function ActionBar({ postType, commentCount = 0, showCommonIpt, ...marks }: Props) {
  // Added to the bar's own padding, so the buttons stay clear of the system area at the foot of
  // the screen.
  const { bottom } = useInsets();

  return (
    <View role="toolbar" style={[styles.bar, { paddingBottom: size(4) + bottom }]}>
      <SlowTouch onPress={showCommonIpt} style={styles.strip}>
        <Prompt />
      </SlowTouch>
      <Item
        name="点赞"
        count={marks.likes}
        isOn={marks.isLike}
        disabled={marks.loadingLike}
        onPress={quietly(marks.toggleLike)}
      >
        <LikeIcon isLiked={marks.isLike} isTreeHole={postType === PostType.ANONYMOUS} />
      </Item>
      <Item
        name="收藏"
        count={marks.favorites}
        isOn={marks.isFavorite}
        disabled={marks.loadingFavorite}
        onPress={quietly(marks.toggleFavorite)}
      >
        <Star {...icon} {...(marks.isFavorite && { color: day.gold, fill: day.gold })} />
      </Item>
      <Item name="评论" count={commentCount} onPress={showCommonIpt}>
        <MessageCircle {...icon} />
      </Item>
    </View>
  );
}

/**
 * Without isOn the item is a plain button: aria-pressed stays undefined and the text keeps its
 * second tone. The comment item is used this way.
 */
interface ItemProps {
  name: string;
  count: number;
  isOn?: boolean;
  disabled?: boolean;
  onPress: () => unknown;
  children: ReactNode;
}

/**
 * The rest, disabled and onPress, goes straight to SlowTouch. With a count of 0 the name stands
 * under the icon instead of a number, while the label for screen readers carries both in either
 * case.
 */
const Item = ({ name, count, isOn, children, ...press }: ItemProps) => (
  <SlowTouch
    label={`${name} ${countFormat(count)}`}
    aria-pressed={isOn}
    style={styles.item}
    {...press}
  >
    {children}
    <Text size={11} tone={isOn ? 'text' : 'second'}>
      {count > 0 ? countFormat(count) : name}
    </Text>
  </SlowTouch>
);

/**
 * Shared by the star and the comment bubble. A saved post spreads its gold after this, so the
 * later color wins and a fill is added.
 */
const icon = { size: size(20), strokeWidth: LIKE_LINE, color: day.second };
const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    gap: size(4),
    paddingTop: size(6),
    paddingLeft: space.margin,
    paddingRight: size(8),
    borderTopWidth: 1,
    borderColor: day.line,
  },
  strip: { flex: 1, flexDirection: 'row', alignItems: 'center', marginRight: size(6) },
  item: { width: touch, height: touch, alignItems: 'center', justifyContent: 'center' },
});
