/*
 * Builds the turns of a question, once as its counsellor sees them and once as its asker does.
 * Both put the answer first and then each follow-up with its reply, sharing answerTurn and
 * followUpTurn. The counsellor's side includes drafts and marks their pieces as deletable. The
 * asker's side shows written pieces only once answeredAt is set, and otherwise a turn with a
 * notice alone, or none.
 */
import type { AnswerAuthor, AnswerItem, AnswerTurn } from '#/api/questionRecords';
import { openLiveOf } from '../rooms/records';
import { roomOf } from '../rooms/room';
import type { Person, State } from '../server/state';
import { minuteOf } from '../world/ledger';
import { imAccount } from '../world/login';
import {
  type FollowUp,
  isAnswered,
  type Piece,
  type Question,
  QuestionStatus,
  questionById,
} from '../world/questions';

/** 0 not live, 1 live, 2 in a link. */
export function microStatusOf(state: State, { userId }: Person) {
  const live = openLiveOf(state, userId);
  if (!live) return 0;
  return roomOf(state, live).guest ? 2 : 1;
}

/** Here 1 stands for a counsellor and 2 for anybody else, unlike in a login. */
const authorOf = (state: State, person: Person): AnswerAuthor => ({
  userId: person.userId,
  yxUserId: imAccount(person),
  nickname: person.nickname,
  avatar: person.avatar,
  userType: person.userType === 2 ? 1 : 2,
  microStatus: microStatusOf(state, person),
});

const text = (content: string): AnswerItem => ({ contentType: 'text', data: { content } });

/**
 * Each item travels as a JSON string. Only drafts are passed with canDelete set to true.
 */
const details = (pieces: Piece[], canDelete = false) =>
  pieces.map(({ id, item }) => ({ id, canDelete, content: JSON.stringify(item) }));

/** A question that no counsellor took is spoken for by the customer service. */
function answerTurn(
  state: State,
  { counsellorId }: Question,
  pieces: Piece[],
  notice: string,
  canDelete = false,
): AnswerTurn {
  // At least one person of userType 3 has to exist, as the assertion relies on it.
  const author = state.byId(counsellorId) ?? state.people.findLast((one) => one.userType === 3)!;
  const userInfo = authorOf(state, author);
  return { userInfo, answerType: 'answer', notice, details: details(pieces, canDelete) };
}

const followUpTurn = (state: State, { askerId }: Question, followUp: FollowUp): AnswerTurn => ({
  userInfo: authorOf(state, state.byId(askerId)!),
  answerType: 'question',
  notice: `${minuteOf(followUp.askedAt)} 追问`,
  details: details([{ id: followUp.id, item: text(followUp.content) }]),
});

const answeredNotice = (time?: number) => (time ? `${minuteOf(time)} 解答` : '未提交');

/** Step by step, whatever order they were written in. */
const inSteps = (pieces: Piece[]) =>
  pieces.toSorted((one, other) => (one.item.data.type ?? 0) - (other.item.data.type ?? 0));

/**
 * Nothing was written, yet the question counts as answered or has follow-ups, which leaves an
 * answer given by voice. A question with a parentId does not count as spoken.
 */
const wasSpoken = (question: Question) =>
  question.answer.length === 0 &&
  !question.parentId &&
  (isAnswered(question) || question.followUps.length > 0);

const spokenNote = '这个问题已在直播间通过语音解答完成，解答的内容没有文字记录。';

function firstTurnForCounsellor(state: State, question: Question): AnswerTurn[] {
  const parent = questionById(state, question.parentId);
  // A question with a parent shows the parent's answer first, so the counsellor has it in view.
  // Whether those pieces can be deleted then depends on the parent's status.
  if (parent) return firstTurnForCounsellor(state, parent);
  const pieces = wasSpoken(question)
    ? [{ id: question.undirectedId, item: text(spokenNote) }]
    : question.answer;
  const isDraft = question.status === QuestionStatus.ANSWERING;
  if (pieces.length === 0) return [];
  return [answerTurn(state, question, pieces, answeredNotice(question.answeredAt), isDraft)];
}

/** The six steps always come first: the answering page counts that turn alone. */
export const turnsForCounsellor = (state: State, question: Question) => [
  ...firstTurnForCounsellor(state, question),
  ...question.followUps.flatMap((followUp) => {
    const { reply, answeredAt } = followUp;
    // Pieces of a reply can be deleted only until it is submitted, which sets answeredAt.
    const isDraft = !answeredAt && question.status === QuestionStatus.FOLLOWED_UP;
    const replied = answerTurn(state, question, reply, answeredNotice(answeredAt), isDraft);
    return [followUpTurn(state, question, followUp), ...(reply.length > 0 ? [replied] : [])];
  }),
];

function firstTurnForAsker(state: State, question: Question): AnswerTurn[] {
  const { status, answer, answeredAt, counsellorId, parentId } = question;
  const empty = (notice: string) => [answerTurn(state, question, [], notice)];
  // Unlike on the counsellor's side, the parent's answer is not repeated here; only the follow-ups
  // are shown.
  if (parentId) return [];
  // Tested before answeredAt, since a delivered spoken answer has that time too and would give a
  // turn with no items and a plain notice.
  if (wasSpoken(question)) return empty('已在直播间语音解答');
  // Tested before the status, so a question cancelled after its answer, as when a follow-up got no
  // reply, still shows what was written.
  if (answeredAt) return [answerTurn(state, question, inSteps(answer), answeredNotice(answeredAt))];
  if (status === QuestionStatus.CANCELLED)
    return empty(counsellorId ? '未能及时解答' : '24小时内无人解答，璐米币已退还');
  return status === QuestionStatus.ANSWERING ? empty('正在为你解答，请稍候') : [];
}

/** Nothing that has not been submitted. A turn without items tells who is to answer. */
export const turnsForAsker = (state: State, question: Question) => [
  ...firstTurnForAsker(state, question),
  ...question.followUps.flatMap((followUp) => {
    const { reply, answeredAt } = followUp;
    const waiting =
      question.status === QuestionStatus.CANCELLED ? '未能及时回复' : '已收到追问，将尽快回复';
    return [
      followUpTurn(state, question, followUp),
      answeredAt
        ? answerTurn(state, question, reply, answeredNotice(answeredAt))
        : answerTurn(state, question, [], waiting),
    ];
  }),
];
