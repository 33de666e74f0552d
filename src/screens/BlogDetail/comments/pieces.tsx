/*
 * Holds the parts from which a comment row is put together. Avatar and name share one link to the
 * writer, which is cut off in anonymous posts and for a missing user. The others draw text,
 * picture, time and the author's like, and text or picture vanish when there is nothing to show.
 */
import { type ReactNode, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { PostType, UserType } from '#/api/postCodes';
import type { CommunityUser } from '#/api/posts';
import { Avatar } from '#/features/community/card/Avatar';
import { PostPicture } from '#/features/community/PostPicture';
import { ImageUtils } from '#/features/viewer/imageUtils';
import { headOf } from '#/lib/messages';
import { size } from '#/platform/windowSize';
import { goToIndex } from '#/shell/userPages';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day } from '#/ui/tokens';
import { Tag } from '../Tag';

interface Writer {
  user?: CommunityUser | null;
  postType: number;
}

/** Leads to the writer's page, never into their live room. In the tree hole it swallows the tap. */
function WriterLink({ user, postType, children }: Writer & { children: ReactNode }) {
  // The empty handler still claims the tap. Without it, a tap on the name would fall through to
  // the row around it and start a reply. The negative tabIndex keeps this dead link out of the
  // keyboard's order.
  if (!user || postType === PostType.ANONYMOUS)
    return (
      <Pressable onPress={() => {}} tabIndex={-1} style={styles.shrinks}>
        {children}
      </Pressable>
    );
  return (
    <Touch
      label={user.nickname ?? ''}
      onPress={() => goToIndex({ ...user, liveStatus: undefined })}
      hitSlop={8}
      style={styles.shrinks}
    >
      {children}
    </Touch>
  );
}

export const UserAvatar = ({ imgSize, ...writer }: Writer & { imgSize: number }) => (
  <WriterLink {...writer}>
    <Avatar side={imgSize} url={writer.user?.avatar} aiUser={writer.user?.aiUser} />
  </WriterLink>
);

export function AuthorName({ tag, ...writer }: Writer & { tag: string }) {
  const { user, postType } = writer;
  // In an anonymous post the mark is withheld, as it would tell something about the writer.
  // Elsewhere a counsellor gets a Tag even when the tag text is empty.
  const isCounsellor = postType !== PostType.ANONYMOUS && user?.userType === UserType.CONSULTANT;
  return (
    <View style={styles.line}>
      <WriterLink {...writer}>
        <Text size={13} tone="second" numberOfLines={1}>
          {user?.nickname}
        </Text>
      </WriterLink>
      {(tag !== '' || isCounsellor) && <Tag tag={tag} />}
    </View>
  );
}

/**
 * The greatest length that is shown whole: 110 UTF-16 units stay as they are, 111 are cut and get
 * the button to unfold.
 */
const FOLDED = 110;

export function CommentContent(props: { content: string; replyName?: string | null }) {
  const { content, replyName } = props;
  const [isFolded, setFolded] = useState(true);
  // An empty text with a replyName is still drawn, so a reply that is only a picture says whom it
  // answers.
  if (!content && !replyName) return null;
  const isLong = content.length > FOLDED;
  // The name and the fold button are nested in the same Text, which lets them flow and wrap with
  // the words.
  return (
    <Text style={styles.content}>
      {replyName ? <Text tone="second">{`回复 ${replyName}:\u00A0`}</Text> : null}
      {isLong && isFolded ? `${headOf(content, FOLDED)}...` : content}
      {isLong && (
        <Text role="button" tone="action" onPress={() => setFolded(!isFolded)}>
          {isFolded ? ' 展开' : ' 收起'}
        </Text>
      )}
    </Text>
  );
}

/**
 * A missing or empty address draws nothing. The viewer opens with this one picture, not with those
 * of other comments.
 */
export const ReplyImg = ({ img }: { img?: string | null }) =>
  img ? (
    <PostPicture
      uri={img}
      isCaptured
      label="评论图片"
      onPress={() => ImageUtils.bigImage({ images: [img], initialIndex: 0 })}
      style={styles.picture}
    />
  ) : null;

/**
 * The time is printed just as it came. The word beside it has no handler of its own: a tap on it
 * reaches the row, and that starts the reply.
 */
export const TimeDesc = ({ timestamp }: { timestamp?: string | null }) => (
  <View style={styles.line}>
    <Text size={12} tone="third">
      {timestamp}
    </Text>
    <Text size={12} tone="second">
      回复
    </Text>
  </View>
);

export const AuthorLikeTag = () => (
  <View style={styles.liked}>
    <Text size={11} tone="second">
      作者赞过
    </Text>
  </View>
);

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: size(8) },
  shrinks: { flexShrink: 1 },
  content: { lineHeight: size(22) },
  picture: { width: size(88), marginVertical: size(2) },
  liked: {
    alignSelf: 'flex-start',
    paddingHorizontal: size(6),
    paddingVertical: size(1),
    borderRadius: size(4),
    backgroundColor: day.raised,
  },
});
