// @vitest-environment node
import { expect, it, onTestFinished, vi } from 'vitest';
import type { TalkCheck, UserRight } from '#/api/masters';
import { type Somebody, talkService, textOf } from '../talks/testService';

const say = (who: Somebody, sessionId: string, content: string) =>
  who.reply<{ messageId: number }>('/mini/addTalkContent', { sessionId, userType: 1, content });
/**
 * One call both adds time and may use up the talk's only request for a rating, so the number of
 * polls in a test matters.
 */
const poll = (who: Somebody, seconds = 10) =>
  who.ask<{ chatDurationMin: number; popEvaluate: boolean }>(
    `/emotion/checkSessionState?masterId=13&duringTimeSecond=${seconds}`,
  );
const emotion = (who: Somebody) => who.ask('/user/memory/message/emotion?masterId=13');

it('answers the last words, with another question each time, and keeps feelings apart', async () => {
  const { customer, newcomer } = await talkService();
  const id = await customer.begin(13);
  await say(customer, id, '最近工作让我很焦虑');
  // The talk is the customer's, so the newcomer is refused, and the angry words must leave no
  // feeling with either of them.
  expect((await say(newcomer, id, '我很生气')).success).toBe(false);
  expect(await emotion(customer)).toMatchObject({ emotion: '焦虑' });
  expect(await emotion(newcomer)).toMatchObject({ emotion: '' });

  // The feeling has to come from the last words of the user: neither the earlier 开心 nor the empty
  // entry of the assistant may count.
  const messages = [
    { role: 'user', content: '昨天很开心' },
    { role: 'user', content: '最近工作让我很焦虑' },
    { role: 'assistant', content: '' },
  ];
  const first = await customer.hear(id, { stage: 'heal', messages });
  const second = await customer.hear(id, { stage: 'heal', messages });
  // `.` stops at a line break but `[^？]+` does not, so 焦虑 must come again on the first line, while
  // the question may close a later one. The only question mark after it is the very last
  // character.
  expect(textOf(first)).toMatch(/^你说“最近工作让我很焦虑”.+焦虑[^？]+？$/);
  // Only the last lines are compared, since that is where the question stands.
  expect(textOf(first).split('\n').at(-1)).not.toBe(textOf(second).split('\n').at(-1));
  expect(first.filter((frame) => 'newStage' in frame)).toEqual([]);

  // Words without a feeling clear the former one; it is not carried along.
  await say(customer, id, '今天吃了面');
  expect(await emotion(customer)).toMatchObject({ emotion: '' });
});

// The last two rows hold 你是真 and 机器人 without asking anything, so a search for such words alone
// would fail here.
it.each([
  ['你是真人吗', true],
  ['能换个真人吗', true],
  ['你是真的懂我', false],
  ['同事都当我是机器人', false],
])('says that it is no human to whoever asks: %s', async (content, isAsked) => {
  const { customer } = await talkService();
  const messages = [{ role: 'user', content }];
  const said = textOf(await customer.hear(await customer.begin(13), { stage: 'heal', messages }));
  expect(said.startsWith('我是AI，不是真人。')).toBe(isAsked);
});

it('takes no weariness of oneself for anger', async () => {
  const { customer } = await talkService();
  const id = await customer.begin(13);
  // 很烦 stands in both sentences; only the one about somebody else may count as anger.
  for (const [text, feeling] of [
    ['觉得自己很烦', ''],
    ['同事真的很烦', '生气'],
  ]) {
    await say(customer, id, text!);
    expect(await emotion(customer)).toMatchObject({ emotion: feeling });
  }
});

const minutes = (rightNum: number) => ({ masterInfoId: 0, rightType: 3, rightNum });
/**
 * Negative days give a membership that has already ended.
 */
const member = (days: number) => ({ rightType: 5, endTime: Date.now() + days * 86_400_000 });

// The minutes stand first in each row, and the last column is what remains of them. A running
// membership leaves them at 2, and none left stays at 0 instead of going below.
it.each([
  ['minutes', [minutes(2)], 1],
  ['no minutes', [minutes(0)], 0],
  ['a membership', [minutes(2), member(1)], 2],
  ['a membership that is over', [minutes(2), member(-1)], 1],
])('bills a full minute, ten seconds a report at most, with %s', async (_, rights, left) => {
  const { newcomer } = await talkService();
  await newcomer.set({ rights });
  // 600 counts as 10 and -50 as 0, so these reports add up to 50 seconds, still short of a minute.
  for (const seconds of [0, 10, 600, -50, 10, 10, 10]) {
    expect((await poll(newcomer, seconds)).chatDurationMin).toBe(0);
  }
  // This report reaches 60 seconds and takes the minute. The next, at 70, lies in the same minute
  // and must not take another.
  expect((await poll(newcomer)).chatDurationMin).toBe(1);
  await poll(newcomer);
  expect((await newcomer.ask<UserRight[]>('/mini/queryUserRight'))[0]!.rightNum).toBe(left);
});

it('asks for a rating once, after the third message, and offers a talk again for a day', async () => {
  const { newcomer } = await talkService();
  const id = await newcomer.begin(13);
  const asked = [];
  // The third poll finds three messages and marks the talk as asked; the fourth finds the mark and
  // stays quiet.
  for (const text of ['一', '二', '三', '四']) {
    await say(newcomer, id, text);
    asked.push((await poll(newcomer)).popEvaluate);
  }
  expect(asked).toEqual([false, false, true, false]);

  const check = () => newcomer.ask<TalkCheck>('/mini/judgeBeforeStartTalk?masterId=13');
  expect((await check()).lastTalk?.messageList).toHaveLength(4);
  // Only the date is faked, so real timers go on working. 25 hours lie just past the day, and the
  // clock is restored even if the check below fails.
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + 25 * 3_600_000 });
  onTestFinished(() => void vi.useRealTimers());
  expect(await check()).toMatchObject({ lastTalk: null, haveHistoryTalk: true });
});
