/*
 * Fills the state with questions from three tables: one customer's own, those that went to one
 * counsellor, and quick ones for the square. seedConsulting first gives kept questions any fields
 * they lack, then runs through the rows from oldest to newest. For each row plant creates one
 * question per place, and fill adds the answer, evaluation and follow-up that the row calls for.
 * Times are counted back from now, while ids and cards are fixed by the row, so a reset brings
 * back the same questions.
 */
import type { AnswerItem } from '#/api/questionRecords';
import { createQuestion, untouched } from '../matching/asking';
import { draftOf } from '../matching/seeds';
import type { State } from '../server/state';
import {
  ConsultType,
  type Question,
  QuestionStatus,
  QuestionType,
  questionById,
} from '../world/questions';
import { composeAnswer, composeReply } from './composing';

const { TAROT, ASTRO, COMBIN, BIRTHDAY, COUNSELLING } = ConsultType;
const { PAID, ANSWERING, DELIVERED, CANCELLED, FOLLOWED_UP, FOLLOW_UP_DELIVERED } = QuestionStatus;

const hour = 3_600_000;
const [xiaoMan, qingHe, ziMo] = ['100001', '200004', '200010'];

interface Seed {
  /** The same after every reset. Further places follow in steps of 50. */
  id: number;
  by: string;
  /** One for each place; null while nobody has taken it. */
  to: (string | null)[];
  tool: number;
  text: string;
  /**
   * Has to leave room for what fill adds: an answer 0.3 hours after payment, a rating or follow-up
   * 1 hour after that, a reply another 0.5 later. A row with a reply therefore needs at least 1.8,
   * or its times would lie ahead of now.
   */
  hoursAgo: number;
  /** Delivered, unless told. */
  status?: number;
  /**
   * Makes the question UNDIRECTED and sets its price: 15 for each place when there are several, 18
   * for a single one.
   */
  isQuick?: boolean;
  /**
   * Goes with FOLLOWED_UP while the reply is awaited, or with FOLLOW_UP_DELIVERED to have one
   * composed. The row has to keep text and status in step.
   */
  followUp?: string;
  rating?: [stars: number, comments: string];
}

// biome-ignore format: a table
const ofCustomer: Omit<Seed, 'by'>[] = [
  { id: 101, to: [ziMo], tool: TAROT, hoursAgo: 27, text: '和阿川最近总是话说一半就停了，我们的关系会怎样发展？', status: FOLLOW_UP_DELIVERED, followUp: '如果我先开口，会不会显得太在意？' },
  { id: 102, to: ['200021', '200022', '200025'], isQuick: true, tool: TAROT, hoursAgo: 52, text: '留在现在的公司，还是去朋友的团队？' },
  { id: 103, to: [ziMo], tool: ASTRO, hoursAgo: 75, text: '我的星图里，适合做什么样的工作？', status: FOLLOW_UP_DELIVERED, followUp: '转去做内容策划合适吗？' },
  { id: 104, to: [qingHe], tool: TAROT, hoursAgo: 98, text: '下个月的面试，我该注意些什么？', status: FOLLOW_UP_DELIVERED, followUp: '需要提前和现在的老板说吗？' },
  { id: 105, to: ['200026'], tool: BIRTHDAY, hoursAgo: 126, text: '明年的财运怎么样，适合开始做副业吗？', status: CANCELLED },
  { id: 106, to: ['200029'], tool: COMBIN, hoursAgo: 149, text: '我们两个人的性格，适合一起生活吗？' },
  { id: 107, to: ['200024'], tool: COUNSELLING, hoursAgo: 193, text: '一到周日晚上就心慌，怎么和这种情绪相处？', rating: [5, '很温柔，听完踏实多了。'] },
  { id: 108, to: ['200023'], tool: BIRTHDAY, hoursAgo: 241, text: '接下来几年的大运，对我来说是什么主题？' },
  { id: 109, to: ['200027'], isQuick: true, tool: TAROT, hoursAgo: 290, text: '和闹了别扭的老朋友，还有机会和好吗？', rating: [4.5, '说中了我一直没敢承认的事。'] },
  { id: 110, to: ['200028'], tool: ASTRO, hoursAgo: 338, text: '工作三年再去读书，对我是好的选择吗？' },
  { id: 111, to: ['200025'], tool: COMBIN, hoursAgo: 387, text: '我们吵架时一个要说一个要躲，该怎么相处？', rating: [5, '把两个人的不同讲得很明白。'] },
  { id: 112, to: ['200022'], tool: TAROT, hoursAgo: 460, text: '搬到新的住处，接下来的生活会顺利吗？' },
];

