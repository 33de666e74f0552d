/*
 * Serves the written questions of an asker, from choosing who answers to asking, listing, reading,
 * rating and deleting. A handler takes the state, the person and the request out of its `Call`,
 * finds the question through `asked` and passes the work on to the consulting modules; `refuse`
 * ends a call early with a message. A first question and its follow-ups form a family, which is
 * listed as one row and deleted as one. `start` fills the shared state and then moves it on by a
 * timer, so answers and deadlines advance without any request.
 */
import type { EvaluateTagList } from '#/api/counsellors';
import type {
  ConsultTypeRecord,
  CounselorAskCard,
  CounselorSkill,
  ResponderOption,
} from '#/api/questions';
import { askCounsellor, counsellorById, followUp, ownQuestion } from '../consulting/asking';
import { cardsOf } from '../consulting/composing';
import { settleDeadlines } from '../consulting/deadlines';
import { guides } from '../consulting/guides';
import { seedLedger } from '../consulting/ledgerSeeds';
import { storeEvaluation } from '../consulting/outcomes';
import { PlayedWriters } from '../consulting/played';
import { seedConsulting } from '../consulting/seeds';
import { microStatusOf, turnsForAsker } from '../consulting/turns';
import { hasAnswer, listRecordOf, recordForAsker, recordOf } from '../consulting/views';
import { birthMasters } from '../data/birthMasters';
import { chartMasters } from '../data/chartMasters';
import { staffNotesOn } from '../data/counsellorPages';
import { tarotMasters } from '../data/masters';
import { cardNamed } from '../data/tarot/cards';
import { QUESTION_PRICE } from '../matching/asking';
import { counsellorCard } from '../rooms/views';
import { type Area, type Call, get, post, refuse } from '../server/area';
import { rightsOf } from '../talks/quota';
import {
  ConsultType,
  consultTypeIcon,
  consultTypeName,
  familyOf,
  isUnderWay,
  QuestionType,
} from '../world/questions';

declare module '../server/state' {
  interface Person {
    /** Their quick questions are matched to a counsellor who is live. */
    isLiveGrayUser: boolean;
  }
}

/**
 * Built once on loading. The list of types and the skills of a counsellor both come from it, so
 * names and icons agree between them.
 */
const tools = Object.values(ConsultType).map(
  (consultType): ConsultTypeRecord => ({
    type: consultType,
    name: consultTypeName({ consultType }),
    pic: consultTypeIcon({ consultType }),
  }),
);

/**
 * Keys are numbers because the type arrives as text in a query and is converted before the lookup;
 * the cast on the first key widens the key type for that. A type without an entry has no masters
 * to offer.
 */
const mastersByTool = new Map([
  [ConsultType.TAROT as number, Object.values(tarotMasters)],
  [ConsultType.ASTRO, Object.values(chartMasters)],
  [ConsultType.COMBIN, [chartMasters.pair]],
  [ConsultType.BIRTHDAY, Object.values(birthMasters)],
]);

/**
 * The human counsellors come first whatever the type, then the masters of that type. A missing or
 * unknown type finds nothing in the map and leaves the counsellors as the only choice.
 */
function responders({ person, query }: Call): ResponderOption[] {
  const rights = rightsOf(person);
  const masters = mastersByTool.get(Number(query.consultType)) ?? [];
  return [
    {
      uniqueId: 'counsellors',
      aiType: 2,
      name: '真人咨询师',
      brief: '认证咨询师解答，可免费追问1次',
      avatar: '/pictures/avatar/望舒.svg',
    },
    ...masters.map((masterInfo) => {
      const { masterId, nickname, describes, avatar } = masterInfo;
      // A master without an entry in the person's rights counts as 0, so `aiHaveRight` becomes
      // false. With an entry of 2 the option shows 2 and true.
      const rightNum = rights.find(({ masterInfoId }) => masterInfoId === masterId)?.rightNum ?? 0;
      const about = { name: nickname, brief: describes, avatar, masterInfo };
      return {
        uniqueId: `ai${masterId}`,
        aiType: 1,
        ...about,
        rightNum,
        aiHaveRight: rightNum > 0,
      };
    }),
  ];
}

/**
 * GET routes carry the id in the query and POST routes in the body; the query wins if both have
 * one.
 */
const asked = ({ state, person, query, body }: Call) =>
  ownQuestion(state, person, query.questionId ?? body.questionId);

/**
 * Deleted questions are still among these, which `listPage` relies on to find its cursor.
 */
const questionsOf = ({ state, person }: Call) =>
  state.world.questions.filter(({ askerId }) => askerId === person.userId);

/**
 * Pages through the families by cursor, newest payment first. `filter` has already made a copy, so
 * `reverse` leaves the stored order alone. As sorting is stable, the reversal decides between
 * equal pay times: the question stored later comes first. A cursor that matches nothing gives -1 +
 * 1 = 0, the start of the list.
 */
function listPage(call: Call) {
  const { pageSize = 10, lastId } = call.body;
  const firsts = questionsOf(call)
    .filter((question) => familyOf(call.state, question)[0] === question)
    .reverse()
    .sort((one, other) => other.payTime - one.payTime);
  // The cursor may name a question that has been deleted since.
  const start = firsts.findIndex(({ undirectedId }) => String(undirectedId) === String(lastId)) + 1;
  // Deleted ones go only after the cursor has been found. With 12 left and a page size of 10, ten
  // are returned and `hasNext` is true; with exactly 10 left it is false.
  const rest = firsts.slice(start).filter(({ isDeleted }) => !isDeleted);
  return {
    records: rest.slice(0, Number(pageSize)).map((first) => listRecordOf(call.state, first)),
    hasNext: rest.length > Number(pageSize),
  };
}

