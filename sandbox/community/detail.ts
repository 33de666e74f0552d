/*
 * Builds the answer for a post's own page as one viewer sees it. `detailOf` first asks `writerOf`
 * who the author is to this viewer, and both the shown user and the label are made from that
 * result. The viewer's vote is found by their own id in the options' voter lists.
 */
import { InquiryType, UserType, VoteState } from '#/api/postCodes';
import type { CommunityUser, PostDetail, PostVote } from '#/api/posts';
import type { Person, State } from '../server/state';
import { isAliased, type Post, userOf, type Vote, writerOf } from '../world/posts';
import { bodyOf, countersOf, timeText } from './views';

const toolLabels: Record<number, [text: string, icon: string]> = {
  [InquiryType.TAROT]: ['我也抽一组卡牌', '卡牌'],
  [InquiryType.ASTROLABE]: ['看看我的星图', '星图'],
  [InquiryType.COMBIN]: ['看看我们的缘分', '缘分'],
  [InquiryType.BIRTH]: ['看看我的生辰', '生辰'],
};

/** Goes by the author as they appear: a counsellor in the tree hole is none. */
function labelOf({ consultType }: Post, { userType, nickname }: CommunityUser) {
  if (userType === UserType.CONSULTANT)
    return {
      consultType: InquiryType.CONSULTANT,
      consultName: `向${nickname}提问`,
      consultPic: '',
    };
  const label = toolLabels[consultType];
  // Catches a post without a tool and any type that `toolLabels` lacks; no name or picture is sent
  // then.
  if (!label) return { consultType: InquiryType.DEFAULT };
  return { consultType, consultName: label[0], consultPic: `/pictures/tool/${label[1]}.svg` };
}

/**
 * Undefined until the viewer has voted, which `voteOf` turns into -1 and NOT_VOTED.
 */
export const choiceOf = ({ options }: Vote, { userId }: Person) =>
  options.find(({ voters }) => voters.includes(userId));

/**
 * An option's count adds the voters known by id to the bare number of others: 120 others and 2
 * listed voters show as 122.
 */
function voteOf(viewer: Person, { postId, vote }: Post): PostVote | null {
  if (!vote) return null;
  const choice = choiceOf(vote, viewer);
  return {
    voteId: postId,
    title: vote.title,
    options: vote.options.map(({ optionId, desc, voters, otherVotes }) => ({
      optionId,
      desc,
      num: otherVotes + voters.length,
    })),
    selectedOptionId: choice?.optionId ?? -1,
    voteState: choice ? VoteState.VOTED : VoteState.NOT_VOTED,
  };
}

/** A post that the viewer may see, for its own page. */
export function detailOf(state: State, viewer: Person, post: Post): PostDetail {
  const user = writerOf(state, viewer, post);
  return {
    // By this id the page knows a post as the reader's own.
    user: isAliased(post, viewer.userId) ? { ...user, userId: viewer.userId } : user,
    live: { liveStatus: user.liveStatus },
    loginUser: userOf(state, viewer, viewer.userId),
    post: {
      postType: post.type,
      ...bodyOf(state, post),
      ...labelOf(post, user),
      time: timeText(post.createdAt),
      isDelete: false,
    },
    vote: voteOf(viewer, post),
    interactionStatus: countersOf(state, viewer, post),
  };
}