// biome-ignore format: a table
const ofCounsellor: Seed[] = [
  { id: 301, by: '100031', to: [qingHe], tool: TAROT, hoursAgo: 0.3, status: PAID, text: '分手三个月了，他昨天突然点赞我的动态，还有复合的可能吗？' },
  { id: 302, by: '100032', to: [qingHe], tool: ASTRO, hoursAgo: 1.2, status: PAID, text: '带团队半年，越来越累，我到底适不适合管理岗位？' },
  { id: 303, by: '100033', to: [qingHe], tool: BIRTHDAY, hoursAgo: 2.5, status: PAID, text: '准备第二次考研，明年的学业运怎么样？' },
  { id: 304, by: '100034', to: [qingHe], tool: COMBIN, hoursAgo: 3.4, status: ANSWERING, text: '异地两年，我们适合在明年结婚吗？' },
  { id: 305, by: '100035', to: [qingHe], tool: COUNSELLING, hoursAgo: 6, status: FOLLOWED_UP, text: '每次和家里通完电话都很低落，是我太敏感了吗？', followUp: '过年回家，我该怎么开口说自己的想法？' },
  { id: 306, by: '100036', to: [qingHe], tool: TAROT, hoursAgo: 28, text: '暧昧了两个月，对方到底是怎么想的？', rating: [5, '牌讲得很细，也没有一味哄我。'] },
  { id: 307, by: '100031', to: [qingHe], tool: ASTRO, hoursAgo: 55, status: FOLLOW_UP_DELIVERED, text: '我在感情里为什么总是先退缩？', followUp: '这种习惯改得掉吗？', rating: [5, '像被人轻轻点醒了。'] },
  { id: 308, by: '100032', to: [qingHe, '200026', '200023'], isQuick: true, tool: BIRTHDAY, hoursAgo: 80, text: '手里有一笔存款，今年适合拿来做生意吗？' },
  { id: 309, by: '100033', to: [qingHe], tool: TAROT, hoursAgo: 130, status: CANCELLED, text: '要不要和室友把话说开？' },
  { id: 310, by: '100034', to: [qingHe], tool: COUNSELLING, hoursAgo: 200, text: '总觉得自己不够好，怎么才能停下来？', rating: [4.5, '建议很具体，已经在试了。'] },
  { id: 311, by: '100035', to: [qingHe], isQuick: true, tool: TAROT, hoursAgo: 820, text: '这次升职，我有机会吗？' },
  { id: 312, by: '100034', to: [qingHe], tool: COMBIN, hoursAgo: 1500, text: '我们两个人最需要磨合的地方是什么？' },
];

// biome-ignore format: a table
const inSquare: Seed[] = [
  { id: 501, by: '100036', to: [null], tool: TAROT, hoursAgo: 0.1, status: PAID, text: '新认识的那个人，值得继续了解吗？' },
  { id: 502, by: '100035', to: [null], tool: ASTRO, hoursAgo: 0.25, status: PAID, text: '想换一个行业重新开始，我的天赋在哪里？' },
  { id: 503, by: '100033', to: ['200021'], tool: TAROT, hoursAgo: 0.6, text: '这个月的考试能顺利吗？' },
  { id: 504, by: '100031', to: [null], tool: BIRTHDAY, hoursAgo: 0.8, status: PAID, text: '我的正缘大概什么时候出现？' },
  { id: 505, by: '100032', to: [null], tool: COUNSELLING, hoursAgo: 1.5, status: PAID, text: '下班以后什么都不想做，怎么找回一点劲头？' },
].map((seed) => ({ ...seed, isQuick: true }));

