// @vitest-environment node
import { describe, expect, it, vi } from 'vitest';
import type { GrabSquareList, OrderPage } from '#/api/answering';
import type { ContributionSummary, TodayContribution } from '#/api/live';
import type {
  AnswerItem,
  AnswerTurn,
  CustomerQuestionRecord,
  QuestionRecord,
} from '#/api/questionRecords';
import type { QuestionListRecord } from '#/api/questions';
import { draftOf } from '../matching/seeds';
import { goLive, pass, runHub, state, TestPhone } from '../rooms/testHub';
import { questionById } from '../world/questions';
import { shortStepOf } from './steps';

const [qingHe, ziMo] = ['200004', '200010'];
/**
 * Each call makes a new phone for the same account, so a later customer() reads the stored state
 * and not something an earlier phone kept.
 */
const customer = () => new TestPhone('13800000001');
const counsellor = () => new TestPhone('13800000004');

/** Without the beats in between. */
async function skipHours(hours: number) {
  // Only the clock jumps here; the short pass afterwards gives the hub a chance to act on the new
  // time.
  vi.setSystemTime(Date.now() + hours * 3_600_000);
  await pass(1);
}

/**
 * The draft calls the tool's material toolParam, while the requests expect it as questionParam.
 */
function wishOf(asker: TestPhone, consultType = 1) {
  const { content, toolParam } = draftOf(asker.person, consultType, '这份工作还要继续吗？');
  return { content, consultType, questionParam: toolParam };
}

/**
 * A question to one named counsellor, paid for at once from the coins. It costs 38: the customer
 * goes from 128.5 to 90.5.
 */
const ask = (asker: TestPhone, counselorUserId = qingHe, tool = 1) =>
  asker.http<{ questionId: string }>('/live-question/ask', {
    ...wishOf(asker, tool),
    counselorUserId,
    questionType: 1,
  });

/**
 * The same body serves both ways of following up: sent to the ask route it uses the free one, and
 * as extraParams of an order it is a paid one.
 */
const followUpOf = (parentQuestionId: string, counselorUserId = qingHe) => ({
  content: '那我该什么时候开口？',
  questionType: 2,
  parentQuestionId,
  counselorUserId,
});

/**
 * Buying takes two requests, placing the order and paying it. The question exists only after the
 * second, whose addRightVO carries its id.
 */
function buy(asker: TestPhone, skuId: number, extraParams: object) {
  const { id } = asker.http('/place/order', { skuId, payType: '4', extraParams });
  return asker.http<{ addRightVO: { questionId: string } }>('/pay/order', { orderId: id })
    .addRightVO;
}

const page = (asker: TestPhone, question: { questionId: string }) =>
  asker.http<CustomerQuestionRecord>('/detail-v2', question);

/**
 * One list of pieces for each turn. Each piece travels as a JSON string, and a turn that hides its
 * content still appears, as an empty list.
 */
const itemsOf = (turns?: AnswerTurn[] | null) =>
  (turns ?? []).map(({ details }) =>
    details!.map(({ content }): AnswerItem => JSON.parse(content)),
  );

/**
 * The default of 40 characters is enough for every step, while 39 is too short for step 2. The
 * returned number is the piece's id, needed to delete it.
 */
const write = (phone: TestPhone, question: object, type: number, length = 40) =>
  phone.http<number>('/live-question/answer', {
    ...question,
    content: JSON.stringify({
      contentType: 'text',
      data: { content: '好'.repeat(length), type, order: 1 },
    }),
  });

