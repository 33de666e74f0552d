// @vitest-environment node
import { expect, test } from 'vitest';
import type { Chat, ChatEvent, Inbox, Notice } from '#/shell/browser/im/wire';
import { playAnswer } from '../consulting/played';
import { createQuestion } from '../matching/asking';
import { ANONYMOUS } from '../rooms/records';
import { pass, runHub, state, TestPhone } from '../rooms/testHub';
import { who } from '../world/people';
import { addTexts } from './rights';

runHub({ played: true });

/**
 * A session goes by the account of the other person: yx200004 here is the user 200004 in the
 * requests below.
 */
const [aLuo, qingHe, xiaoLu] = ['yx100002', 'yx200004', 'yx300005'];

const text = (text: string) => ({ kind: 'text', text });
/**
 * Gives undefined when the message is accepted and the text of the refusal otherwise.
 */
const send = (phone: TestPhone, sessionId: string, body: object, id?: string) =>
  phone.ask('imSend', { sessionId, body, id }).error?.message;
const chatOf = (phone: TestPhone, sessionId: string) =>
  phone.call('imChat', { sessionId }) as unknown as Chat;
/**
 * Asks how many messages the person may still send to this one counsellor.
 */
const left = (phone: TestPhone) => phone.http('/send-count', { userId: '200004' });

test('a message reaches its receiver alone, and a resend arrives once', () => {
  const [sender, receiver, other] = [who.newcomer, who.counsellor, who.customer].map(
    (number) => new TestPhone(number),
  ) as [TestPhone, TestPhone, TestPhone];
  // Both rounds use the id a, as a phone does when it repeats a message whose reply it missed.
  for (const _ of [1, 2]) expect(send(sender, qingHe, text('你好'), 'a')).toBeUndefined();

  // The lengths of the arrays have to match too, so a second event for the resend would fail here.
  expect(receiver.heard('onChat') as unknown as ChatEvent[]).toMatchObject([
    { chat: { sessionId: aLuo, unread: 1 }, arrived: { isOwn: false, body: text('你好') } },
  ]);
  expect(other.heard('onChat')).toEqual([]);
  // One of the three free messages is spent, not two.
  expect(left(sender)).toBe(2);
});

test('three messages are free, and deleting the chat does not bring them back', () => {
  const phone = new TestPhone(who.newcomer);
  // A picture counts against the free messages just like a text.
  for (const body of [text('一'), text('二'), { kind: 'picture', url: '/files/a.png' }])
    expect(send(phone, qingHe, body)).toBeUndefined();
  phone.call('imDeleteChat', { sessionId: qingHe });
  expect(send(phone, qingHe, text('四'))).toBe('私聊条数已用完');
  // The sender's side is empty after deleting, while the counsellor still has all three; the
  // refused fourth shows up on neither side.
  expect(chatOf(phone, qingHe).messages).toEqual([]);
  expect(chatOf(new TestPhone(who.counsellor), aLuo).messages).toHaveLength(3);

  // The free messages are used up, so the 20 added are all that is left. Another counsellor still
  // has the full 3, as the count is kept for each one separately.
  addTexts(phone.person, '200004', 20);
  expect(left(phone)).toBe(20);
  expect(phone.http('/send-count', { userId: '200010' })).toBe(3);
});

const order = (outTradeNo: string) => ({ kind: 'order', order: { outTradeNo } });

// The first column completes the test name and the last must match the refusal. An accepted
// message gives undefined, which fails the match.
test.each([
  ['across a block', who.customer, 'yx100011', text('你好'), /拉黑/],
  ['from a counsellor to a stranger', who.counsellor, aLuo, text('你好'), /才能给TA发消息/],
  ['with the order of a third', who.newcomer, xiaoLu, order('Q101'), /订单不存在/],
  ['with a foreign picture', who.customer, xiaoLu, { kind: 'picture', url: 'http://x/a' }, /图片/],
  ['that only the server writes', who.customer, xiaoLu, { kind: 'answer', answer: {} }, /不能/],
])('refuses a message %s', (_, number, sessionId, body, reason) => {
  expect(send(new TestPhone(number), sessionId, body)).toMatch(reason);
});