/**
 * A question is rated once, and only after it has an answer. Nothing is stored until the three
 * checks have passed.
 */
function evaluate(call: Call) {
  const question = asked(call);
  const { rating, comments, evaluationTags, isAnonymous } = call.body;
  if (!hasAnswer(question)) refuse('咨询师解答后才能评价');
  if (question.evaluation) refuse('您已评价过本次解答');
  // The negated range also catches a missing or unreadable rating: NaN fails both comparisons,
  // while a test for "below 0.5 or above 5" would let it through.
  if (!(Number(rating) >= 0.5 && Number(rating) <= 5)) refuse('请对本次服务进行评价');
  // Tags come as one text with commas; empty pieces are dropped, so "a,,b" is stored as two tags.
  storeEvaluation(call.state, question, {
    rating: Number(rating),
    comments: String(comments ?? ''),
    tags: String(evaluationTags ?? '')
      .split(',')
      .filter(Boolean),
    isAnonymous: Number(isAnonymous) === 1,
  });
  return true;
}

/** Written questions, as their asker meets them. */
export const asking: Area = {
  person: () => ({ isLiveGrayUser: false }),
  routes: [
    get('/live-question/consult-type', () => tools),
    get('/lumi-master/live-question/skillQuery', ({ state, query }): CounselorSkill[] => {
      const { skills } = counsellorById(state, query.counselorId).presented;
      // Counselling is offered for every counsellor, the other types only if their display name is
      // among the skills. The match is by name, so the names in `tools` and in the skills have to
      // be spelt alike.
      return tools
        .filter(({ type, name }) => type === ConsultType.COUNSELLING || skills.includes(name))
        .map(({ type, name, pic }) => ({ skillNum: type, skill: name, skillPic: pic }));
    }),
    get('/live-question/config', ({ query }) => guides[Number(query.consultType)]),
    get('/live-question/counselor', ({ state, query }): CounselorAskCard => {
      const counsellor = counsellorById(state, query.counselorId);
      const { avatar, nickname, levelNamePic, score } = counsellorCard(state, counsellor);
      return {
        status: microStatusOf(state, counsellor),
        avatar,
        nickname,
        levelNamePic,
        averageRating: score,
        workDuration: staffNotesOn(counsellor.userId).years,
        price: QUESTION_PRICE,
      };
    }),
    get('/live-question/counselor-list', responders),
    get('/live-question/gray-user', ({ person }) => person.isLiveGrayUser),

    post('/live-question/ask', ({ state, person, body }) => {
      // The type may come as text, hence the conversion. Whatever is not a follow-up, a missing
      // type included, is asked as a new question.
      const { questionId } =
        Number(body.questionType) === QuestionType.FOLLOW_UP
          ? followUp(state, person, body, 0)
          : askCounsellor(state, person, body);
      return { questionId };
    }),

    post('/live-question/list-v2', listPage),
    get('/live-question/incomplete', (call) => questionsOf(call).some(isUnderWay)),
    get('/live-question/ask/detail-v2', (call) => recordForAsker(call.state, asked(call))),
    get('/live-question/ask/detail', (call) =>
      recordOf(call.state, asked(call), turnsForAsker(call.state, asked(call))),
    ),
    get('/live-question/delete', (call) => {
      // The whole family is checked before a single question is marked, so a refusal leaves none
      // of it half deleted.
      const family = familyOf(call.state, asked(call));
      if (family.some(isUnderWay)) refuse('删除失败，提问未完成');
      // Marking instead of removing keeps the question in the world, where a page cursor can still
      // find it.
      for (const question of family) question.isDeleted = true;
      return true;
    }),

    get('/live-question/drawn-card/list', (call) => {
      // Cards of the whole family count, whichever of its questions is asked about. The set keeps
      // a card once, at the place where it first occurs.
      const family = familyOf(call.state, asked(call));
      return [...new Set(family.flatMap((one) => [...cardsOf(one), ...one.drawnCards]))];
    }),
    post('/live-question/drawn-card/save', (call) => {
      const question = asked(call);
      // A single name and a list of names both end up as a flat list of texts.
      const names = [call.body.cardNames].flat().map(String);
      // One unknown card refuses the whole request, before anything is saved.
      if (!names.every(cardNamed)) refuse('没有这张牌');
      // Adds to what is stored instead of replacing it: with A and B stored, sending B and C gives
      // A, B, C. Sending the same request again changes nothing.
      question.drawnCards = [...new Set([...question.drawnCards, ...names])];
      return true;
    }),

    post('/live-question/evaluate', evaluate),
    get(
      '/lumi-master/consultant/queryMasterEvaluateTagList',
      (): EvaluateTagList => ({
        moreThanFourTages: ['分析透彻', '耐心细致', '建议实用', '回复及时', '温暖治愈', '很有共鸣'],
        lessThanFourTages: ['内容笼统', '答非所问', '回复太慢', '态度冷淡', '不够专业'],
      }),
    ),
  ],

  // Seeding comes before the timer, so the first beat already finds questions and ledger in place.
  start(state) {
    seedConsulting(state);
    seedLedger(state);
    const played = new PlayedWriters(state);
    // Four times a second. Deadlines are settled before the writers move, so a writer acts on
    // questions whose deadlines are up to date.
    const timer = setInterval(() => {
      settleDeadlines(state);
      played.beat();
    }, 250);
    // Whoever starts the area has to call this at the end; a running interval would keep the
    // process alive and go on changing a state that is no longer used.
    return () => clearInterval(timer);
  },
};