describe('between real phones', () => {
  runHub({ played: false });

  it('charges once, shows nothing before the submission, and allows one free follow-up', () => {
    const [asker, answerer] = [customer(), counsellor()];
    const question = ask(asker);
    // Asked for anew on each call, because each check below must see the page as it is after the
    // latest step.
    const group = () => page(asker, question).questionAnswers![0]!;
    const submit = () => answerer.http('/answer/submit', { ...question });
    expect(asker.person.coins).toBe(90.5);
    expect(page(asker, question)).toMatchObject({ status: 1, questionAnswers: [] });
    expect(() => write(answerer, question, 0)).toThrow('请先开始');

    answerer.http('/answer/start', question);
    // Step 2 is left out on purpose and written last, first too short and then long enough. The
    // check after the submission thus also shows that pieces come sorted by step, not by time of
    // writing.
    for (const step of [0, 1, 3, 4, 5]) write(answerer, question, step);
    const short = write(answerer, question, 2, 39);
    expect(submit).toThrow('详细解读');
    // One turn with no pieces: the asker can tell that there is a counsellor, but not what she has
    // written so far.
    expect(itemsOf(group().contents)).toEqual([[]]);
    expect(() => asker.http('/live-question/delete', question)).toThrow('未完成');
    // The short piece has to go before the longer one takes its place; the submission would
    // otherwise still stumble over step 2.
    answerer.http('/answer/del', { id: short });
    const kept = write(answerer, question, 2);
    submit();
    expect(itemsOf(group().contents)[0]!.map(({ data }) => data.type)).toEqual([0, 1, 2, 3, 4, 5]);
    expect(group()).toMatchObject({ status: 3, canProbe: 1, probeType: 1, isEvaluated: 0 });
    expect(() => answerer.http('/answer/del', { id: kept })).toThrow();
    expect(submit).toThrow('已结束');

    // Marking everything as read first makes the count of 1 further down belong to the reply
    // alone.
    asker.http('/answer/read');
    asker.http('/live-question/ask', followUpOf(question.questionId));
    expect(submit).toThrow('追问');
    write(answerer, question, 5, 2);
    // Three turns: the answer with six pieces, the follow-up with one, and the reply, whose piece
    // stays hidden until it is submitted.
    expect(itemsOf(group().contents).map(({ length }) => length)).toEqual([6, 1, 0]);
    submit();
    expect(group()).toMatchObject({ status: 6, canProbe: 0, probeType: 2 });
    expect(asker.http('/answer/unread')).toBe(1);
    expect(() => asker.http('/live-question/ask', followUpOf(question.questionId))).toThrow('用完');
    // Still 90.5, so the follow-up cost nothing.
    expect(asker.person.coins).toBe(90.5);
  });

  it("books an answer for its counsellor's day and month only once it is submitted", () => {
    const answerer = counsellor();
    const figures = () => {
      const today = answerer.http<TodayContribution>('/today/contribution');
      const all = answerer.http<ContributionSummary>('/contribution/detail', { type: 2 });
      return [today.liveQuestionTimes, today.monthContribution, all.totalContribution].map(Number);
    };
    // The seeded world may already hold contributions, so only the difference from this snapshot
    // is compared.
    const before = figures();
    // Rounding removes the small errors of subtracting decimals.
    const gained = () => figures().map((figure, index) => Math.round(figure - before[index]!));
    const question = ask(customer());
    answerer.http('/answer/start', question);
    for (const step of [0, 1, 2, 3, 4, 5]) write(answerer, question, step);
    expect(gained()).toEqual([0, 0, 0]);
    answerer.http('/answer/submit', { ...question });
    // One answer more, and 38 more for both the month and the total, which is the full price of
    // the question.
    expect(gained()).toEqual([1, 38, 38]);
  });

  it('keeps a question from everybody but its two people', () => {
    // One body fits all the paths: the rating is there for the evaluation and the card names for
    // saving cards, so that a refusal comes from the stranger and not from a missing field.
    const question = { ...ask(customer()), rating: 5, cardNames: ['正位隐者'] };
    const stranger = new TestPhone('13800000002');
    for (const path of [
      '/detail-v2',
      '/ask/detail',
      '/live-question/delete',
      '/live-question/evaluate',
      '/drawn-card/list',
      '/drawn-card/save',
    ])
      expect(() => stranger.http(path, question), path).toThrow('不存在');
    expect(() => stranger.http('/live-question/ask', followUpOf('106'))).toThrow('不存在');
    // The asker herself and a counsellor who wasn't asked are both kept out of the counsellor's
    // side.
    for (const phone of [customer(), new TestPhone('13800000010')])
      for (const path of ['/questionDetail', '/base-info', '/answer/start', '/answer/submit'])
        expect(() => phone.http(path, question), path).toThrow();
  });

  // Each row pairs part of the refusal with an act that causes it. The first puts 37 coins, one
  // too few, on a copy of the person, so the stored 128.5 stays as it was. In the second, push
  // returns the new length, which is truthy, and so the question is asked after the block.
  it.each<[string, (asker: TestPhone) => unknown]>([
    ['余额不足', (asker) => ask(Object.assign(asker, { person: { ...asker.person, coins: 37 } }))],
    ['拉黑', (asker) => state.byId(qingHe)!.blocked.push('100001') && ask(asker)],
    ['请输入问题', (asker) => buy(asker, 10_032, { ...wishOf(asker), content: ' ' })],
    ['不存在', (asker) => buy(asker, 10_071, followUpOf('306'))],
    ['已取消', (asker) => buy(asker, 10_071, followUpOf('105'))],
  ])('takes no coins and makes no question when it refuses with %s', (sentence, act) => {
    // The length is taken as a number before the act, since the list itself would grow along with
    // the world.
    const { length } = state.world.questions;
    expect(() => act(customer())).toThrow(sentence);
    expect(customer().person.coins).toBe(128.5);
    expect(state.world.questions).toHaveLength(length);
  });

  it('refunds once what a day did not answer: a question, a place, a paid follow-up', async () => {
    const asker = customer();
    // Prices of 38, 45 and 20 take 128.5 down to 25.5.
    const directed = ask(asker);
    buy(asker, 10_032, wishOf(asker));
    buy(asker, 10_071, followUpOf('104'));
    await skipHours(23.9);
    expect(asker.person.coins).toBe(25.5);
    // Now 24.1 hours have gone by and all three are overdue. The further 48 hours show that a
    // cancelled question isn't refunded a second time.
    await skipHours(0.2);
    await skipHours(48);
    expect(asker.person.coins).toBe(128.5);
    expect(page(asker, directed)).toMatchObject({
      status: 4,
      questionAnswers: [{ showComplaint: 1, contents: [{ userInfo: { userId: qingHe } }] }],
    });
    // For an overdue follow-up cancel sets 2 here, and for an overdue question 1. Only the price
    // of the follow-up comes back, not that of the answer before it.
    expect(page(asker, { questionId: '104' }).showComplaint).toBe(2);
    expect(() => counsellor().http('/answer/start', directed)).toThrow('已结束');
    expect(asker.http('/incomplete')).toBe(false);
  });

  it('gives back a payment that arrives when its question takes no follow-up any more', () => {
    const asker = customer();
    // This way of paying takes no coins when the order is placed; the payment is reported later
    // through the notify route.
    const order = { skuId: 10_071, payType: '1', extraParams: followUpOf('104') };
    const { outTradeNo } = asker.http('/place/order', order);
    // Deleting between order and payment is what makes the payment come too late.
    asker.http('/live-question/delete', { questionId: '104' });
    asker.http('/pay/notify', { outTradeNo, payment: 'late' });
    // The 20 paid from outside arrive as coins on top of the untouched 128.5.
    expect(asker.person.coins).toBe(148.5);
  });

  it('shows another counsellor the answer that is followed up, and the asker a group of its own', () => {
    const asker = customer();
    const question = buy(asker, 10_071, followUpOf('104', ziMo));
    const record = new TestPhone('13800000010').http<QuestionRecord>('/questionDetail', question);
    expect(record).toMatchObject({ status: 5, questionType: 2 });
    // The new counsellor reads the first one's answer and then the asker's follow-up, in that
    // order.
    expect(record.contents!.map(({ userInfo }) => userInfo!.userId)).toEqual([qingHe, '100001']);
    const groups = page(asker, { questionId: '104' }).questionAnswers!;
    // The asker keeps the old group at status 6 and gets a second one at 5, which holds only the
    // follow-up and its own counsellor.
    expect(groups.map(({ status }) => status)).toEqual([6, 5]);
    expect(groups[1]!.contents!.map(({ userInfo }) => userInfo!.userId)).toEqual(['100001', ziMo]);
  });

  // The first row is a drawn card, of which only the caption may remain. The second has "--" in
  // ordinary text and must come through whole.
  it.each([
    ['https://pictures/tarot/card/98_%E9%80%86%E4%BD%8D.PNG--太阳 · 逆位', '太阳 · 逆位'],
    ['等一等--还是现在就说？', '等一等--还是现在就说？'],
  ])(
    'reminds its counsellor of the follow-up "%s", and answers it by its words',
    (content, words) => {
      const [asker, answerer] = [customer(), counsellor()];
      const { questionId } = buy(asker, 10_071, { ...followUpOf('104'), content });
      expect(answerer.heard('onQuestionReminder')).toMatchObject([
        { questionId, nickname: '小满' },
      ]);
      // A reply to a follow-up goes to step 5 without a start, and two characters are enough.
      write(answerer, { questionId }, 5, 2);
      answerer.http('/answer/submit', { questionId });
      expect(asker.heard('onChat').at(-1)).toMatchObject({
        arrived: { body: { answer: { questionId, followUp: words } } },
      });
    },
  );

  it('gives each counsellor one place, takes an overdue one back, and suspends after three', async () => {
    const asker = customer();
    const question = buy(asker, 10_032, wishOf(asker));
    const grab = (number: string, which: object = question) =>
      new TestPhone(number).http<{ questionId: string }>('/grab/grab', { ...which });
    // The same counsellor grabs twice and gets the same place again, so four grabs make three ids.
    // With all three places taken, the fifth grab is refused.
    const won = ['04', '04', '10', '21'].map((end) => grab(`138000000${end}`).questionId);
    expect(new Set(won).size).toBe(3);
    expect(() => grab('13800000022')).toThrow('抢走');

    const answerer = counsellor();
    answerer.http('/answer/start', question);
    write(answerer, question, 0);
    // With these two she holds three grabbed questions, and all of them will run out together.
    for (const questionId of ['501', '502']) grab('13800000004', { questionId });
    expect(answerer.http('/answering/check')).toEqual({ inSolutionQuestionStatus: 1 });
    // Half an hour is longer than a grabbed question may stay unsubmitted, though far from the day
    // that a question itself has.
    await skipHours(0.5);
    expect(() => write(answerer, question, 1)).toThrow('释放');
    // Three releases suspend her for 168 hours, which is seven days.
    expect(answerer.http<GrabSquareList>('/grab/list').recoveryHours).toBe(168);
    expect(() => grab('13800000004')).toThrow('权限');
    const next = new TestPhone('13800000022');
    // passOn empties the answer and sets the status back to paid, so the next counsellor finds
    // nothing of earlier work.
    expect(next.http('/questionDetail', grab('13800000022'))).toMatchObject({
      status: 1,
      contents: [],
    });
  });

  it('passes on what a counsellor has grabbed when she takes a link, and holds nothing against her', () => {
    const { host, enter, seat } = goLive();
    const grabbed = ['501', '502'].map((questionId) => ({ questionId }));
    for (const question of grabbed) host.http('/grab/grab', question);
    // One of the two is begun and the other only grabbed; both have to go back.
    host.http('/answer/start', grabbed[0]);
    seat(enter('13800000001'));
    expect(host.http('/answering/check')).toEqual({ inSolutionQuestionStatus: 2 });
    // passOnGrabbed calls passOn directly and not release, so nothing is recorded that could lead
    // to a suspension.
    expect(host.person.releases).toEqual([]);
    const next = new TestPhone('13800000022');
    // Getting the very same ids back proves that the places are free again.
    for (const question of grabbed) expect(next.http('/grab/grab', question)).toEqual(question);
  });

  it("starts the clocks of a counsellor's seeded orders when she first looks", async () => {
    // These 72 hours would have ended every seeded order if its clock had been running. The first
    // look moves the times on by as long as the question slept, before deadlines are settled.
    await skipHours(72);
    const answerer = counsellor();
    expect(answerer.http('/questionCount')).toEqual({ pendingQuantity: 5 });
    const { list } = answerer.http<GrabSquareList>('/grab/list');
    const seeded = list!.filter(({ questionId }) => String(questionId).startsWith('50'));
    expect(seeded.map(({ canGrab }) => canGrab)).toEqual([true, true, false, true, true]);
    state.byId('100031')!.leaving = true;
    expect(answerer.http('/base-info', { questionId: '301' })).toMatchObject({ status: 10 });
    // The clocks run from that first look, so a day later none of her orders is left waiting.
    await skipHours(24);
    expect(answerer.http<OrderPage>('/getAllOrders', { orderStatus: 2 }).records).toEqual([]);
  });

  it('pages by the cursor, also past a question that was deleted', () => {
    const asker = customer();
    const list = (lastId: unknown) =>
      asker.http<{ records: QuestionListRecord[]; hasNext: boolean }>('/list-v2', {
        pageSize: 10,
        lastId,
      });
    // The last record of the first page is the cursor. Once it is deleted, the next page must
    // still begin right behind it, with 111 and 112.
    const last = list(null).records.at(-1)!;
    asker.http('/live-question/delete', { ...last });
    expect(list(last.id)).toMatchObject({ records: [{ id: 111 }, { id: 112 }], hasNext: false });
    // A deleted question is still known as deleted, which is a different refusal from one that
    // does not exist.
    expect(() => asker.http('/detail-v2', { ...last })).toThrow('已删除');
  });

  it('takes one evaluation for each answer', () => {
    const evaluate = (questionId: string) =>
      customer().http('/live-question/evaluate', {
        questionId,
        rating: 3.5,
        evaluationTags: '甲,乙',
      });
    // Two answers can be rated one after the other; only a second rating of the same one is
    // refused. The tags arrive as one string and are stored as a list.
    evaluate('102');
    evaluate('152');
    expect(questionById(state, 102)!.evaluation).toMatchObject({ rating: 3.5, tags: ['甲', '乙'] });
    expect(() => evaluate('102')).toThrow('已评价');
    // Question 105 was cancelled, so there is no answer to rate.
    expect(() => evaluate('105')).toThrow('解答后');
  });

  it('seeds only answers that a follow-up can be submitted on', () => {
    const answered = state.world.questions.filter(({ answeredAt }) => answeredAt);
    // Guards against an empty list, with which the loop below would pass without checking
    // anything.
    expect(answered.length).toBeGreaterThan(20);
    for (const { answer, questionId } of answered)
      expect(shortStepOf(answer), questionId).toBeUndefined();
  });
});