test('a greeting comes once, never across a block, and opens no door for its counsellor', () => {
  const [customer, blocked] = [new TestPhone(who.newcomer), new TestPhone('13800000012')];
  const counsellor = new TestPhone(who.counsellor);
  counsellor.http('/greeting-message/save', { content: '欢迎' });
  // The customer is in the list twice to show that a second request adds no second greeting.
  for (const phone of [customer, customer, blocked])
    phone.http('/send-greet', { counselorUserId: '200004' });
  expect(chatOf(customer, qingHe).messages).toMatchObject([{ body: text('欢迎') }]);
  expect(chatOf(blocked, qingHe).messages).toEqual([]);

  const check = () => counsellor.http('/private-chat-clue/counselor/check', { userId: '100002' });
  // The greeting alone does not let the counsellor write; that takes a message from the customer,
  // as the last check shows.
  expect(check().flag).toBe(false);
  const [link] = state.world.links;
  // An existing link is copied so that only the people and the type have to be set.
  state.world.links.push({ ...link!, hostId: '200004', guestId: '100002', type: ANONYMOUS });
  expect(check().flag, 'an anonymous guest stays unknown').toBe(false);
  send(customer, qingHe, text('你好'));
  expect(check().flag).toBe(true);
});

test('a new name reaches its owner and those who have a chat with her, and nobody else', () => {
  const [her, agent, stranger] = [who.customer, who.agent, who.counsellor].map(
    (number) => new TestPhone(number),
  ) as [TestPhone, TestPhone, TestPhone];
  const changed = { nickname: '满满', avatar: 'http://here/files/a.png' };
  her.http('/mini/editUserInfo', changed);
  // Her own phone hears onMe and no onChat, while the agent, who already has a chat with her, gets
  // that chat with the new name in it.
  expect(her.heard('onMe')).toMatchObject([{ me: changed }]);
  expect(agent.heard('onChat')).toMatchObject([{ chat: { peer: changed } }]);
  expect([...her.heard('onChat'), ...stranger.heard('onChat')]).toEqual([]);
});

test('played people answer once, and not for somebody whose phone is there', async () => {
  const phone = new TestPhone(who.newcomer);
  // Creating the phone is enough to make the counsellor count as present, so her chat keeps just
  // the one message that was sent.
  new TestPhone(who.counsellor);
  for (const sessionId of [qingHe, xiaoLu]) send(phone, sessionId, text('你好'));
  await pass(10);
  // The customer's own message comes first and a single answer after it.
  expect(chatOf(phone, xiaoLu).messages.map(({ isOwn }) => isOwn)).toEqual([true, false]);
  expect(chatOf(phone, qingHe).messages).toHaveLength(1);
});

test('a submitted answer puts its card into the chat', () => {
  const phone = new TestPhone(who.customer);
  const question = createQuestion(state, phone.person, { counsellorId: '200004' });
  // Nothing is sent by hand here: the card in the chat comes from playing the answer.
  playAnswer(state, question);
  expect(chatOf(phone, qingHe).messages).toMatchObject([
    { body: { answer: { questionId: question.questionId } } },
  ]);
});

test('notices come by twenty, newest first, and the first page reads them', () => {
  const phone = new TestPhone(who.customer);
  const page = (lastId = '') =>
    phone.call('imNotices', { sessionId: 'system_notice', lastId }) as unknown as Notice[];
  const unread = () => (phone.call('imInbox') as unknown as Inbox).boxes.map((box) => box.unread);
  expect(unread()).toEqual([1, 0, 1]);
  const first = page();
  // The second page starts from the last notice of the first, named by its serverId.
  const times = [...first, ...page(first.at(-1)!.serverId)].map(({ time }) => time);
  // Distinct times are counted, so a second page that repeated the first would stay at 20 instead
  // of reaching 25.
  expect([first.length, new Set(times).size]).toEqual([20, 25]);
  expect(times).toEqual(times.toSorted((one, other) => other - one));
  // Only the box that was opened loses its unread mark.
  expect(unread()).toEqual([0, 0, 1]);
});

test('a service notice is pending for as long as its question waits', () => {
  const phone = new TestPhone(who.asker);
  expect(phone.http('/pending/match')).toHaveLength(4);
  // Once the question has a counsellor it no longer waits, and the pending notices fall from 4 to
  // 3.
  state.world.questions.find(({ askerId }) => askerId === '100013')!.counsellorId = '200010';
  expect(phone.http('/pending/match')).toHaveLength(3);
  expect(new TestPhone(who.customer).http('/pending/match')).toEqual([]);
});
