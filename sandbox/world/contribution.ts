/*
 * Gathers what a counsellor has earned from links, answered questions and text packs, and adds it
 * up in points. One reader for each source turns stored records into a common shape, and both
 * today's figures and the history by month are computed from those lists. Nothing is stored here:
 * each call reads the state afresh, and days and months follow Shanghai time through the ledger's
 * helpers.
 */
import type { ContributionSummary, TodayContribution } from '#/api/live';
import { textPack } from '../goods/textPacks';
import { ANONYMOUS } from '../rooms/records';
import { counsellorCard } from '../rooms/views';
import type { Person, State } from '../server/state';
import { dayOf, minuteOf } from './ledger';
import { consultTypeName } from './questions';

export const COINS_A_POINT = 1;

/** The links that each of the twelve levels asks for. */
export const levelSteps = [0, 50, 150, 300, 600, 1000, 2000, 4000, 8000, 15_000, 30_000, 60_000];

/**
 * Counts the thresholds that have been reached. The first is 0, so the lowest level is 1: 149
 * links reach 0 and 50 and give level 2, 150 links give level 3.
 */
export function levelOf(state: State, person: Person) {
  const { microphoneCount } = counsellorCard(state, person);
  return levelSteps.filter((links) => microphoneCount >= links).length;
}

/** One piece of paid work, read from the record of its link, question or order. */
interface Work {
  /**
   * A follow-up has its own kind so that today's figures can add its points without counting it as
   * another question.
   */
  kind: 'public' | 'anonymous' | 'question' | 'followUp' | 'chat';
  description: string;
  time: number;
  /**
   * Zero for questions and chats, and the summary then gives null instead of a duration.
   */
  seconds: number;
  coins: number;
}

const nameOf = (state: State, userId: string) => state.byId(userId)?.nickname ?? '用户已注销';

/** What a coupon has paid for counts as well. */
const linksOf = (state: State, { userId }: Person): Work[] =>
  state.world.links
    .filter(({ hostId, seconds }) => hostId === userId && seconds > 0)
    .map(({ type, guestId, startedAt, seconds, cost, couponSeconds, price }) => ({
      kind: type === ANONYMOUS ? 'anonymous' : 'public',
      description: type === ANONYMOUS ? '匿名连麦' : `公开连麦 · ${nameOf(state, guestId)}`,
      time: startedAt,
      seconds,
      coins: cost + (couponSeconds * price) / 60,
    }));

function answersOf(state: State, { userId }: Person): Work[] {
  const own = state.world.questions.filter(({ counsellorId }) => counsellorId === userId);
  return own.flatMap((question) => {
    const asker = nameOf(state, question.askerId);
    // Without an answer time there is no entry, so a question earns nothing until it is answered,
    // and a follow-up counts on the day of its own answer.
    const work = (kind: Work['kind'], title: string, coins: number, time?: number) =>
      time ? [{ kind, description: `${title} · ${asker}`, time, seconds: 0, coins }] : [];
    return [
      ...work('question', `${consultTypeName(question)}提问`, question.price, question.answeredAt),
      ...question.followUps
        .filter(({ price }) => price > 0)
        .flatMap(({ price, answeredAt }) => work('followUp', '追问', price, answeredAt)),
    ];
  });
}

/** A chat earns what its text packs cost. */
const chatsOf = (state: State, { userId }: Person): Work[] =>
  state.world.orders
    .filter(({ skuId, payments }) => skuId === textPack.skuId && payments.length > 0)
    .filter(({ extraParams }) => String(extraParams.counselorId) === userId)
    .map((order) => ({
      kind: 'chat',
      description: `${textPack.title} · ${nameOf(state, order.userId)}`,
      time: order.createdAt,
      seconds: 0,
      coins: order.price,
    }));

/** In the order of the server's `type`, which counts from 1. */
const sources = [linksOf, answersOf, chatsOf];

/** Added in tenths, so that a sum is that of the entries as they are shown. */
const pointsOf = (works: Work[]) =>
  works.reduce((sum, { coins }) => sum + Math.round((coins / COINS_A_POINT) * 10), 0) / 10;

/**
 * Rounds up once, after adding: two links of 61 seconds make 122 seconds and so 3 minutes, where
 * rounding each would give 4.
 */
const minutesOf = (works: Work[]) =>
  Math.ceil(works.reduce((sum, { seconds }) => sum + seconds, 0) / 60);

/**
 * Serves both as the key for grouping and as the label: "2026-12-26 09:30" becomes "2026年12月".
 */
const monthOf = (time: number) => minuteOf(time).replace(/^(\d+)-(\d+).*/, '$1年$2月');

export function todayOf(state: State, person: Person): TodayContribution {
  const all = sources.flatMap((worksOf) => worksOf(state, person));
  const today = (...kinds: Work['kind'][]) =>
    all.filter(({ kind, time }) => kinds.includes(kind) && dayOf(time) === dayOf(Date.now()));
  return {
    publicMicroMinutes: minutesOf(today('public')),
    publicContribution: pointsOf(today('public')),
    privateMicroMinutes: minutesOf(today('anonymous')),
    privateContribution: pointsOf(today('anonymous')),
    liveQuestionTimes: today('question').length,
    liveQuestionContribution: pointsOf(today('question', 'followUp')),
    monthContribution: pointsOf(all.filter(({ time }) => monthOf(time) === monthOf(Date.now()))),
  };
}

/**
 * The type picks one source: 1 links, 2 answers, 3 chats. Another number finds none and gives a
 * total of 0 without months.
 */
export function summaryOf(state: State, person: Person, type: number): ContributionSummary {
  // The readers return new arrays, so sorting in place leaves the stored records in their order.
  const works = (sources[type - 1]?.(state, person) ?? []).sort(
    (one, other) => other.time - one.time,
  );
  // A set keeps the order of insertion, so the months come newest first, as the works do.
  const months = [...new Set(works.map(({ time }) => monthOf(time)))];
  return {
    totalContribution: pointsOf(works),
    monthlyRecords: months.map((monthTime) => {
      const own = works.filter(({ time }) => monthOf(time) === monthTime);
      return {
        monthTime,
        monthlyTotalContribution: pointsOf(own),
        monthlyDetails: own.map((work) => ({
          description: work.description,
          microTime: minuteOf(work.time),
          totalTime: work.seconds
            ? `${Math.floor(work.seconds / 60)}分${work.seconds % 60}秒`
            : null,
          contribution: pointsOf([work]),
        })),
      };
    }),
  };
}