describe('with played people', () => {
  runHub({ played: true });

  // Each word can come only from the material sent with that tool, or, for tool 6, from the
  // asker's own sentence, which listenTo quotes.
  it.each([
    [1, '逆位月亮'],
    [2, '本命'],
    [3, '阿川'],
    [4, '四柱'],
    [6, '这份工作'],
  ])('a question with tool %i is answered from its material', async (tool, word) => {
    const asker = customer();
    const question = ask(asker, ziMo, tool);
    await pass(8);
    const [items] = itemsOf(page(asker, question).questionAnswers![0]!.contents);
    expect(JSON.stringify(items)).toContain(word);
    // The greeting and the farewell are the two spoken pieces, and only these have a url.
    expect(items!.filter(({ data }) => data.url)).toHaveLength(2);
  });

  it('five different counsellors answer a quick question', async () => {
    const asker = customer();
    const question = buy(asker, 10_033, wishOf(asker, 3));
    await pass(8);
    const { status, questionAnswers } = page(asker, question);
    expect(status).toBe(3);
    // The set drops repeated ids, so five means that no counsellor answered twice.
    expect(
      new Set(questionAnswers!.map(({ contents }) => contents![0]!.userInfo!.userId)).size,
    ).toBe(5);
  });

  it('nobody answers for a counsellor who is there, or finishes what she began', async () => {
    const [asker, answerer] = [customer(), counsellor()];
    // One question she will begin and one she will leave alone; the quick one isn't addressed to
    // her.
    const [begun, waiting] = [ask(asker), ask(asker)];
    const quick = buy(asker, 10_031, wishOf(asker));
    const statuses = () => [begun, waiting, quick].map((question) => page(asker, question).status);
    await pass(29);
    expect(statuses()).toEqual([1, 1, 1]);
    answerer.http('/answer/start', begun);
    // She leaves only after beginning the first question. That one stays at 2 for her to finish,
    // while the other two are answered by played counsellors.
    answerer.breakLine();
    await pass(40);
    expect(statuses()).toEqual([2, 3, 3]);
    // The seeded question 301 waits for a real counsellor, and no played one takes it.
    expect(questionById(state, 301)!.status).toBe(1);
  });

  it('a live question that nobody matched is answered in writing', async () => {
    const asker = customer();
    const question = buy(asker, 10_051, wishOf(asker));
    await pass(60);
    expect(page(asker, question).questionAnswers![0]!.liveAskTimestamp).toBeGreaterThan(Date.now());
    // When the time for a live talk is over, answerInWriting opens the question to every
    // counsellor with a fresh deadline, and doesn't cancel it.
    await skipHours(24);
    await pass(5);
    expect(page(asker, question).status).toBe(3);
    // Only the price of 28 is gone from 128.5: there was neither a refund nor a second charge.
    expect(asker.person.coins).toBe(100.5);
  });

  it('a played customer rates an answer and follows it up once', async () => {
    const answerer = counsellor();
    const question = { questionId: '301' };
    answerer.http('/answer/start', question);
    for (const step of [0, 1, 2, 3, 4, 5]) write(answerer, question, step);
    answerer.http('/answer/submit', question);
    // Long enough for the played customer to follow up; without that, the second submission would
    // be refused as already finished.
    await pass(9);
    write(answerer, question, 5);
    answerer.http('/answer/submit', question);
    await pass(30);
    // Status 6 after another 30 shows that no second follow-up came.
    expect(questionById(state, 301)).toMatchObject({ status: 6, evaluation: { rating: 5 } });
  });
});
