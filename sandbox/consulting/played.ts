/*
 * Stands in for counsellors and customers whose phones are not connected. Each beat notes who is
 * online, then goes through the questions: a played customer's question may get a reaction, an
 * untaken one a counsellor, and a taken one a start and later an answer. The class itself
 * remembers when people were last seen; progress lives on the questions, chiefly in playedSince,
 * so beat has to be called again and again to move them on.
 */
import { grab } from '../matching/searches';
import { waitsOf } from '../matching/waits';
import { attempt } from '../rooms/played/actor';
import { peopleOnline } from '../server/line';
import type { Person, State } from '../server/state';
import { subjectOf } from '../talks/subjects';
import { areBlocked } from '../world/blocking';
import { who } from '../world/people';
import {
  ConsultType,
  consultTypeName,
  isUnderWay,
  isWaiting,
  placesOf,
  type Question,
  QuestionStatus,
  QuestionType,
  questionById,
} from '../world/questions';
import { addItem, draftIn, isAskerGone, startAnswer, submitAnswer } from './answering';
import { followUp } from './asking';
import { composeAnswer, composeReply } from './composing';
import { storeEvaluation } from './outcomes';

/** In seconds. A phone that only reloads is back before its owner is played. */
const ABSENCE = 20;
/** A played customer reacts to a fresh answer only, not to those of the seed. */
const FRESH = 600;

/**
 * A missing time counts as 0, the epoch, so a person absent from lastSeen is away at once.
 */
const secondsSince = (time = 0) => (Date.now() - time) / 1000;

/** Writes and submits what is due, through the same steps as a counsellor's phone. */
export function playAnswer(state: State, question: Question) {
  const counsellor = state.byId(question.counsellorId)!;
  startAnswer(state, question);
  const asked = question.status === QuestionStatus.FOLLOWED_UP && question.followUps.at(-1);
  const items = asked
    ? composeReply(
        question,
        asked.content,
        counsellor,
        questionById(state, question.parentId)?.answer,
      )
    : composeAnswer(question, state.byId(question.askerId)!, counsellor);
  for (const item of items) addItem(state, question, item);
  question.step = 6;
  submitAnswer(state, question);
}

/** The counsellors and customers of written questions whose phones are not connected. */
export class PlayedWriters {
  private readonly lastSeen = new Map<string, number>();

  constructor(private readonly state: State) {}

  beat() {
    const { state } = this;
    const online = peopleOnline(state);
    // Noted even while playing is switched off, so that turning it on does not treat people who
    // were just here as long gone.
    for (const { userId } of online) this.lastSeen.set(userId, Date.now());
    if (!state.world.played) return;

    // Inside beat this local grab, a number of seconds, hides the imported function of the same
    // name. While a counsellor is online, open questions wait for grabBehindReal instead.
    const { grab, grabBehindReal } = waitsOf(state);
    const grabWait = online.some(({ userType }) => userType === 2) ? grabBehindReal : grab;
    for (const question of state.world.questions) {
      // A question marked isPlayed gets reactions only; it is neither taken nor answered here.
      if (question.isPlayed) this.react(question);
      else if (!isUnderWay(question) || isAskerGone(state, question)) continue;
      else if (question.counsellorId) this.write(question);
      else if (secondsSince(question.payTime) >= grabWait) this.take(question);
    }
  }

  private isAway = (userId: string) => secondsSince(this.lastSeen.get(userId)) > ABSENCE;

  private take(question: Question) {
    if (question.questionType !== QuestionType.UNDIRECTED || !isWaiting(question)) return;
    const { state } = this;
    const asker = state.byId(question.askerId)!;
    const taken = placesOf(state, question).map(({ counsellorId }) => counsellorId);
    const skill =
      question.consultType === ConsultType.COUNSELLING ? '倾听' : consultTypeName(question);
    // Those whom people log in as come last, so that their orders stay their own doing.
    const rank = ({ account, presented }: Person) =>
      account < who.host ? 2 : Number(!presented.skills.includes(skill));
    // Ranks are 0 with the skill, 1 without it and 2 for accounts below who.host. The sort is
    // stable, so equal ranks keep the order of state.people, and filter has already made a new
    // array, which leaves that list untouched.
    const [counsellor] = state.people
      .filter((one) => one.userType === 2 && !taken.includes(one.userId))
      .filter((one) => this.isAway(one.userId) && !areBlocked(one, asker))
      .sort((one, other) => rank(one) - rank(other));
    if (!counsellor) return;
    grab(state, counsellor, question.questionId);
    question.playedSince = Date.now();
    startAnswer(state, question);
  }

  private write(question: Question) {
    const { state } = this;
    const { status, questionType, counsellorId, playedSince, followUps } = question;
    const isSpoken = questionType === QuestionType.LIVE && status !== QuestionStatus.FOLLOWED_UP;
    // Any draft, or an ANSWERING status without playedSince, shows that a person has begun, and
    // their work is left to them.
    const wasBegunByHand =
      draftIn(question)?.length || (status === QuestionStatus.ANSWERING && !playedSince);
    if (isSpoken || wasBegunByHand || !this.isAway(counsellorId!)) return;

    const { playedStart, playedWriting } = waitsOf(state);
    const since = followUps.at(-1)?.askedAt ?? question.grabbedAt ?? question.payTime;
    if (playedSince) {
      if (secondsSince(playedSince) >= playedWriting) playAnswer(state, question);
    } else if (secondsSince(since) >= playedStart) {
      question.playedSince = Date.now();
      startAnswer(state, question);
    }
  }

  private react(question: Question) {
    const { state } = this;
    const { status, answer, answeredAt, evaluation, askerId, questionId, content } = question;
    if (status !== QuestionStatus.DELIVERED || evaluation || answer.length === 0) return;
    const age = secondsSince(answeredAt);
    // Seed 503 was paid 0.6 hours ago and answered 0.3 hours later, so its age starts at 1080
    // seconds, past the 600 of FRESH.
    if (age < waitsOf(state).playedReaction || age > FRESH || !this.isAway(askerId)) return;

    // Stored before the follow-up is attempted: the evaluation check above then stops later beats,
    // so one answer gets one try.
    storeEvaluation(state, question, {
      rating: 5,
      comments: '说得很细，建议也实在，心里有底了。',
      tags: ['分析透彻', '建议实用'],
      isAnonymous: false,
    });
    const wish = {
      parentQuestionId: questionId,
      content: `谢谢老师。还想问问，${subjectOf(content).questions[2]}`,
    };
    attempt(() => followUp(state, state.byId(askerId)!, wish, 0));
  }
}