/** Three different cards for each seed. */
const cardsFor = (id: number) => [0, 1, 2].map((place) => ((id * 37 + place * 53) % 156) + 1);

/** Charts take a moment to work out, and every reset asks for the same ones. */
const composed = new Map<string, AnswerItem[]>();

function fill(state: State, question: Question, { status = DELIVERED, followUp, rating }: Seed) {
  const counsellor = state.byId(question.counsellorId);
  if (!counsellor || status === PAID || status === CANCELLED) return;
  // Each use gives new piece ids, but the items themselves are shared with the composed map, so
  // changing one in place would show up after the next reset.
  const pieces = (items: AnswerItem[]) => items.map((item) => ({ id: state.nextId(), item }));
  const items =
    composed.get(question.questionId) ??
    composeAnswer(question, state.byId(question.askerId)!, counsellor);
  composed.set(question.questionId, items);
  if (status === ANSWERING) {
    // A draft in the middle of its work: the first two items and step 3, with no answeredAt, so
    // the asker's view does not show the items yet.
    Object.assign(question, { answer: pieces(items.slice(0, 2)), step: 3 });
    return;
  }

  const answeredAt = question.payTime + 0.3 * hour;
  Object.assign(question, { answer: pieces(items), step: 6, answeredAt });
  if (rating) {
    const [stars, comments] = rating;
    const tags = ['分析透彻', '耐心细致'];
    question.evaluation = {
      rating: stars,
      comments,
      tags,
      isAnonymous: false,
      time: answeredAt + hour,
    };
  }
  if (!followUp) return;
  const askedAt = answeredAt + hour;
  // False for a follow-up that still waits. Spreading false adds nothing, so its reply stays empty
  // and answeredAt unset.
  const replied = status === FOLLOW_UP_DELIVERED && {
    reply: pieces(composeReply(question, followUp, counsellor)),
    answeredAt: askedAt + 0.5 * hour,
  };
  question.followUps.push({
    id: state.nextId(),
    content: followUp,
    price: 0,
    askedAt,
    reply: [],
    ...replied,
  });
}

function plant(state: State, seed: Seed) {
  const { id, by, to, tool, text, hoursAgo, isQuick, status = DELIVERED } = seed;
  const asker = state.byId(by)!;
  // Place 0 keeps the row's id and the next ones add 50: row 102 becomes 102, 152 and 202, joined
  // by the common undirectedId 102. A new row's id must not fall on one of these steps.
  for (const [place, counsellorId] of to.entries()) {
    // The fields after the draft replace its own, so the spread has to come first. Cards depend on
    // the id alone and are the same for all places of a row: row 101 draws 150, 47 and 100.
    const question = createQuestion(state, asker, {
      ...draftOf(asker, tool, text, cardsFor(id)),
      ...(isQuick && { questionType: QuestionType.UNDIRECTED, price: to.length > 1 ? 15 : 18 }),
      questionId: String(id + place * 50),
      undirectedId: id,
      counsellorId,
      status,
      payTime: Date.now() - hoursAgo * hour,
      showComplaint: Number(status === CANCELLED),
      isReminded: true,
      isAnswerRead: true,
      isPlayed: by !== xiaoMan,
      asleepSince: hoursAgo < 24 ? Date.now() : undefined,
    });
    fill(state, question, seed);
  }
}

/** A customer's past questions, a counsellor's orders, and the answering square. */
export function seedConsulting(state: State) {
  // A kept state may hold records from before answers were written.
  for (const question of state.world.questions)
    Object.assign(question, { ...untouched(), ...question });

  const seeds = [
    ...ofCustomer.map((seed) => ({ ...seed, by: xiaoMan })),
    ...ofCounsellor,
    ...inSquare,
  ];
  // Oldest first, so questions are created in the order in which they were paid. A row whose first
  // id exists already is skipped whole, which lets a kept state be seeded again without doubles.
  for (const seed of seeds.sort((one, other) => other.hoursAgo - one.hoursAgo))
    if (!questionById(state, seed.id)) plant(state, seed);
}
